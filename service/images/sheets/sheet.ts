import { darker, lighter, mix } from '../colour'
import { Drawing, box } from '../drawing'
import { skins } from './skins'
import type { Skin } from './skins'

const SIZE = 1440

/** How a control looks while it is used. */
type State = 'rest' | 'hover' | 'active' | 'disabled'
const states: State[] = ['rest', 'hover', 'active', 'disabled']

interface Paint {
  fill: string
  edge: string
  text: string
}

function paintOf(skin: Skin, rank: 'first' | 'second', state: State): Paint {
  const rest: Paint =
    rank === 'first'
      ? { fill: skin.accent, edge: lighter(skin.accent, 0.35), text: skin.accentText }
      : { fill: skin.surface, edge: skin.edge, text: skin.text }
  if (state === 'disabled') {
    return {
      fill: skin.surface,
      edge: mix(rest.edge, skin.surface, 0.6),
      text: mix(rest.text, skin.surface, 0.55),
    }
  }
  if (state === 'rest') return rest
  if (skin.inverts) return { fill: rest.text, edge: skin.edge, text: rest.fill }
  return state === 'hover'
    ? { ...rest, fill: lighter(rest.fill, 0.14), edge: lighter(rest.edge, 0.2) }
    : { ...rest, fill: darker(rest.fill, 0.22) }
}

/** A plate with its edge. What lies between its ends is the same all along, since the client stretches it. */
function drawPlate(
  drawing: Drawing,
  skin: Skin,
  { fill, edge }: Paint,
  [x, y, width, height]: [number, number, number, number],
  round = skin.round,
) {
  const [inset, { line }] = [3, skin]
  const rect = (by: number, more: string) =>
    drawing.add(
      `<rect x="${x + by}" y="${y + by}" width="${width - by * 2}" height="${height - by * 2}" rx="${Math.max(0, round - by / 2)}" ${more}/>`,
    )
  const face = skin.inverts
    ? fill
    : drawing.vertical(y, y + height, [
        [0, lighter(fill, 0.1)],
        [0.5, fill],
        [1, darker(fill, 0.14)],
      ])
  rect(inset + line / 2, `fill="${face}" stroke="${edge}" stroke-width="${line}"`)
  if (!skin.inverts)
    rect(inset + line * 2, `fill="none" stroke="${lighter(fill, 0.3)}" stroke-width="1.5" opacity="0.5"`)
}

/** Buttons of both ranks, 272 wide each, the states side by side. */
function drawButtons(drawing: Drawing, skin: Skin) {
  for (const [column, state] of (['rest', 'hover', 'active'] as const).entries()) {
    const x = column * 272
    for (const [y, rank] of [
      [0, 'first'],
      [96, 'second'],
    ] as const) {
      const paint = paintOf(skin, rank, state)
      drawPlate(drawing, skin, paint, [x, y, 272, 96])
      if (!skin.inverts)
        for (const stud of [18, 254]) drawing.circle(x + stud, y + 48, 4.5, paint.edge, 'opacity="0.9"')
    }
    // The switch of the turn input: its icon, and what it is set to.
    const paint = paintOf(skin, 'second', state)
    drawPlate(drawing, skin, paint, [x, 192, 80, 80])
    drawPlate(drawing, skin, paint, [x + 80, 192, 192, 80])
    drawPlate(drawing, skin, paint, [column * 128, 352, 128, 80])
    drawPlate(drawing, skin, paint, [column * 128 + 8, 440, 112, 112], 56)
  }
  for (const [column, state] of states.entries()) {
    drawPlate(drawing, skin, paintOf(skin, 'first', state), [column * 80, 272, 80, 80], 40)
    drawPlate(drawing, skin, paintOf(skin, 'second', state), [320 + column * 80, 272, 80, 80])
  }
}

/**
 * The frames of what is typed, and the bar above the story. On phones they reach the screen's edges: there the
 * client leaves out the outermost points of the same pictures.
 */
