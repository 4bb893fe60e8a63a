/*
 * Drives the slider by its text box, its reset button and screen reader actions, and checks both
 * the values reported and the text shown.
 */
import { fireEvent, screen } from '@testing-library/react-native'

import { renderWithKit } from '../testing/renderWithKit'
import { Slider } from './Slider'

test('a typed value counts at once and stays within the range, and a press takes it back to the start', () => {
  const onValueChange = jest.fn()
  renderWithKit(<Slider defaultValue={[30]} min={25} max={100} onValueChange={onValueChange} />)
  const type = (over: string, text: string) => fireEvent.changeText(screen.getByDisplayValue(over), text)

  // What is on its way to a number stays in the box.
  type('30', '5')
  // The box is found by the text it holds: it still reads 5, although 25 was reported.
  type('5', '50')
  type('50', '500')
  // Each call carries a list of one number, so two levels are flattened.
  expect(onValueChange.mock.calls.flat(2)).toEqual([25, 50, 100])
  // Leaving the box drops the typed 500 for the value in force.
  fireEvent(screen.getByDisplayValue('500'), 'blur')
  expect(screen.getByDisplayValue('100')).toBeTruthy()

  // No press takes the focus from the box on a phone.
  type('100', '60')
  fireEvent.press(screen.getByText('Reset (30)'))
  expect(screen.getByDisplayValue('30')).toBeTruthy()
  expect(screen.queryByText('Reset (30)')).toBeNull()
  // Skips the three calls checked above.
  expect(onValueChange.mock.calls.flat(2).slice(3)).toEqual([60, 30])
})

test('a screen reader moves the thumb step by step, up to the end', () => {
  const onValueChange = jest.fn()
  renderWithKit(<Slider defaultValue={[0.8]} max={1} step={0.1} onValueChange={onValueChange} />)
  const move = (actionName: string) =>
    fireEvent(screen.getByRole('adjustable'), 'accessibilityAction', { nativeEvent: { actionName } })

  for (const action of ['increment', 'increment', 'increment', 'decrement']) move(action)
  // The third step is held at 1 but still reported.
  expect(onValueChange.mock.calls.flat(2)).toEqual([0.9, 1, 1, 0.9])
  expect(screen.getByRole('adjustable')).toHaveAccessibilityValue({ text: '0.9' })
})
