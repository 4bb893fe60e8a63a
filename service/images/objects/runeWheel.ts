/*
 * Draws a large engraved wheel in a single ink, with the quill standing in rings at its centre.
 * Circles divide it into bands, which are filled with wound lines, ticks and runes. All of it is
 * measured from `MIDDLE` and painted inside one masked group, so the fade at the top applies to
 * every part alike.
 */
import { Drawing } from '../drawing'

const runes = [
  'M0 -9V9M0 -5L6 -9M0 1L6 -3',
  'M-5 -9L5 0L-5 9',
  'M0 -9L-5 0L0 9L5 0Z',
  'M-4 9V-9L4 -2L-4 4',
  'M0 9V-9M-5 -4L0 -9L5 -4',
  'M-5 -9V9M5 -9V9M-5 0L5 -4',
  'M-5 9L0 -9L5 9',
  'M-5 -6L5 6M5 -6L-5 6',
]

/** The quill of the splash on a grid of 24 units: its two vanes, and where the nib ends. */
const vanes = [
  'M8 15.2C5.4 8.3 10.3 2 21 .8C14.9 4.9 10.6 9.5 8 15.2Z',
  'M21.8 1.4C22.4 4.6 21.7 7.3 20.2 9.4C18.9 9.4 17.7 9.6 16.6 10.1C17.4 10.4 18.1 10.8 18.7 11.3C16.7 13.6 14.1 14.8 10.9 15C10.2 16.9 9.3 18.8 8 20.6C7.7 19 8.1 17.2 9 15.3C11.6 9.8 15.8 5.3 21.8 1.4Z',
]
/**
 * Must match the lowest point of the second vane, since the quill is placed by it.
 */
const NIB = { x: 8, y: 20.6 }

const SIZE = 1024
const MIDDLE = SIZE / 2

/** A line that winds around the middle, such as engravers draw on banknotes. */
function rosette(radius: number, swing: number, waves: number, phase: number) {
  // Sixteen points for each wave keep the straight pieces looking curved. Radius 364 with swing 42
  // stays between 322 and 406, clear of the circles at 316 and 418.
  const points = Array.from({ length: waves * 16 }, (_, index) => {
    const angle = (index / (waves * 16)) * Math.PI * 2
    const distance = radius + Math.sin(angle * waves + phase) * swing
    return `${(MIDDLE + Math.cos(angle) * distance).toFixed(1)} ${(MIDDLE + Math.sin(angle) * distance).toFixed(1)}`
  })
  return `M${points.join('L')}Z`
}

/** Rises behind a story that is about to begin. Its upper rim fades, since heading and tip lie over it. */
export function runeWheel() {
  const drawing = new Drawing(SIZE, SIZE)
  const ink = '#ffdf9e'
  const rim = drawing.vertical(0, SIZE, [
    [0.14, '#ffffff', 0],
    [0.34, '#ffffff', 1],
  ])
  // White shows and transparent hides: nothing appears above y 143, everything below 348.
  drawing.add(`<mask id="rim"><rect width="${SIZE}" height="${SIZE}" fill="${rim}"/></mask>`)
  drawing.group('mask="url(#rim)"', () => {
    for (const [radius, width] of [
      [506, 2.4],
      [498, 1],
      [424, 1],
      [418, 2],
      [316, 1.6],
      [310, 0.8],
      [196, 1.6],
    ])
      drawing.circle(MIDDLE, MIDDLE, radius, 'none', `stroke="${ink}" stroke-width="${width}"`)
    for (let turn = 0; turn < 6; turn++) {
      drawing.stroke(rosette(364, 42, 24, (turn * Math.PI) / 3), ink, 0.9)
      drawing.stroke(rosette(252, 50, 12, (turn * Math.PI) / 3), ink, 0.9)
    }
    let ticks = ''
    for (let tick = 0; tick < 360; tick += 2) {
      const [x, y] = [Math.cos((tick * Math.PI) / 180), Math.sin((tick * Math.PI) / 180)]
      const from = tick % 10 ? 491 : 484
      ticks += `M${(MIDDLE + x * from).toFixed(1)} ${(MIDDLE + y * from).toFixed(1)}L${(MIDDLE + x * 498).toFixed(1)} ${(MIDDLE + y * 498).toFixed(1)}`
    }
    drawing.stroke(ticks, ink, 1)
    // Since 3 and 8 share no factor, all eight runes pass before one repeats: 0, 3, 6, 1, 4, 7, 2,
    // 5.
    for (let mark = 0; mark < 32; mark++)
      drawing.group(`transform="rotate(${mark * 11.25} ${MIDDLE} ${MIDDLE}) translate(${MIDDLE} 56)"`, () =>
        drawing.stroke(runes[(mark * 3) % runes.length], ink, 0.9, 'transform="scale(1.9)"'),
      )
    // Where the nib touches the mere.
    for (let ring = 1; ring < 9; ring++)
      drawing.ellipse(
        MIDDLE,
        MIDDLE,
        ring * 22,
        ring * 6.6,
        'none',
        `stroke="${ink}" stroke-width="${(2.6 - ring * 0.24).toFixed(2)}"`,
      )
    // Read from right to left: the nib moves to the origin, the quill grows tenfold around it,
    // then the nib goes to the middle.
    drawing.group(`transform="translate(${MIDDLE} ${MIDDLE}) scale(10) translate(${-NIB.x} ${-NIB.y})"`, () =>
      drawing.path(vanes.join(''), ink),
    )
  })
  return drawing
}
