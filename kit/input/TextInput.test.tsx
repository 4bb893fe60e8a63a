import { Keyboard, TextInput as PhoneTextInput } from 'react-native'

import { renderWithKit } from '../testing/renderWithKit'
import { Input } from './Input'

test.each([
  ['takes the keyboard along', true, 1],
  ['leaves it to the field that has it', false, 0],
])('a field that goes %s', (_, isFocused, dismissals) => {
  const dismiss = jest.spyOn(Keyboard, 'dismiss')
  let field: PhoneTextInput | null = null
  const { rerender } = renderWithKit(
    <Input
      ref={(input: PhoneTextInput | null) => {
        field ??= input
      }}
    />,
  )
  expect(field).toBeTruthy()
  jest
    .spyOn(PhoneTextInput.State, 'currentlyFocusedInput')
    .mockReturnValue(isFocused ? field! : ({} as never))
  rerender(<></>)
  expect(dismiss).toHaveBeenCalledTimes(dismissals)
  jest.restoreAllMocks()
})
