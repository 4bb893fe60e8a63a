/*
 * Builds small scenes as vector drawings; each exported function starts from its own empty frame
 * and returns it filled. Shapes are laid down back to front, so the order of the calls decides
 * what hides what. Scenes that look the same on both sides go through a helper that moves the
 * origin to the middle and hands over a Figure, whose methods shade or mirror the right half. The
 * others place their shapes in plain frame coordinates.
 */
import { darker, lighter } from '../colour'
import { Drawing, polygon } from '../drawing'
import type { Point } from '../drawing'
import { Figure } from '../portrait/figure'
import { drawQuill, star } from './brand'

const frame = () => new Drawing(320, 256)

/** Draws what looks straight at us, around x = 0. */
function facing(draw: (figure: Figure) => void, y = 0, scale = 1) {
  // The scale works on the points before the translation does, so y is counted in frame units.
  // With y = 6 and scale 2 the point (10, 40) lands at (180, 86).
  const drawing = frame()
  drawing.group(`transform="translate(160 ${y}) scale(${scale})"`, () => draw(new Figure(drawing)))
  return drawing
}

export function dice() {
  const drawing = frame()
  const die = (
    x: number,
    y: number,
    size: number,
    colour: string,
    turn: number,
    faces: [number, number, number],
  ) => {
    // Edges slant by 30 degrees: 0.87 is about the cosine and 0.5 the sine. Size 84 gives 73.08
    // and 42, so slanting edges come out about as long as upright ones.
    const [half, low] = [size * 0.87, size * 0.5]
    drawing.group(`transform="rotate(${turn} ${x} ${y})"`, () => {
      const corner: Point = [x, y]
      const top = polygon([x, y - size], [x + half, y - low], corner, [x - half, y - low])
      const left = polygon([x - half, y - low], corner, [x, y + size], [x - half, y + low])
      const right = polygon([x + half, y - low], corner, [x, y + size], [x + half, y + low])
      const edge = `stroke="${lighter(colour, 0.25)}" stroke-width="5" stroke-linejoin="round"`
      drawing
        .path(top, lighter(colour, 0.3), edge)
        .path(left, colour, edge)
        .path(right, darker(colour, 0.35), edge)
      // Each matrix lays the unit square onto one face, in the order top, left, right that the
      // faces argument follows. For the top, (0, 0) is the far corner and (1, 1) comes out at y -
      // size + 2 * low, which is y, the corner where all three faces meet.
      const sides = [
        `matrix(${half} ${low} ${-half} ${low} ${x} ${y - size})`,
        `matrix(${half} ${low} 0 ${size} ${x - half} ${y - low})`,
        `matrix(${half} ${-low} 0 ${size} ${x} ${y})`,
      ]
      for (const [index, matrix] of sides.entries()) {
        drawing.group(`transform="${matrix}"`, () => {
          // Pips are set in unit coordinates, so the matrix slants them with their face, and 0.095
          // is their radius as a share of an edge. A number without an entry in pips would make
          // this loop throw.
          for (const [pipX, pipY] of pips[faces[index]])
            drawing.circle(0, 0, 1, '#fffaf0', `transform="translate(${pipX} ${pipY}) scale(0.095)"`)
        })
      }
    })
  }
  drawing.ellipse(162, 228, 128, 14, '#000000', 'opacity="0.3"')
  die(108, 142, 84, '#d9483f', -9, [5, 3, 1])
  die(226, 156, 66, '#7a5bd0', 12, [2, 4, 5])
  drawing
    .path(star(196, 42, 18), '#ffe08a')
    .path(star(30, 60, 11), '#ffe08a')
    .path(star(286, 74, 10), '#ffe08a')
  return drawing
}

const pips: Record<number, Point[]> = {
  1: [[0.5, 0.5]],
  2: [
    [0.28, 0.28],
    [0.72, 0.72],
  ],
  3: [
    [0.25, 0.25],
    [0.5, 0.5],
    [0.75, 0.75],
  ],
  4: [
    [0.27, 0.27],
    [0.73, 0.27],
    [0.27, 0.73],
    [0.73, 0.73],
  ],
  5: [
    [0.25, 0.25],
    [0.75, 0.25],
    [0.5, 0.5],
    [0.25, 0.75],
    [0.75, 0.75],
  ],
}

