/*
 * Draws the brand's pictures: lettering, quill emblems, a night backdrop and small tokens. The
 * functions without arguments each build a new Drawing of fixed size, paint it from back to front
 * and return it, so a later shape covers an earlier one. Two helpers serve them: `drawQuill`
 * paints onto a drawing that its caller owns, while `star` only returns path data for the caller
 * to fill. The feather of `emblem` comes from an SVG file instead.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { barbs, NIB, shapesIn } from '../../../scripts/icons/quill.mjs'
import { seededRandom } from '../../random'
import { darker } from '../colour'
import { box, Drawing } from '../drawing'
import { drawStars } from '../landscape/sky'
import { drawGround, mountains } from '../landscape/terrain'

const [gold, water] = ['#f8ae2c', '#4fc3c8']

/** "Quillmere" in outlines, because machines lack fonts: its baseline is 0, a capital 71 high, the i lacks its dot. */
const NAME =
  'M59.8 17.8L51.8 17.8Q46.1 17.8 42.8 15.9Q39.5 14 36.5 9.6L30.5 0.7Q24.8-0.3 20.1-3.2Q15.4-6 12.1-10.6Q8.8-15.1 7-21.2Q5.1-27.4 5.1-34.9Q5.1-43.4 7.5-50.1Q9.8-56.8 14-61.5Q18.2-66.1 24-68.5Q29.8-71 36.8-71Q43.8-71 49.6-68.5Q55.4-66.1 59.6-61.5Q63.8-56.8 66.2-50.1Q68.5-43.4 68.5-34.9Q68.5-27.3 66.7-21.2Q64.8-15 61.4-10.5Q58-6 53.3-3.2Q48.5-0.3 42.8 0.7L48.1 7.7Q50.1 10.4 52.1 11.5Q54.1 12.5 57.3 12.5L59.8 12.5L59.8 17.8M36.8-5Q45.4-5 50.4-10.7Q55.4-16.5 55.4-26.8L55.4-43Q55.4-53.3 50.4-59.1Q45.4-64.8 36.8-64.8Q28.2-64.8 23.2-59.1Q18.2-53.3 18.2-43L18.2-26.8Q18.2-16.5 23.2-10.7Q28.2-5 36.8-5M101.6 1.2Q92.1 1.2 88.1-3.7Q84.1-8.5 84.1-18.2L84.1-44L77.3-45.3L77.3-49.7L95.3-53.2L95.3-18.8Q95.3-12.3 97.8-9.3Q100.3-6.3 105.7-6.3Q107.7-6.3 109.7-6.9Q111.6-7.4 113.2-8.6Q114.7-9.7 115.7-11.4Q116.6-13.1 116.6-15.5L116.6-44L109.8-45.3L109.8-49.7L127.8-53.2L127.8-8L134.6-6.7L134.6-2.3L116.9 1.2L116.9-8.1L116.4-8.1Q115.8-6.4 114.6-4.7Q113.3-3 111.5-1.7Q109.6-0.4 107.2 0.4Q104.7 1.2 101.6 1.2M143.1 0L143.1-5.4L149.9-5.4L149.9-44L143.1-45.3L143.1-49.7L161.1-53.2L161.1-5.4L167.9-5.4L167.9 0L143.1 0M175.1 0L175.1-5.4L181.9-5.4L181.9-66.8L175.1-68.1L175.1-72.5L193.1-76L193.1-5.4L199.9-5.4L199.9 0L175.1 0M207.1 0L207.1-5.4L213.9-5.4L213.9-66.8L207.1-68.1L207.1-72.5L225.1-76L225.1-5.4L231.9-5.4L231.9 0L207.1 0M240.4 0L240.4-5.4L247.2-5.4L247.2-44L240.4-45.3L240.4-49.7L258.1-53.2L258.1-43.9L258.6-43.9Q259.2-45.6 260.4-47.3Q261.6-49 263.4-50.3Q265.2-51.6 267.6-52.4Q270-53.2 273.1-53.2Q279.8-53.2 283.7-50.7Q287.5-48.3 289-43.2L289.3-43.2Q290.1-45 291.5-46.8Q292.8-48.6 294.7-50.1Q296.6-51.5 299.1-52.4Q301.6-53.2 304.9-53.2Q314.2-53.2 318.1-48.4Q322-43.5 322-33.8L322-5.4L328.8-5.4L328.8 0L304.4 0L304.4-5.4L310.8-5.4L310.8-33.2Q310.8-39.7 308.4-42.7Q305.9-45.7 300.8-45.7Q298.8-45.7 296.9-45.2Q295-44.6 293.5-43.5Q292-42.3 291.1-40.6Q290.2-38.8 290.2-36.4L290.2-5.4L296.6-5.4L296.6 0L272.6 0L272.6-5.4L279-5.4L279-33.2Q279-39.7 276.6-42.7Q274.1-45.7 269-45.7Q267-45.7 265.1-45.2Q263.2-44.6 261.7-43.5Q260.2-42.3 259.3-40.6Q258.4-38.8 258.4-36.4L258.4-5.4L264.8-5.4L264.8 0L240.4 0M361.3 1.2Q355.5 1.2 351-0.7Q346.5-2.7 343.4-6.3Q340.3-9.9 338.7-14.9Q337-19.9 337-26Q337-32.2 338.8-37.2Q340.5-42.2 343.7-45.7Q346.8-49.3 351.2-51.2Q355.5-53.2 360.7-53.2Q366-53.2 370.2-51.5Q374.4-49.7 377.4-46.5Q380.3-43.3 381.9-38.8Q383.5-34.3 383.5-28.8L383.5-26.1L349.1-26.1L349.1-22.9Q349.1-15.1 353-10.9Q356.9-6.6 363.5-6.6Q369.3-6.6 372.9-9.2Q376.4-11.7 378.1-15.5L382.4-12.9Q381.5-10.3 379.8-7.8Q378-5.3 375.4-3.3Q372.8-1.3 369.3 0Q365.8 1.2 361.3 1.2M349.1-32.7L349.1-31.4L371.9-31.4L371.9-32.5Q371.9-39.7 369.2-43.7Q366.4-47.6 360.7-47.6Q355.1-47.6 352.1-43.7Q349.1-39.9 349.1-32.7M392.9 0L392.9-5.4L399.7-5.4L399.7-44L392.9-45.3L392.9-49.7L410.6-53.2L410.6-43.9L411.1-43.9Q411.8-45.7 412.9-47.4Q413.9-49 415.5-50.3Q417-51.6 419.1-52.4Q421.1-53.2 423.7-53.2Q428.3-53.2 431.1-50.9Q433.8-48.6 433.8-44.3Q433.8-40.9 432.1-39Q430.3-37 427.3-37Q424.2-37 422.5-38.7Q420.7-40.3 420.7-42.8Q420.7-44.5 421.4-45.7Q422.1-46.8 423.1-47L423.1-47.3Q422.8-47.4 422.4-47.5Q422-47.5 421.2-47.5Q419.3-47.5 417.5-46.5Q415.6-45.5 414.2-44Q412.7-42.4 411.8-40.5Q410.9-38.5 410.9-36.6L410.9-5.4L419.7-5.4L419.7 0L392.9 0M464.4 1.2Q458.6 1.2 454.1-0.7Q449.6-2.7 446.5-6.3Q443.4-9.9 441.8-14.9Q440.1-19.9 440.1-26Q440.1-32.2 441.9-37.2Q443.6-42.2 446.8-45.7Q449.9-49.3 454.3-51.2Q458.6-53.2 463.8-53.2Q469.1-53.2 473.3-51.5Q477.5-49.7 480.5-46.5Q483.4-43.3 485-38.8Q486.6-34.3 486.6-28.8L486.6-26.1L452.2-26.1L452.2-22.9Q452.2-15.1 456.1-10.9Q460-6.6 466.6-6.6Q472.4-6.6 476-9.2Q479.5-11.7 481.2-15.5L485.5-12.9Q484.6-10.3 482.9-7.8Q481.1-5.3 478.5-3.3Q475.9-1.3 472.4 0Q468.9 1.2 464.4 1.2M452.2-32.7L452.2-31.4L475-31.4L475-32.5Q475-39.7 472.3-43.7Q469.5-47.6 463.8-47.6Q458.2-47.6 455.2-43.7Q452.2-39.9 452.2-32.7'

