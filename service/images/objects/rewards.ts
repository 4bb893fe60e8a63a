/*
 * Draws two pictures for the moment of a reward: a fan of rays fading outwards under a glow, and a
 * hand built from an ellipse and thick strokes.
 */
import { Drawing, polygon } from '../drawing'
import type { Point } from '../drawing'

const SIZE = 512
const RAYS = 14

const around = (angle: number, distance: number): Point => [
  SIZE / 2 + Math.cos(angle) * distance,
  SIZE / 2 + Math.sin(angle) * distance,
]

/** Light behind something precious. */
export function rewardShine() {
  const drawing = new Drawing(SIZE, SIZE)
  const light = drawing.radial(SIZE / 2, SIZE / 2, SIZE / 2, [
    [0, '#ffe9b0', 0.9],
    [0.5, '#f8ae2c', 0.35],
    [1, '#f8ae2c', 0],
  ])
  for (let ray = 0; ray < RAYS; ray++) {
    const angle = (ray / RAYS) * 2 * Math.PI
    // Half the ray's angle, in radians. Wide long rays alternate with narrow short ones, so `RAYS`
    // must stay even: with 15, the last and the first would both be wide.
    const width = ray % 2 ? 0.07 : 0.13
    const reach = ray % 2 ? 210 : 256
    drawing.path(
      polygon(around(angle, 20), around(angle - width, reach), around(angle + width, reach)),
      light,
    )
  }
  drawing.glow(SIZE / 2, SIZE / 2, 190, '#f8ae2c', 0.8)
  return drawing
}

/** Says goodbye, kindly. */
export function wavingHand() {
  const drawing = new Drawing(128, 128)
  const skin = '#f4c27a'
  // Tilts palm, fingers and thumb as one; the two arcs of movement stay outside and unturned.
  drawing.group('transform="rotate(-16 64 80)"', () => {
    drawing.ellipse(64, 82, 27, 30, skin)
    for (const [x, top] of [
      [44, 36],
      [57, 24],
      [71, 24],
      [84, 34],
    ])
      drawing.stroke(`M${x} 76V${top}`, skin, 13)
    drawing.stroke('M42 88L24 68', skin, 13)
    drawing.stroke('M50 84Q62 76 76 82', '#c98f45', 3)
  })
  drawing.stroke('M100 22Q114 32 114 48', '#f8ae2c', 5)
  drawing.stroke('M20 108Q10 98 10 86', '#f8ae2c', 5)
  return drawing
}
