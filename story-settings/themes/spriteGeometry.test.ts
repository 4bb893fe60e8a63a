import { slices } from './slices'
import { frameSizes, placeSheet, stripSizes } from './spriteGeometry'

test('a part of the sheet fills its box', () => {
  expect(placeSheet(slices.backgroundImage, { width: 300, height: 112 })).toEqual({
    width: 300,
    height: 224,
    left: -0,
    top: -112,
  })
})

test.each([
  ['across', slices.primaryButton, { width: 80, height: 40 }, false, [16, 48.3, 16], 'width'],
  [
    'with ends of its own',
    slices.navigationBar,
    { width: 200, height: 80 },
    false,
    [26.5, 133.8, 40],
    'width',
  ],
  ['down', slices.actionDecoration, { width: 24, height: 100 }, true, [24, 52.3, 24], 'height'],
  ['too narrow for its ends', slices.primaryButton, { width: 20, height: 40 }, false, [16, 0, 16], 'width'],
] as const)('a strip %s stretches in the middle', (_, strip, box, isVertical, expected, side) => {
  const lengths = stripSizes(strip, box, isVertical).map((piece) => piece[side])
  lengths.forEach((length, piece) => expect(length).toBeCloseTo(expected[piece]))
})

test('a frame keeps its corners, and before it is laid out it has nothing else', () => {
  const sizes = (box: { width: number; height: number }) =>
    frameSizes(slices.textInputFrame, box).map(({ width, height }) => [width, height])
  const [corner, side] = [24, 152]
  expect(sizes({ width: 200, height: 100 })).toEqual([
    ...[
      [corner, 24],
      [side, 24],
      [corner, 24],
    ],
    ...[
      [corner, 52],
      [side, 52],
      [corner, 52],
    ],
    ...[
      [corner, 24],
      [side, 24],
      [corner, 24],
    ],
  ])
  expect(sizes({ width: 0, height: 0 })[4]).toEqual([0, 0])
})
