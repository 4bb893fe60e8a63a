/*
 * Checks the looks of dots, texts and pictures at chosen scroll positions, by calling the worklets
 * as plain functions.
 */
import { dotLook, fadeWithPage, slideLook } from './newsMotion'

const WIDTH = 400

// Halfway, the dots are 0.5 and -0.5 pages away, so both sit midway between their extremes:
// opacity 0.6 and scale 0.9.
test.each([
  ['at rest on the second page', 400, [0.2, 1], [0.8, 1]],
  ['halfway to it', 200, [0.6, 0.6], [0.9, 0.9]],
  ['two pages further', 1200, [0.2, 0.2], [0.8, 0.8]],
])('the first two dots %s', (_, scrollX, opacities, scales) => {
  const looks = [0, 1].map((index) => dotLook(scrollX, index, WIDTH))
  looks.forEach(({ opacity, transform }, index) => {
    expect(opacity).toBeCloseTo(opacities[index])
    expect(transform[0].scale).toBeCloseTo(scales[index])
  })
})

test('texts are gone a quarter of a page away, the pictures once the page has passed them', () => {
  expect([0, 50, 100].map((scrollX) => slideLook(scrollX, 0, WIDTH).opacity)).toEqual([1, 0.5, 0])
  expect([0, 232, 464].map((scrollY) => fadeWithPage(scrollY).opacity)).toEqual([1, 0.5, 0])
})
