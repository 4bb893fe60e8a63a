import { fireEvent, screen } from '@testing-library/react-native'

import { renderWithKit, styleOf } from '../testing/renderWithKit'
import { BusyButton } from './BusyButton'

const icon = () => screen.queryByText('w_save', { includeHiddenElements: true })

test.each([
  ['its label', undefined, undefined],
  ['its icon', 'save', 'Save'],
])('while busy it spins in place of %s, keeps its name and takes no press', (_, name, shownLabel) => {
  const onPress = jest.fn()
  const button = (isBusy: boolean) => (
    <BusyButton label="Save" icon={name} isBusy={isBusy} onPress={onPress} />
  )
  const { rerender } = renderWithKit(button(false))
  fireEvent.press(screen.getByRole('button'))
  expect(onPress).toHaveBeenCalledTimes(1)

  rerender(button(true))
  const busy = screen.getByRole('button', { name: 'Save' })
  fireEvent.press(busy)
  expect(onPress).toHaveBeenCalledTimes(1)
  expect(busy).toBeBusy()
  expect(icon()).toBeNull()
  expect(screen.queryByText('Save')?.props.children).toBe(shownLabel)
})

test('it is dim while disabled, but not while busy', () => {
  const { rerender } = renderWithKit(<BusyButton label="Save" disabled />)
  expect(styleOf(screen.getByRole('button')).opacity).toBe(0.5)
  rerender(<BusyButton label="Save" isBusy />)
  expect(styleOf(screen.getByRole('button')).opacity).toBe(1)
})
