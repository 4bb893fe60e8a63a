import { fireEvent } from '@testing-library/react-native'

import { renderWithKit, styleOf } from '../testing/renderWithKit'
import { Text } from '../text/Text'
import { ErrorMessage } from './ErrorMessage'

test('an error alerts in red, also when its text is put together from parts', () => {
  const { getByRole, getByText } = renderWithKit(<ErrorMessage type="error">At most {10} tags</ErrorMessage>)
  expect(getByRole('alert').props.pointerEvents).toBe('none')
  expect(styleOf(getByRole('alert')).borderTopWidth).toBe(0)
  expect(styleOf(getByText('At most 10 tags'))).toMatchObject({ color: '#EF4444' })
})

test('with a handler it is a row to press, and what it holds keeps its own colours', () => {
  const onPress = jest.fn()
  const { getByRole, getByText } = renderWithKit(
    <ErrorMessage type="warning" onPress={onPress}>
      <Text>Verify your e-mail</Text>
    </ErrorMessage>,
  )
  fireEvent.press(getByRole('button'))
  expect(onPress).toHaveBeenCalled()
  expect(styleOf(getByText('Verify your e-mail'))).toMatchObject({ color: '#FFFFFF' })
  expect(getByText('w_chevron_right', { includeHiddenElements: true })).toBeTruthy()
})