/**
 * `dark` colours more than its vane: shaft and barbs are darkened from it, as the shaded half of
 * the nib is from `nib`.
 */
interface Feather {
  light: string
  dark: string
  nib: string
}

const golden: Feather = { light: '#ffd27a', dark: gold, nib: '#fff3d6' }

/** A quill in a square of 100, its nib at (14, 100). */
export function drawQuill(drawing: Drawing, transform: string, { light, dark, nib }: Feather = golden) {
  drawing.group(`transform="${transform}"`, () => {
    // The curve from (92, 2) back to (30, 73) is the one the dark vane begins with, run the other
    // way. Change one alone and the vanes gape or overlap.
    drawing.path('M30 73C18 44 38 12 92 2C84 20 60 46 30 73Z', light)
    drawing.path(
      'M30 73C60 46 84 20 92 2C96 26 88 44 78 52L68 50L72 58C64 66 56 70 50 71L42 66L43 73C38 75 34 75 30 73Z',
      dark,
    )
    drawing.stroke(
      'M36 62L33 40M46 50L45 28M58 37L60 18M48 49L62 46M60 36L74 34',
      darker(dark, 0.12),
      1.6,
      'opacity="0.55"',
    )
    drawing.stroke('M21 85C36 62 60 34 90 5', darker(dark, 0.25), 2.6)
    drawing.path('M24 78L31 84L14 100Z', nib)
    // (27.5, 81) lies halfway between the nib's two upper corners, so this shades one half of it
    // down to the tip.
    drawing.path('M27.5 81L31 84L14 100Z', darker(nib, 0.25))
  })
}

