import { userEvent } from '@testing-library/react-native'

import { Icon } from '../icon/Icon'
import { renderWithKit, styleOf } from '../testing/renderWithKit'
import { Button } from './Button'

test('takes its look from the theme that the caller names, down to the icon', () => {
  const { getByRole, getByText } = renderWithKit(
    <Button theme="primary">
      <Button.Icon name="play" />
      <Button.Text>Play</Button.Text>
    </Button>,
  )
  expect(styleOf(getByRole('button'))).toMatchObject({ backgroundColor: '#F8AE2C', height: 40 })
  expect(styleOf(getByText('Play'))).toMatchObject({ color: '#000000', textTransform: 'uppercase' })
  expect(styleOf(getByText('w_play', { includeHiddenElements: true }))).toMatchObject({
    color: '#000000',
    fontFamily: 'AmbrelIcons',
  })
})

test('brings the theme of the game with its look', () => {
  const { getByRole } = renderWithKit(<Button gameplayPrimary />)
  expect(styleOf(getByRole('button'))).toMatchObject({ backgroundColor: 'rgba(209,234,255,0.19)' })
})

test('takes no presses while disabled', async () => {
  jest.useFakeTimers()
  const onPress = jest.fn()
  const { getByRole, rerender } = renderWithKit(<Button onPress={onPress} />)
  await userEvent.press(getByRole('button'))
  expect(onPress).toHaveBeenCalledTimes(1)
  rerender(<Button onPress={onPress} disabled />)
  await userEvent.press(getByRole('button'))
  expect(onPress).toHaveBeenCalledTimes(1)
  expect(getByRole('button')).toBeDisabled()
  jest.useRealTimers()
})

test('a wrapper takes the size of what it holds', () => {
  const { getByRole } = renderWithKit(<Button wrapper />)
  expect(styleOf(getByRole('button'))).toMatchObject({ width: 'auto', height: 'auto', paddingLeft: 0 })
})

test('an icon with a picture of its own draws that in its size and hides it from screen readers', () => {
  const { root, queryByRole } = renderWithKit(<Icon name="scales" size="$10" imageVariant="public" />)
  expect(styleOf(root)).toMatchObject({ width: 80, height: 80 })
  expect(root.props['aria-hidden']).toBe(true)
  expect(queryByRole('image')).toBeNull()
})
