/*
 * Checks what a press reports and that a disabled switch reports nothing.
 */
import { fireEvent, screen } from '@testing-library/react-native'

import { renderWithKit } from '../testing/renderWithKit'
import { Switch } from './Switch'

test('a press asks for the opposite state', () => {
  const calls: unknown[] = []
  renderWithKit(
    <Switch checked onPress={() => calls.push('pressed')} setChecked={(checked) => calls.push(checked)} />,
  )
  fireEvent.press(screen.getByRole('switch', { checked: true }))
  // The order matters here: onPress runs before the new state is reported. The opposite of the
  // checked prop is false.
  expect(calls).toEqual(['pressed', false])
})

test('a disabled switch stays as it is', () => {
  const setChecked = jest.fn()
  renderWithKit(<Switch disabled setChecked={setChecked} />)
  fireEvent.press(screen.getByRole('switch', { disabled: true }))
  expect(setChecked).not.toHaveBeenCalled()
})