export function wordmark() {
  const drawing = new Drawing(560, 120)
  drawing.path(NAME, '#ffffff', 'transform="translate(12 86) scale(1.09)"')
  // Takes the place of the missing dot. The stem of the i runs from 149.9 to 161.1, so its middle
  // is 155.5, and 12 + 155.5 * 1.09 = 181.5. A new scale or offset for the name needs a new x
  // here.
  drawing.path(star(181.5, 10, 14), gold)
  return drawing
}

export function mark() {
  const drawing = new Drawing(256, 256)
  for (const [radius, width] of [
    [86, 8],
    [42, 9],
  ]) {
    // Rings come first, so that the quill stands over them. Their centre follows from the
    // transform below: the nib lands on 64 + 14 * 2.02 = 92.3 and 8 + 100 * 2.02 = 210. Move both
    // together.
    drawing.ellipse(92, 212, radius, radius * 0.3, 'none', `stroke="${water}" stroke-width="${width}"`)
  }
  drawQuill(drawing, 'translate(64 8) scale(2.02)')
  return drawing
}

/**
 * Read once, on import: if the file is missing, the whole module fails to load, not just one
 * picture. The path starts at this module's directory, whatever the working directory is.
 */
const quill = readFileSync(join(__dirname, '../../../scripts/icons/drawings/quillmere.svg'), 'utf8')

/** The quill of the splash, and its light on the water. */
export function emblem() {
  const [leftVane, rightVane] = shapesIn(quill)
  const drawing = new Drawing(500, 700)
  drawing.glow(210, 330, 250, gold, 0.3)
  // Everything inside uses the units of the quill's own drawing, hence the tiny widths: a stroke
  // of 0.3 becomes 0.3 * 21 = 6.3 on the canvas.
  drawing.group('transform="translate(12 96) scale(21)"', () => {
    for (const [radius, opacity] of [
      [2.4, 0.9],
      [5.2, 0.55],
      [8.1, 0.3],
    ])
      drawing.ellipse(
        NIB.x,
        NIB.y,
        radius,
        radius * 0.3,
        'none',
        `stroke="${gold}" stroke-width="0.3" opacity="${opacity}"`,
      )
    drawing.path(leftVane + rightVane, gold)
    // The clip is made of the same two vanes, so barbs that run past their edge end there.
    drawing.group(drawing.clip(leftVane + rightVane), () => drawing.stroke(barbs(), '#7a4f12', 0.1))
  })
  return drawing
}

