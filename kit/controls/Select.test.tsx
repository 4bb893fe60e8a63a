/*
 * Checks the control through what a user finds on screen: the text of the closed box, a choice
 * made in a narrow and in a wide window, and the disabled state.
 */
import { fireEvent, screen } from '@testing-library/react-native'

import { renderWithKit, resizeWindow } from '../testing/renderWithKit'
import { Select } from './Select'

const items = [
  { value: 'new', label: 'Newest' },
  { value: 'top', label: 'Most liked' },
]
const onValueChange = jest.fn()

const choice = () => screen.getByRole('combobox', { name: 'Sort by' })

beforeEach(() => {
  jest.useFakeTimers()
  // The mock is shared by the whole file. The width test runs twice and expects exactly one call,
  // so calls left from its first run would fail the second.
  jest.clearAllMocks()
})
afterEach(() => jest.useRealTimers())

// A value that no item has reads as itself, and an empty one as the placeholder.
test.each([
  ['new', 'Newest'],
  ['old', 'old'],
  ['', 'Select...'],
])('the value %j reads "%s"', (value, text) => {
  renderWithKit(<Select items={items} value={value} accessibilityLabel="Sort by" />)
  expect(screen.getByText(text)).toBeTruthy()
  expect(choice()).toHaveAccessibilityValue({ text })
})

test.each([390, 1024])('in a window %d wide a press opens the list, and a row is picked from it', (width) => {
  resizeWindow(width)
  renderWithKit(<Select items={items} onValueChange={onValueChange} accessibilityLabel="Sort by" />)
  fireEvent.press(choice())
  fireEvent.press(screen.getByText('Most liked'))
  expect(onValueChange.mock.calls).toEqual([['top']])
  // No value is passed in, so the new text comes from the control's own state.
  expect(choice()).toHaveAccessibilityValue({ text: 'Most liked' })
})

test('stays shut while disabled', () => {
  renderWithKit(<Select items={items} disabled accessibilityLabel="Sort by" />)
  fireEvent.press(choice())
  expect(screen.queryByText('Newest')).toBeNull()
})
