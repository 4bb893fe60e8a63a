/*
 * Draws four pictures: a chest, a book, a group of pegs and a map. Each function makes its own
 * Drawing, paints fixed shapes from the back to the front and returns it; no state passes between
 * them. Depth comes from that order and from repeating a shape's right part in a darker tone.
 * Where a motif recurs, a local helper such as `band`, `peg` or `peak` works out its points from a
 * position.
 */
import { darker, lighter, mix } from '../colour'
import { Drawing, polygon } from '../drawing'
import type { Point } from '../drawing'
import { star } from './brand'

/** An open chest, with a story's light in it. */
export function questChest() {
  // Low in its square: the client cuts a strip off the top.
  const drawing = new Drawing(384, 384).add('<g transform="translate(0 20)">')
  const [wood, iron] = ['#8a4526', '#3b3450']
  drawing.ellipse(196, 344, 150, 18, '#3a1a08', 'opacity="0.35"')
  drawing.path('M82 176L108 72Q116 42 150 36L300 30Q338 32 346 66L356 160L330 184Z', darker(wood, 0.3))
  drawing.path(
    'M96 172L118 84Q126 58 154 54L296 48Q324 50 332 76L342 158Z',
    drawing.vertical(48, 176, [
      [0, '#3c1c1c'],
      [1, '#c8641f'],
    ]),
  )
  for (const [from, to] of [
    [148, 136],
    [288, 300],
  ])
    drawing.path(polygon([from - 11, 53], [from + 11, 52], [to + 13, 170], [to - 13, 171]), darker(iron, 0.2))
  // Runs along the outside of the lid and back along the inside, so that the fill leaves only a
  // golden frame and the lit hollow stays visible.
  drawing.path(
    'M82 176L108 72Q116 42 150 36L300 30Q338 32 346 66L356 160L344 162L333 76Q326 50 296 48L154 54Q126 58 118 84L96 174Z',
    drawing.linear(
      [90, 40],
      [350, 160],
      [
        [0, '#f6c25a'],
        [1, '#b9771f'],
      ],
    ),
  )

  // Lies over the lid but under the treasure, which therefore stands out against the light.
  drawing.glow(212, 168, 170, '#fff0b0', 0.95)
  drawing.path('M70 182L106 164H356L330 190L300 204H66Z', '#4a1d12')
  const gold = ['#ffe08a', '#ffc94a', '#ffb52e']
  const coins: Point[] = [
    [104, 184],
    [146, 174],
    [190, 164],
    [236, 160],
    [280, 166],
    [318, 178],
    [126, 192],
    [170, 184],
    [214, 176],
    [258, 178],
    [296, 188],
    [150, 200],
    [196, 194],
    [240, 192],
    [276, 200],
  ]
  // Rows come from back to front, so nearer coins overlap farther ones. The first ellipse, 5
  // lower, is the coin's edge, and `index % 3` gives neighbours in a row different tones.
  for (const [index, [x, y]] of coins.entries()) {
    drawing.ellipse(x, y + 5, 25, 13, '#b4680e')
    drawing.ellipse(x, y, 25, 13, gold[index % 3])
    drawing.ellipse(x, y, 16, 7.5, 'none', 'stroke="#e08f1c" stroke-width="2.4"')
  }
  drawing.path(polygon([214, 96], [238, 122], [214, 168], [190, 122]), '#4fd6d0')
  drawing.path(polygon([214, 96], [238, 122], [214, 168]), '#2296a8')
  drawing.path(polygon([214, 96], [226, 122], [214, 168], [202, 122]), '#a9f5ea', 'opacity="0.75"')
  drawing.path(polygon([124, 148], [150, 140], [162, 160], [146, 182], [118, 172]), '#c94f8c')
  drawing.path(polygon([150, 140], [162, 160], [146, 182], [140, 160]), '#8f2f6b')

  // Painted after the coins, to cover the lower parts of the front row.
  drawing.path(
    polygon([44, 196], [300, 204], [296, 344], [60, 332]),
    drawing.linear(
      [44, 200],
      [300, 340],
      [
        [0, lighter(wood, 0.16)],
        [1, darker(wood, 0.12)],
      ],
    ),
  )
  drawing.path(polygon([300, 204], [358, 166], [346, 300], [296, 344]), darker(wood, 0.42))
  // Each joint is a fraction of the way down the three upright edges of the chest. At 0.34 the
  // left edge, from (44, 196) to (60, 332), gives 44 + 5.44 and 196 + 46.24, so about (49.4,
  // 242.2). The factors are differences between the corners above and must change with them.
  for (const part of [0.34, 0.67]) {
    drawing.stroke(
      `M${44 + 16 * part} ${196 + 136 * part}L${300 - 4 * part} ${204 + 140 * part}L${358 - 12 * part} ${166 + 134 * part}`,
      darker(wood, 0.5),
      3.4,
      'opacity="0.7"',
    )
  }
  // Both bands use the same heights although the front's upper edge slopes. The golden rim,
  // painted later, hides their uneven tops.
  const band = (x: number) => polygon([x - 13, 196.5], [x + 13, 197.5], [x + 15, 337], [x - 9, 336])
  for (const x of [98, 246]) {
    drawing.path(band(x), iron)
    drawing.path(polygon([x - 13, 196.5], [x - 7, 197], [x - 3, 336], [x - 9, 336]), lighter(iron, 0.3))
    for (const y of [224, 268, 312]) drawing.circle(x + 3, y, 4.4, lighter(iron, 0.5))
  }
  drawing.path(
    polygon([40, 190], [302, 198], [302, 216], [42, 208]),
    drawing.linear(
      [40, 0],
      [302, 0],
      [
        [0, '#ffd978'],
        [1, '#e79b28'],
      ],
    ),
  )
  drawing.path(polygon([302, 198], [362, 160], [361, 177], [302, 216]), '#a86614')
  drawing.path('M150 196H196V238Q196 260 173 262Q150 260 150 238Z', '#f6bd4a')
  drawing.path('M173 196H196V238Q196 260 173 262Z', '#cf861f')
  drawing.path('M173 216a9 9 0 0 1 5 16l4 16h-18l4 -16a9 9 0 0 1 5 -16Z', '#40202a')
  for (const [x, y, size] of [
    [88, 112, 17],
    [312, 116, 12],
    [252, 74, 20],
    [166, 84, 11],
  ])
    drawing.path(star(x, y, size), '#fffbe6')
  // Closes the group opened by hand when the drawing was made. A return before this would leave
  // the SVG unbalanced, and shapes added after it would miss the shift of 20.
  drawing.add('</g>')
  return drawing
}

