import { backgroundOpacity, distanceProgress, subBarLook, subBarProgress, titleLook } from './barMotion'

const shown = { opacity: 1, transform: [{ translateY: 0 }] }
const hidden = { opacity: 0, transform: [{ translateY: 24 }] }

test.each([
  [0, 16, 0],
  [8, 16, 0.5],
  [40, 16, 1],
  [162, 324, 0.5],
  [-30, 16, 0],
  [0, 0, 1],
])('at offset %d of %d the background has the opacity %d', (scrollY, distance, opacity) => {
  expect(backgroundOpacity(scrollY, distance)).toBe(opacity)
})

test.each([
  [0, false, shown],
  [128, 128, hidden],
  [153, 128, { opacity: 0.5, transform: [{ translateY: 12 }] }],
  [178, 128, shown],
  [0, true, hidden],
  [50, true, shown],
])('at offset %d a title revealed from %s', (scrollY, reveal, look) => {
  expect(titleLook(scrollY, reveal)).toEqual(look)
})

const height = 40
const band = { height, floor: 436, ceiling: 500 }
const free = { opacity: 1, pointerEvents: 'auto' }
const gone = { opacity: 0, pointerEvents: 'none' }

test.each([
  ['revealed, at the top', 0, band, true, -40, gone],
  ['revealed, half in place', 40, band, true, -20, gone],
  ['revealed, fading in', 60, band, true, -10, { opacity: 0.5, pointerEvents: 'none' }],
  ['revealed, nearly there', 77, band, true, -1.5, { pointerEvents: 'auto' }],
  ['revealed', 80, band, true, 0, free],
  ['revealed from an offset', 180, band, 100, 0, free],
  ['collapsing, at the top of a new page', 0, { height, floor: 0, ceiling: height }, false, 0, free],
  ['collapsing, scrolled past its band', 500, band, false, -40, gone],
  ['collapsing, coming back', 468, band, false, -20, gone],
  ['collapsing, back in place', 430, band, false, 0, free],
  ['collapsing, the page pulled down', -20, { height, floor: -20, ceiling: 44 }, false, 0, free],
])('a sub bar %s', (_, scrollY, subBar, reveal, translateY, look) => {
  const { transform, ...rest } = subBarLook(subBarProgress(scrollY, subBar, reveal), height)
  expect(transform[0].translateY).toBeCloseTo(translateY)
  expect(rest).toMatchObject(look)
})

test('a sub bar shows at its offset, and hides to both sides of it', () => {
  expect([360, 380, 400, 420, 500].map((scrollY) => distanceProgress(scrollY, 400, height))).toEqual([
    1, 0.5, 0, 0.5, 1,
  ])
})
