/*
 * Turns an id into a square avatar. The id seeds one generator, which picks a palette, then a kind
 * unless the id names one, and is then handed to that kind's painter; the order of these draws is
 * part of what fixes an id's picture. The backdrop is added before the figure, which would
 * otherwise be hidden.
 */
import { seededRandom } from '../../random'
import { darker, lighter } from '../colour'
import { Drawing } from '../drawing'
import { Figure, SIZE } from './figure'
import { kinds } from './kinds'
import type { Look } from './kinds'

/** A ground and what stands out against it. */
const palettes: (Look & { ground: string })[] = [
  { ground: '#2c6e7f', cloth: '#8a3b4a', trim: '#e8b45a', shine: '#ffd479' },
  { ground: '#e29a4b', cloth: '#2f4a6b', trim: '#c8503f', shine: '#ffe08a' },
  { ground: '#5a4a8c', cloth: '#2f7f78', trim: '#e6a04f', shine: '#8ff0d8' },
  { ground: '#c45a52', cloth: '#2b3350', trim: '#f0c36a', shine: '#ffd98a' },
  { ground: '#3f7d5c', cloth: '#6a3f6e', trim: '#e9c46a', shine: '#ffe27a' },
  { ground: '#8fb4c9', cloth: '#3a3f63', trim: '#d9694f', shine: '#ffcf6a' },
  { ground: '#2f3b63', cloth: '#a8563f', trim: '#7fb8b0', shine: '#6fe8ff' },
  { ground: '#d98aa0', cloth: '#3c5a6e', trim: '#f4d58a', shine: '#fff0a8' },
  { ground: '#7a8f4f', cloth: '#4a2f3f', trim: '#e0793f', shine: '#ffe48a' },
]

/** Somebody's picture: simple enough to be known again at the size of a fingertip. */
export function portrait(id: string) {
  const random = seededRandom(id)
  const { ground, ...look } = random.pick(palettes)
  // The first key in the table's order wins, not the first in the id: avatar-wolf-fox gives a fox.
  // A name found here also saves the draw for the kind, so the painter starts earlier in the
  // sequence.
  const named = Object.keys(kinds).find((kind) => id.toLowerCase().includes(kind))
  const kind = (named ?? random.pick(Object.keys(kinds))) as keyof typeof kinds

  const drawing = new Drawing(SIZE, SIZE)
  const backdrop = drawing.radial(SIZE * 0.4, SIZE * 0.34, SIZE * 0.85, [
    [0, lighter(ground, 0.32)],
    [0.5, ground],
    [1, darker(ground, 0.4)],
  ])
  drawing.add(`<rect width="${SIZE}" height="${SIZE}" fill="${backdrop}"/>`)
  drawing.circle(SIZE / 2, 236, 206, lighter(ground, 0.5), 'opacity="0.22"')
  drawing.group(`transform="translate(${SIZE / 2} 14)"`, () => kinds[kind](new Figure(drawing), random, look))
  return drawing
}