/** A book left open at the place where one stopped. */
export function openBook() {
  const drawing = new Drawing(320, 256)
  const [cover, page] = ['#7a3050', '#fdf3dc']
  drawing.ellipse(160, 226, 130, 14, '#000000', 'opacity="0.35"')
  drawing.path('M18 62Q90 40 160 76Q230 40 302 62L310 206Q232 188 160 220Q88 188 10 206Z', cover)
  drawing.path('M160 76Q230 40 302 62L310 206Q232 188 160 220Z', darker(cover, 0.3))
  // Counts down because the last sheet painted lies on top. Sheet 3 is 15 lower and mixed by 0.66
  // towards brown; sheet 0 has no drop and the plain page colour. At the fold the lower edge sinks
  // by only 0.6 of the drop.
  for (let sheet = 3; sheet >= 0; sheet--) {
    const [drop, tone] = [sheet * 5, mix(page, '#b99a72', sheet * 0.22)]
    drawing.path(
      `M28 ${46 + drop}Q98 ${22 + drop} 160 ${64 + drop}V${204 + drop * 0.6}Q94 ${166 + drop} 22 ${186 + drop}Z`,
      tone,
    )
    // The left page mirrored about the fold at 160: 28 becomes 292, 98 becomes 222, 22 becomes
    // 298.
    drawing.path(
      `M292 ${46 + drop}Q222 ${22 + drop} 160 ${64 + drop}V${204 + drop * 0.6}Q226 ${166 + drop} 298 ${186 + drop}Z`,
      darker(tone, 0.08),
    )
  }
  drawing.path(
    'M160 64Q140 50 118 42L116 178Q140 188 160 204Z',
    drawing.linear(
      [116, 0],
      [160, 0],
      [
        [0, '#a8825a', 0],
        [1, '#a8825a', 0.6],
      ],
    ),
  )
  // The gradient runs from 204 back to 160, so that this shadow too is darkest at the fold.
  drawing.path(
    'M160 64Q180 50 202 42L204 178Q180 188 160 204Z',
    drawing.linear(
      [204, 0],
      [160, 0],
      [
        [0, '#a8825a', 0],
        [1, '#a8825a', 0.6],
      ],
    ),
  )
  for (let row = 0; row < 6; row++) {
    const y = 66 + row * 18
    // The sixth line stops short, as the last of a paragraph does. Full lines sink by 14 towards
    // the fold, while the short one rises by 4.
    const end = row === 5 ? 84 : 138
    drawing.stroke(
      `M44 ${y}Q${(44 + end) / 2} ${y - 14 + row} ${end} ${y + (end === 138 ? 14 : -4)}`,
      '#a98e6d',
      5,
    )
  }
  drawing.path('M182 92Q232 60 280 74L282 148Q232 138 184 164Z', '#3e7f8c')
  drawing.path('M183 140Q204 104 222 122Q244 92 281 122L282 148Q232 138 184 164Z', '#1f4f63')
  drawing.circle(248, 92, 11, '#ffe3a0')
  drawing.path('M206 46L236 39V126L222 112L208 132Z', '#f8ae2c')
  drawing.path('M221 42L236 39V126L222 112Z', '#d98a17')
  return drawing
}