/** Still water under a night sky, dark enough to be written on. */
export function nightMere() {
  const drawing = new Drawing(1440, 1440)
  // One generator is handed to the stars, then the ridges, then the glints. Drawing one more
  // number in an early step changes what the later ones get, and so the whole picture.
  const [random, shore] = [seededRandom('mere'), 860]
  drawing.path(
    box(0, 0, 1440, 1440),
    drawing.vertical(0, shore, [
      [0, '#0b0e14'],
      [0.7, '#1a212b'],
      [1, '#3a3f45'],
    ]),
  )
  drawStars(drawing, random, 0.3, shore)
  drawing.glow(460, shore, 620, gold, 0.22)
  for (const [height, colour] of [
    [150, '#1d232b'],
    [80, '#12161c'],
  ] as const) {
    const { ground } = mountains(random, 1440, shore, height, 7)
    drawGround(drawing, ground, colour, colour)
  }
  // Painted after the ridges, to hide whatever of them lies below the shore.
  drawing.path(
    box(0, shore, 1440, 1440 - shore),
    drawing.vertical(shore, 1440, [
      [0, '#20262d'],
      [0.4, '#12161b'],
      [1, '#090b0e'],
    ]),
  )
  let glints = ''
  // The gap between glints grows with the distance from the shore, which makes the water lie flat:
  // the first step is 5 + 8 * 0.04 = 5.32, while near the bottom edge it is about 28.
  for (let y = shore + 8; y < 1440; y += 5 + (y - shore) * 0.04) {
    const length = random.between(30, 220)
    // Starting as far left as -60 lets some glints enter from beyond the edge.
    glints += `M${random.between(-60, 1440).toFixed(0)} ${y.toFixed(0)}h${length.toFixed(0)}`
  }
  drawing.stroke(glints, '#8a7350', 2, 'opacity="0.35"')
  return drawing
}

export const star = (x: number, y: number, size: number) => {
  // The control points of the four curves sit this close to the centre and pull the sides inwards.
  // For size 14 that is 2.24; a larger factor gives a plumper star.
  const waist = size * 0.16
  return `M${x} ${y - size}Q${x + waist} ${y - waist} ${x + size} ${y}Q${x + waist} ${y + waist} ${x} ${y + size}Q${x - waist} ${y + waist} ${x - size} ${y}Q${x - waist} ${y - waist} ${x} ${y - size}Z`
}

/** A coin with a star. */
export function credits() {
  const drawing = new Drawing(128, 128)
  // The same radius as the face but 6 lower, so only a crescent shows below it, as the coin's
  // thickness.
  drawing.circle(64, 68, 56, '#a8620f')
  drawing.circle(
    64,
    62,
    56,
    drawing.linear(
      [20, 10],
      [108, 114],
      [
        [0, '#ffe19a'],
        [0.5, gold],
        [1, '#e08a17'],
      ],
    ),
  )
  // The field above it is 2 smaller and 2 lower. Their lower edges meet at y 105, while at the top
  // 4 units of this tone remain, like a shadow cast by the rim.
  drawing.circle(64, 62, 43, '#d98514')
  drawing.circle(
    64,
    64,
    41,
    drawing.linear(
      [30, 20],
      [98, 104],
      [
        [0, '#f6b53c'],
        [1, '#ffd071'],
      ],
    ),
  )
  drawing.path(star(64, 63, 33), '#fff6de')
  return drawing
}

/** One scale of a dragon, which is what it is called after. */
export function scales() {
  const drawing = new Drawing(128, 128)
  const outline = 'M64 6C92 14 114 32 114 60C114 88 90 112 64 124C38 112 14 88 14 60C14 32 36 14 64 6Z'
  drawing.path(
    outline,
    drawing.linear(
      [20, 10],
      [104, 120],
      [
        [0, '#8ff0d2'],
        [0.5, '#2bb59b'],
        [1, '#0f7480'],
      ],
    ),
  )
  // Repeats the right side of `outline` and closes along the middle, so a change to that curve
  // must be made here too.
  drawing.path('M64 6C92 14 114 32 114 60C114 88 90 112 64 124Z', '#0b5c70', 'opacity="0.45"')
  drawing.path(
    'M64 26C82 32 96 44 96 62C96 80 80 96 64 104C48 96 32 80 32 62C32 44 46 32 64 26Z',
    '#bff9e4',
    'opacity="0.35"',
  )
  drawing.path('M64 26C82 32 96 44 96 62C96 80 80 96 64 104Z', '#0f7480', 'opacity="0.55"')
  drawing.stroke('M64 14V114', '#dffff4', 4, 'opacity="0.8"')
  drawing.stroke('M28 44Q36 28 52 20', '#ffffff', 6, 'opacity="0.75"')
  return drawing
}

/** A place to talk. */
export function speechBubble() {
  const drawing = new Drawing(128, 128)
  drawing.path(
    'M64 14C96 14 120 34 120 60C120 86 96 106 64 106C58 106 52 105 46 104L22 118L28 94C15 86 8 74 8 60C8 34 32 14 64 14Z',
    '#ffffff',
  )
  for (const x of [38, 64, 90]) drawing.circle(x, 60, 8.5, '#272c30')
  return drawing
}
