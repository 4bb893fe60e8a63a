import { seededRandom } from '../../random'
import { darker, lighter, mix } from '../colour'
import { box, polygon } from '../drawing'
import type { Drawing } from '../drawing'
import { along, hills } from '../landscape/terrain'

/** What the controls of a theme are made of. */
export interface Skin {
  /** Frames and bars, and buttons of the second rank. */
  surface: string
  edge: string
  /** Buttons of the first rank, and all that shines. */
  accent: string
  text: string
  /** On the accent. */
  accentText: string
  /** How far corners are cut or rounded. */
  round: number
  /** As wide as the lines that hold it together. */
  line: number
  /** Hovered controls change places with their text, instead of only brightening. */
  inverts?: boolean
  /** Fills 1440 by 720 behind the story, and leaves it readable. */
  drawBackground(drawing: Drawing): void
}

const WIDTH = 1440
const HEIGHT = 720

function drawPlanks(drawing: Drawing) {
  const random = seededRandom('planks')
  for (let plank = 0; plank < 9; plank++) {
    const [y, colour] = [plank * 80, mix('#2a190f', '#3b2415', random.next())]
    drawing.path(box(0, y, WIDTH, 80), colour)
    for (let grain = 0; grain < 9; grain++) {
      const [from, level] = [random.between(-200, WIDTH), y + random.between(6, 74)]
      const length = random.between(200, 700)
      drawing.stroke(
        `M${from} ${level}q${length / 2} ${random.between(-9, 9)} ${length} 0`,
        random.chance(0.5) ? darker(colour, 0.35) : lighter(colour, 0.06),
        random.between(1, 3),
        'opacity="0.5"',
      )
    }
    const joint = random.between(100, WIDTH - 100)
    drawing.stroke(`M${joint} ${y}v80M0 ${y}H${WIDTH}`, '#140b06', 4)
    for (const side of [-14, 14]) drawing.circle(joint + side, y + 40, 4, '#a8782f', 'opacity="0.7"')
  }
  drawing.glow(WIDTH * 0.5, 0, 900, '#ffb347', 0.5)
  drawing.path(
    box(0, 0, WIDTH, HEIGHT),
    drawing.radial(WIDTH / 2, 0, 1050, [
      [0, '#120a05', 0],
      [1, '#0a0503', 0.8],
    ]),
  )
}

function drawWaves(drawing: Drawing) {
  const random = seededRandom('waves')
  drawing.path(
    box(0, 0, WIDTH, HEIGHT),
    drawing.vertical(0, HEIGHT, [
      [0, '#1f4a55'],
      [0.4, '#10303b'],
      [1, '#061319'],
    ]),
  )
  drawing.glow(WIDTH * 0.72, 40, 620, '#9fe8d4', 0.34)
  for (let wave = 0; wave < 9; wave++) {
    const crest = hills(random, 130 + wave * 72, 34, 330)
    const colour = mix('#2f6f74', '#061319', wave / 9)
    const surface = along(crest, -10, WIDTH + 10, 16)
    drawing.path(
      polygon(...surface, [WIDTH + 10, HEIGHT], [-10, HEIGHT]),
      drawing.vertical(90 + wave * 72, 250 + wave * 72, [
        [0, colour, 0.85],
        [1, darker(colour, 0.4), 0.4],
      ]),
    )
    drawing.stroke(
      `M${surface.map(([x, y]) => `${x} ${y.toFixed(1)}`).join('L')}`,
      '#a8eada',
      2.5,
      `opacity="${(0.42 - wave * 0.04).toFixed(2)}"`,
    )
  }
}

function drawSand(drawing: Drawing) {
  const random = seededRandom('sand')
  drawing.path(
    box(0, 0, WIDTH, HEIGHT),
    drawing.vertical(0, HEIGHT, [
      [0, '#f3e3c6'],
      [1, '#dcc39a'],
    ]),
  )
  for (let ripple = 0; ripple < 20; ripple++) {
    const ground = hills(random, 30 + ripple * 37, 18, 240)
    const path = `M${along(ground, -10, WIDTH + 10, 16)
      .map(([x, y]) => `${x} ${y.toFixed(1)}`)
      .join('L')}`
    drawing.stroke(path, '#c8a878', 4, 'opacity="0.4"')
    drawing.stroke(path, '#fff6e2', 2, 'opacity="0.6" transform="translate(0 4)"')
  }
  for (let shell = 0; shell < 7; shell++) {
    const [x, y, turn] = [
      random.between(40, WIDTH - 40),
      random.between(40, HEIGHT - 40),
      random.whole(0, 360),
    ]
    const colour = random.pick(['#e8a48c', '#f6d2b8', '#9fc0b8'])
    drawing.group(`transform="translate(${x.toFixed(0)} ${y.toFixed(0)}) rotate(${turn})"`, () => {
      drawing.path('M0 20C-30 10 -34 -16 -22 -24Q0 -36 22 -24C34 -16 30 10 0 20Z', colour)
      drawing.stroke('M0 18L-20 -20M0 18L-7 -28M0 18L7 -28M0 18L20 -20', darker(colour, 0.2), 2.5)
    })
  }
}

export const skins: Record<string, Skin> = {
  'theme-lamplight': {
    surface: '#3a2315',
    edge: '#c8923a',
    accent: '#f0ad3e',
    text: '#ffe8c2',
    accentText: '#2a1608',
    round: 14,
    line: 5,
    drawBackground: drawPlanks,
  },
  'theme-tide-high': {
    surface: '#17343e',
    edge: '#6fbfb0',
    accent: '#8fe0cc',
    text: '#e2f6f0',
    accentText: '#08222a',
    round: 30,
    line: 4,
    drawBackground: drawWaves,
  },
  'theme-tide-low': {
    surface: '#f8ecd4',
    edge: '#b08a5c',
    accent: '#c4583f',
    text: '#3b2a1c',
    accentText: '#fff6e6',
    round: 30,
    line: 4,
    drawBackground: drawSand,
  },
  // Clients know High Contrast by this id.
  'f95b3f1e-2707-4a55-e2e8-2bc3530a4800': {
    surface: '#000000',
    edge: '#ffffff',
    accent: '#ffffff',
    text: '#ffffff',
    accentText: '#000000',
    round: 8,
    line: 6,
    inverts: true,
    drawBackground: (drawing) => drawing.path(box(0, 0, WIDTH, HEIGHT), '#000000'),
  },
}
