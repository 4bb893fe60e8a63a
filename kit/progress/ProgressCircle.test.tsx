import { StyleSheet, type ViewStyle } from 'react-native'

import { renderWithKit } from '../testing/renderWithKit'
import { ProgressCircle } from './ProgressCircle'

/** The two half discs: how far each has turned, and its colour. */
function halves(percent: number) {
  const { UNSAFE_root } = renderWithKit(
    <ProgressCircle percent={percent} radius={20} color="gold" shadowColor="grey" />,
  )
  return UNSAFE_root.findAll(({ type }) => typeof type === 'string')
    .map(({ props }): ViewStyle => StyleSheet.flatten(props.style) ?? {})
    .filter(({ transform }) => transform)
    .map(({ transform, backgroundColor }) => [
      /[\d.]+deg/.exec(JSON.stringify(transform))?.[0],
      backgroundColor,
    ])
}

test.each([
  [-10, '0deg', '0deg', 'grey'],
  [25, '90deg', '0deg', 'grey'],
  [50, '180deg', '0deg', 'grey'],
  [50.1, '180deg', '180.36deg', 'gold'],
  [150, '180deg', '360deg', 'gold'],
])('%d percent turns the halves by %s and %s', (percent, first, second, color) => {
  expect(halves(percent)).toEqual([
    [first, 'gold'],
    [second, color],
  ])
})
