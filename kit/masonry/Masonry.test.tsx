import { act, fireEvent } from '@testing-library/react-native'
import { Dimensions } from 'react-native'
import type { ReactTestRendererJSON } from 'react-test-renderer'
import { View } from 'tamagui'

import { renderWithKit } from '../testing/renderWithKit'
import { Masonry } from './Masonry'

const only = (element: ReactTestRendererJSON) => element.children?.[0] as ReactTestRendererJSON

test.each([
  ['three bricks on a laptop', 1000, 1000, {}, 322.67, 16],
  ['five bricks on a phone', 400, 400, { columns: [4, 4, 4, 5], gap: '$1.5' }, 70.4, 12],
  ['bricks that touch', 400, 800, { gap: 0 }, 200, 0],
] as const)('a page holds a line of %s', (_, pageWidth, windowWidth, props, width, gap) => {
  act(() => Dimensions.set({ window: { ...Dimensions.get('window'), width: windowWidth } }))
  const view = renderWithKit(
    <Masonry {...props}>
      <View testID="content" />
    </Masonry>,
  )
  expect(view.queryByTestId('content')).toBeNull()

  fireEvent(view.root, 'layout', { nativeEvent: { layout: { width: pageWidth } } })
  const line = only(only(view.toJSON() as ReactTestRendererJSON))
  const brick = only(line)
  expect(brick.props.style.width).toBeCloseTo(width, 2)
  expect(brick.props.style.marginRight).toBe(gap)
  expect(line.props.style.marginBottom).toBe(-gap)
})