function drawFrames(drawing: Drawing, skin: Skin) {
  const paint = paintOf(skin, 'second', 'rest')
  for (const [x, y, width, height] of [
    [816, 160, 256, 160],
    [384, 352, 256, 208],
  ] as const) {
    drawPlate(drawing, skin, paint, [x, y, width, height], skin.round + 4)
    if (skin.inverts) continue
    for (const [dx, dy] of [
      [22, 22],
      [width - 22, 22],
      [22, height - 22],
      [width - 22, height - 22],
    ])
      drawing.circle(x + dx, y + dy, 4.5, skin.edge)
  }
  drawing.path(
    box(816, 0, 256, 136),
    drawing.vertical(0, 136, [
      [0, darker(skin.surface, skin.inverts ? 0 : 0.25)],
      [1, skin.surface],
    ]),
  )
  drawing.path(box(816, 130, 256, skin.line + 2), skin.edge)
  const shade = (x: number, width: number, from: number, to: number) =>
    drawing.path(
      box(x, 0, width, 320),
      drawing.vertical(0, 320, [
        [0, darker(skin.surface, 0.3), from],
        [1, darker(skin.surface, 0.3), to],
      ]),
    )
  shade(1073, 143, 0.85, 0)
  shade(1216, 144, 0, 0.85)
}

/** The mark beside what a player did, the spinner and its cover, and the theme's colours in one drop. */
function drawMarks(drawing: Drawing, skin: Skin) {
  drawing.path(box(1397, 20, 6, 104), skin.accent)
  for (const y of [20, 124]) drawing.path(`M1400 ${y - 14}l11 14l-11 14l-11 -14Z`, skin.accent)
  drawing.circle(1400, 200, 15, skin.accent)
  drawing.circle(1400, 200, 24, 'none', `stroke="${skin.edge}" stroke-width="3"`)
  drawing.circle(1400, 280, 33, 'none', `stroke="${skin.edge}" stroke-width="5" opacity="0.35"`)
  drawing.stroke('M1400 247a33 33 0 0 1 33 33', skin.accent, 6)
  drawing.path(box(1360, 320, 80, 80), skin.surface)
  drawing.path('M1360 400L1440 320V400Z', skin.accent)
}

/** Swatches from which the client reads the colours of texts and icons, two rows of 64 by 64. */
function drawSwatches(drawing: Drawing, skin: Skin) {
  const first = (state: State) => paintOf(skin, 'first', state).text
  const second = (state: State) => paintOf(skin, 'second', state).text
  const { text, accent, edge, accentText } = skin
  const quiet = mix(text, skin.surface, 0.3)
  const pairs: [x: number, upper: [string, string], lower: [string, string]][] = [
    [16, [text, text], [quiet, accent]],
    [160, [second('rest'), second('hover')], [second('active'), text]],
    [304, [first('rest'), first('hover')], [first('active'), first('active')]],
    [448, [second('rest'), second('hover')], [second('active'), second('active')]],
    [592, [second('rest'), second('hover')], [second('active'), second('disabled')]],
    [736, [second('rest'), second('hover')], [second('active'), second('active')]],
    [880, [second('rest'), second('hover')], [second('active'), second('active')]],
    [1024, [first('rest'), first('hover')], [first('active'), first('disabled')]],
    [1168, [accent, accent], [edge, accentText]],
  ]
  for (const [x, ...rows] of pairs)
    for (const [row, colours] of rows.entries())
      for (const [column, colour] of colours.entries())
        drawing.path(box(x + column * 64, 592 + row * 64, 64, 64), colour)
}

/** All that a theme of the play screen is drawn with, each thing where the client looks for it. */
export function sheet(name: string) {
  const skin = skins[name]
  const drawing = new Drawing(SIZE, SIZE)
  drawButtons(drawing, skin)
  drawFrames(drawing, skin)
  drawMarks(drawing, skin)
  drawSwatches(drawing, skin)
  drawing.group(`${drawing.clip(box(0, 720, SIZE, 720))}`, () =>
    drawing.group('transform="translate(0 720)"', () => skin.drawBackground(drawing)),
  )
  return drawing
}