export function blankPage() {
  const drawing = frame()
  drawing.ellipse(156, 234, 96, 11, '#000000', 'opacity="0.3"')
  drawing.path('M74 30L214 18L236 214L96 232Z', '#c9b48c')
  drawing.path(
    'M70 22L210 16L232 178L196 212L90 222Z',
    drawing.linear(
      [70, 20],
      [230, 220],
      [
        [0, '#fffdf5'],
        [1, '#efe0bd'],
      ],
    ),
  )
  // The page's outline cuts off its lower right corner between (232, 178) and (196, 212). This
  // flap runs along the same cut, so no gap shows at the fold.
  drawing.path('M232 178L196 212L191 181Q212 186 232 178Z', '#cdb58a')
  drawing.stroke('M94 62H128', '#b8a27c', 6)
  drawQuill(drawing, 'translate(112 -4) scale(1.86)')
  drawing.stroke('M96 198Q112 184 122 196T144 190', '#3b4a7a', 5)
  return drawing
}

export function swordAndShield() {
  return facing((figure) => {
    const { drawing } = figure
    // One upright sword is turned both ways about (0, 128), the middle of the frame, so the blades
    // cross there. The shield comes after the loop and hides the crossing.
    for (const turn of [-45, 45]) {
      drawing.group(`transform="rotate(${turn} 0 128)"`, () => {
        drawing.path('M-11 214V-16L0 -38L11 -16V214Z', '#eef2f7').path('M0 214V-38L11 -16V214Z', '#9aa6ba')
        drawing
          .path('M-34 214H34V227H-34Z', '#f8ae2c')
          .path('M-7 227H7V262H-7Z', '#8a4a30')
          .circle(0, 268, 12, '#f8ae2c')
      })
    }
    drawing.group('transform="translate(0 24) scale(0.8)"', () => {
      figure
        .solid(
          'M0 30C30 46 62 52 88 50C94 130 70 196 0 234C-70 196 -94 130 -88 50C-62 52 -30 46 0 30Z',
          '#f8ae2c',
        )
        .solid(
          'M0 48C26 60 50 66 73 65C76 130 54 184 0 214C-54 184 -76 130 -73 65C-50 66 -26 60 0 48Z',
          '#2f6fa8',
        )
        .solid(
          'M0 78C10 104 44 96 46 124C48 152 22 150 0 190C-22 150 -48 152 -46 124C-44 96 -10 104 0 78Z',
          '#ffd98a',
        )
        .disc(0, 130, 13, 13, '#c9483f')
    })
  })
}

export function magnifier() {
  const drawing = frame()
  drawing.ellipse(160, 236, 116, 11, '#000000', 'opacity="0.3"')
  // Handle and collar are drawn straight below the lens and swung about its centre: (130, 274),
  // 166 below it, ends near (247, 225). They come before the rims, so that the handle's upper end,
  // 82 from the centre, is hidden under the rim's radius of 88.
  drawing.group('transform="rotate(-45 130 108)"', () => {
    drawing.path(
      'M116 190H144V274Q130 290 116 274Z',
      drawing.linear(
        [116, 0],
        [144, 0],
        [
          [0, '#a5663a'],
          [0.4, '#7a4526'],
          [1, '#4a2716'],
        ],
      ),
    )
    drawing.path('M118 176H142V200H118Z', '#f8ae2c')
  })
  drawing.circle(130, 108, 88, '#b9771f')
  drawing.circle(128, 105, 86, '#f8c04c')
  drawing.circle(
    130,
    108,
    72,
    drawing.linear(
      [80, 50],
      [180, 170],
      [
        [0, '#d8f2f4'],
        [1, '#6fb0c4'],
      ],
    ),
  )
  // The clip is the lens circle again, radius 72 about (130, 108). The outer ridges need it: the
  // last one has its right leg at x = 190 and runs down to y = 181, beyond the glass.
  drawing.group(drawing.clip('M58 108a72 72 0 1 0 144 0a72 72 0 1 0 -144 0Z'), () => {
    for (let ridge = 0; ridge < 6; ridge++) {
      const [rx, ry] = [10 + ridge * 10, 16 + ridge * 12]
      drawing.stroke(
        `M${130 - rx} ${124 + ry * 0.5}V118A${rx} ${ry} 0 0 1 ${130 + rx} 118V${124 + ry * (ridge % 2 ? 0.75 : 0.4)}`,
        '#27506b',
        5.4,
      )
    }
  })
  drawing.stroke('M78 92Q86 58 118 50', '#ffffff', 10, 'opacity="0.85"')
  return drawing
}

