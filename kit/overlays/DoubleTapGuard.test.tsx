import { act } from '@testing-library/react-native'

import { renderWithKit } from '../testing/renderWithKit'
import { DoubleTapGuard } from './DoubleTapGuard'

test('the page is covered from the closing of an overlay until a second tap has fallen', () => {
  jest.useFakeTimers()
  const { rerender, UNSAFE_queryAllByProps } = renderWithKit(<DoubleTapGuard isOpen layer={1} />)
  const isCovered = () => UNSAFE_queryAllByProps({ position: 'absolute', inset: 0 }).length > 0
  expect(isCovered()).toBe(false)
  rerender(<DoubleTapGuard isOpen={false} layer={1} />)
  expect(isCovered()).toBe(true)
  act(() => jest.advanceTimersByTime(300))
  expect(isCovered()).toBe(false)
  jest.useRealTimers()
})