/** The pieces of those who play together. */
export function pegs() {
  const drawing = new Drawing(384, 384)
  const peg = (x: number, foot: number, size: number, colour: string) => {
    // Turns peg units into canvas points, with `dy` counted upwards from the foot. For the red
    // peg, `at(0.12, 0.68)` is 192 + 17.4 and 285 - 98.6, so "209.4 186.4".
    const at = (dx: number, dy: number) => `${(x + dx * size).toFixed(1)} ${(foot - dy * size).toFixed(1)}`
    const body = drawing.linear(
      [x - size * 0.34, 0],
      [x + size * 0.34, 0],
      [
        [0, lighter(colour, 0.42)],
        [0.32, colour],
        [1, darker(colour, 0.5)],
      ],
    )
    drawing.ellipse(x + size * 0.06, foot + size * 0.02, size * 0.42, size * 0.1, '#000000', 'opacity="0.35"')
    drawing.path(
      `M${at(-0.35, 0.06)}C${at(-0.35, -0.08)} ${at(0.35, -0.08)} ${at(0.35, 0.06)}C${at(0.34, 0.16)} ${at(0.24, 0.18)} ${at(0.2, 0.26)}C${at(0.13, 0.42)} ${at(0.12, 0.54)} ${at(0.12, 0.68)}H${x - size * 0.12}C${at(-0.12, 0.54)} ${at(-0.13, 0.42)} ${at(-0.2, 0.26)}C${at(-0.24, 0.18)} ${at(-0.34, 0.16)} ${at(-0.35, 0.06)}Z`,
      body,
    )
    drawing.ellipse(x, foot - size * 0.69, size * 0.2, size * 0.065, body)
    // Centred up and to the left of the head itself, to agree with the body, which is lightest on
    // its left.
    const head = drawing.radial(x - size * 0.09, foot - size * 0.99, size * 0.38, [
      [0, lighter(colour, 0.75)],
      [0.28, lighter(colour, 0.2)],
      [0.65, colour],
      [1, darker(colour, 0.5)],
    ])
    drawing.circle(x, foot - size * 0.9, size * 0.225, head)
  }
  // Room above and below: the client cuts a wide strip out of the middle.
  peg(148, 207, 106, '#4f9be0')
  peg(237, 204, 106, '#57b97b')
  peg(118, 268, 114, '#f8ae2c')
  peg(266, 265, 114, '#9a6be0')
  // Last, since it stands in front: its foot is the lowest and its size the largest.
  peg(192, 285, 145, '#e8574a')
  return drawing
}

