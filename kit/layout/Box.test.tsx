import { renderWithKit, styleOf } from '../testing/renderWithKit'
import { Box } from './Box'
import { cssGradient } from './LinearGradient'

test.each([
  ['clears the notch', { safeAreaTop: true }, { marginTop: 24 }],
  ['stays 16 from an edge that is nearer', { safeAreaBottom: true }, { marginBottom: 16 }],
  ['lets the caller decide', { safeAreaTop: true, marginTop: 4 }, { marginTop: 4 }],
])('a box at the edge of the screen %s', (_, props, style) => {
  expect(styleOf(renderWithKit(<Box {...props} />).root)).toMatchObject(style)
})

test.each([
  ['from top to bottom', {}, 'linear-gradient(to bottom, red 0%, blue 100%)'],
  ['to the left', { start: [1, 0], end: [0, 0] }, 'linear-gradient(to left, red 0%, blue 100%)'],
  ['between inner points', { end: { x: 0.5, y: 0.4 } }, 'linear-gradient(to bottom, red 0%, blue 40%)'],
  ['between corners', { start: [0, 0], end: [1, 1] }, 'linear-gradient(to bottom right, red 0%, blue 100%)'],
  ['by locations', { locations: [0.2, 0.6] }, 'linear-gradient(to bottom, red 20%, blue 60%)'],
] as const)('a gradient runs %s', (_, points, css) => {
  expect(cssGradient({ colors: ['red', 'blue'], ...points })).toBe(css)
})
