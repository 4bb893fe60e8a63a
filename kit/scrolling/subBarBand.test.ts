import { followScroll, type SubBarBand } from './subBarBand'

const height = 40

const scrollThrough = (offsets: number[], start: SubBarBand = { floor: 0, ceiling: 50 }) =>
  offsets.reduce((band, offset) => followScroll(band, offset, height), start)

test.each([
  ['at the top', [0], { floor: 0, ceiling: 64 }],
  ['pulled past the top', [-30], { floor: -30, ceiling: 34 }],
  ['500 down', [250, 500], { floor: 436, ceiling: 500 }],
  ['500 down and 30 up', [500, 470], { floor: 436, ceiling: 500 }],
  ['500 down and 70 up', [500, 470, 430], { floor: 430, ceiling: 494 }],
  ['back at the top', [500, 0], { floor: 0, ceiling: 64 }],
])('the band %s', (_, offsets, band) => {
  expect(scrollThrough(offsets)).toEqual(band)
})