export function graveHand() {
  const drawing = frame()
  const skin = '#8fb463'
  drawing
    .path('M186 236V92Q186 44 232 44Q278 44 278 92V236Z', '#7b8494')
    .path('M232 44Q278 44 278 92V236H232Z', '#565e70')
  drawing.stroke('M232 82V136M212 100H252', '#3d4454', 9)
  drawing.stroke('M262 74L248 92L258 106', '#3d4454', 4)
  // Two strokes along one line: the wider one leaves 3.5 units of dark outline on either side of
  // the skin.
  const finger = (points: string, width: number) =>
    drawing.stroke(points, darker(skin, 0.45), width + 7).stroke(points, skin, width)
  finger('M98 128L62 106L52 74', 21)
  finger('M104 110L92 66L78 36', 22)
  finger('M122 104L122 56L114 18', 23)
  finger('M140 108L152 62L152 30', 22)
  finger('M150 128L176 96L184 70', 20)
  drawing.path('M84 118Q120 92 160 116L150 166L148 232H96L98 166Z', skin)
  drawing.path('M128 102Q148 104 160 116L150 166L148 232H124Z', darker(skin, 0.22))
  drawing.stroke('M104 136Q120 128 138 138M110 190L130 186M108 202L132 198', darker(skin, 0.5), 5)
  // Nails, each about 4 units above the last point of its finger, so a moved finger needs its nail
  // moved too.
  for (const [x, y] of [
    [52, 70],
    [77, 32],
    [113, 14],
    [153, 26],
    [185, 66],
  ])
    drawing.ellipse(x, y, 7, 8, '#e9efc4')
  drawing.path('M10 244Q30 204 76 212Q98 188 132 206Q170 188 196 212Q260 196 310 244Z', '#5c3d2c')
  drawing.path('M60 244Q90 216 124 226Q170 212 206 232Q250 222 290 244Z', '#3f281d')
  return drawing
}

export function neonHelmet() {
  return facing((figure) => {
    const { drawing } = figure
    const [pink, cyan] = ['#ff4d9d', '#43f5ff']
    figure
      .solid(
        'M0 14C78 14 116 66 112 138C110 190 84 232 40 240H-40C-84 232 -110 190 -112 138C-116 66 -78 14 0 14Z',
        '#3a3260',
      )
      .solid('M-12 14H12V92H-12Z', pink)
      .pair('M-126 122a14 14 0 0 1 24 -8V176a14 14 0 0 1 -24 -8Z', cyan)
      .solid('M-98 98Q0 76 98 98L92 152Q60 176 0 178Q-60 176 -92 152Z', '#0d0b1e', 0)
    // Painted straight on the drawing below, since solid() would also hand this gradient to
    // darker() as though it were a colour.
    const glass = drawing.linear(
      [-90, 0],
      [90, 0],
      [
        [0, cyan],
        [0.5, '#8a6bff'],
        [1, pink],
      ],
    )
    drawing.path('M-88 106Q0 86 88 106L83 146Q54 166 0 168Q-54 166 -83 146Z', glass)
    drawing.path('M-74 112Q-40 102 -6 102L-34 158Q-58 154 -74 142Z', '#ffffff', 'opacity="0.35"')
    figure.lines('M-66 196L-24 204M-58 212L-22 219', cyan, 5)
  }, 2)
}

export function gasMask() {
  return facing((figure) => {
    const rubber = '#6b6f4e'
    // disc() mirrors the lenses because their x is not 0, and draws the round part at x = 0 once.
    // line() never mirrors, so its grooves are written from side to side.
    figure
      .lines('M-92 70L-128 52M-96 118L-134 120', '#3b3a30', 15)
      .solid(
        'M0 10C76 10 108 60 104 122C100 174 60 198 0 202C-60 198 -100 174 -104 122C-108 60 -76 10 0 10Z',
        rubber,
      )
      .disc(-47, 96, 40, 40, '#2c2d25', 0)
      .disc(-47, 96, 32, 32, '#f39a3c', 0.12)
      .lines('M-64 84Q-58 74 -48 73', '#fff0c8', 7)
      .solid('M-38 146H38L44 214Q0 232 -44 214Z', '#3b3d32')
      .disc(0, 206, 45, 33, '#8d9096')
      .disc(0, 206, 33, 23, '#5a5d64')
      .line('M-22 200H22M-24 209H24M-18 218H18', '#26282d', 4.5)
      .line('M-10 40H10M-14 54H14', darker(rubber, 0.4), 5)
  }, 6)
}