/** A map with a way through it, and a mark at its end. */
export function campaignMap() {
  const drawing = new Drawing(400, 304)
  const paper = '#f0d9a8'
  drawing.path(
    'M24 66L140 34L262 66L380 30L370 250L256 282L138 250L20 286Z',
    '#000000',
    'opacity="0.3" transform="translate(4 12)"',
  )
  const folds: Point[][] = [
    [
      [24, 60],
      [140, 30],
      [138, 246],
      [20, 280],
    ],
    [
      [140, 30],
      [262, 60],
      [256, 276],
      [138, 246],
    ],
    [
      [262, 60],
      [380, 26],
      [370, 244],
      [256, 276],
    ],
  ]
  for (const [index, fold] of folds.entries())
    drawing.path(polygon(...fold), index === 1 ? darker(paper, 0.14) : paper)
  // Two patches of water in one path. Their straight sides reuse corners of `folds`, so that the
  // water ends exactly at the paper's edge.
  drawing.path(
    'M20 236Q60 214 92 236Q126 250 138 222V246L20 280ZM262 60L380 26L376 108Q338 120 322 96Q296 70 262 92Z',
    '#6fb3b0',
    'opacity="0.75"',
  )
  const peak = (x: number, y: number, size: number) => {
    drawing.path(
      polygon([x, y - size], [x + size * 0.8, y + size * 0.4], [x - size * 0.8, y + size * 0.4]),
      '#a5764c',
    )
    drawing.path(
      polygon([x, y - size], [x + size * 0.8, y + size * 0.4], [x + size * 0.1, y + size * 0.4]),
      '#7a5236',
    )
    // The cap's outer corners lie on the slopes: 0.47 of the 1.4 down from the top gives 0.336 *
    // 0.8 = 0.27 sideways. Other proportions for the peak need new numbers here.
    drawing.path(
      polygon(
        [x, y - size],
        [x + size * 0.27, y - size * 0.53],
        [x, y - size * 0.4],
        [x - size * 0.27, y - size * 0.53],
      ),
      '#fffaf0',
    )
  }
  peak(82, 104, 27)
  peak(112, 122, 20)
  peak(198, 104, 30)
  for (const [x, y] of [
    [178, 214],
    [202, 226],
    [226, 210],
    [290, 218],
    [316, 232],
  ])
    drawing
      .path(polygon([x, y - 28], [x + 13, y + 4], [x - 13, y + 4]), '#4f8a5b')
      .path(polygon([x, y - 28], [x + 13, y + 4], [x, y + 4]), '#356a49')
  drawing.stroke(
    'M58 182Q92 148 134 170Q176 194 206 166Q246 136 290 164Q312 176 324 166',
    '#c23c33',
    8,
    'stroke-dasharray="1 17"',
  )
  drawing.stroke('M324 132L352 160M352 132L324 160', '#c23c33', 12)
  drawing.path('M46 186C28 162 34 140 52 138C70 140 76 162 58 186L52 194Z', '#3a6ea5')
  drawing.circle(52, 156, 7, '#ffffff')
  // The creases follow the edges shared by the panels and come last, so that they also cross the
  // water and the route.
  drawing.stroke('M140 30L138 246M262 60L256 276', '#b08d5c', 2.4, 'opacity="0.7"')
  return drawing
}
