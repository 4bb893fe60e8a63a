/*
 * Draws the landmarks of a landscape, from castles and ships to rows of houses and tents, into a
 * Drawing that the caller passes in. Proportions are shares of a size or height, and y grows
 * downwards, so heights are subtracted from the foot. Within a function the order of calls is the
 * stacking order, with details last. Variety comes from the Random handed in, whose draws are
 * taken in sequence, so adding or moving one can change what is drawn after it.
 */
import type { Random } from '../../random'
import { darker, lighter, mix } from '../colour'
import { box, polygon, smooth } from '../drawing'
import type { Drawing, Point } from '../drawing'

/** How a landmark is lit: its own colour, the light and the side it comes from, and what burns inside. */
export interface Tone {
  wall: string
  light: string
  /**
   * -1 is the left and 1 the right. It also serves as a factor, for example to turn a ship towards
   * the light.
   */
  lightFrom: -1 | 1
  glint: string
}

/** A wall that is brighter towards the light. */
export function lit(
  drawing: Drawing,
  { wall, light, lightFrom }: Tone,
  x: number,
  width: number,
  strength = 0.4,
) {
  const [bright, dark] = [mix(wall, light, strength), darker(wall, 0.15)]
  const [left, right] = lightFrom < 0 ? [bright, dark] : [dark, bright]
  // Runs along x only and in drawing units, so one fill can serve several shapes over the same
  // stretch. Whatever sticks out beyond it takes the colour of the nearer end.
  return drawing.linear(
    [x, 0],
    [x + width, 0],
    [
      [0, left],
      [0.45, wall],
      [1, right],
    ],
  )
}

/**
 * x and y are the middle of the window. Its sides rise 0.6 of the height, and a half circle as
 * wide as the window closes the top. The glow comes first so that the pane stays crisp.
 */
function glowingWindow(
  drawing: Drawing,
  { glint }: Tone,
  x: number,
  y: number,
  width: number,
  height: number,
) {
  drawing.glow(x, y, height * 2.6, glint, 0.5)
  drawing.path(
    `M${x - width / 2} ${y + height / 2}v${-height * 0.6}a${width / 2} ${width / 2} 0 0 1 ${width} 0v${height * 0.6}Z`,
    lighter(glint, 0.35),
  )
}

function battlements(x: number, y: number, width: number, tooth: number) {
  let path = box(x, y, width, tooth * 0.8)
  // The | 1 makes the count odd, so that a tooth stands at both ends when every second step is
  // filled. A width of 100 with a tooth of 10 gives 5.9, rounded to 6, then 7, with teeth at steps
  // 0, 2, 4 and 6.
  const count = Math.max(3, Math.round(width / tooth / 1.7)) | 1
  const step = width / count
  // Each tooth reaches 0.2 of its height into the strip below, which leaves no seam between them.
  for (let index = 0; index < count; index += 2) path += box(x + index * step, y - tooth * 0.8, step, tooth)
  return path
}

/**
 * Stacks a shaft, a wider head, a roof or battlements, and the windows. The shaft goes on 40 units
 * below the foot, so that the ground in front may dip without showing a gap.
 */
function tower(
  drawing: Drawing,
  random: Random,
  tone: Tone,
  x: number,
  foot: number,
  width: number,
  height: number,
  roof: boolean,
) {
  const top = foot - height
  const fill = lit(drawing, tone, x - width / 2, width)
  drawing.path(
    polygon(
      [x - width / 2, top],
      [x + width / 2, top],
      [x + width * 0.56, foot + 40],
      [x - width * 0.56, foot + 40],
    ),
    fill,
  )
  // The head juts out over the shaft and narrows to the shaft's width again within 0.35 widths.
  const head = width * 1.24
  drawing.path(
    polygon(
      [x - head / 2, top],
      [x + head / 2, top],
      [x + width / 2, top + width * 0.35],
      [x - width / 2, top + width * 0.35],
    ),
    fill,
  )
  if (roof) {
    const peak = width * random.between(1.5, 2.3)
    // A slightly paler wall and a stronger light set the roof off from the shaft, which shares its
    // tone.
    const cone = lit(drawing, { ...tone, wall: mix(tone.wall, tone.light, 0.08) }, x - head / 2, head, 0.6)
    drawing.path(
      `M${x - head * 0.6} ${top + 2}Q${x - head * 0.16} ${top - peak * 0.35} ${x} ${top - peak}Q${x + head * 0.16} ${top - peak * 0.35} ${x + head * 0.6} ${top + 2}Z`,
      cone,
    )
    drawing.stroke(`M${x} ${top - peak}v${-width * 0.5}`, tone.wall, 1.6)
    if (random.chance(0.6)) {
      // The tip of the pole just drawn, half a width above the peak. The pennant hangs from it and
      // streams to the right, whichever side the light is on.
      const y = top - peak - width * 0.5
      drawing.path(
        `M${x} ${y}q${width * 0.35} ${-width * 0.12} ${width * 0.7} ${width * 0.08}q${-width * 0.3} ${width * 0.12} ${-width * 0.7} ${width * 0.22}Z`,
        mix(tone.glint, tone.wall, 0.25),
      )
    }
  } else {
    drawing.path(battlements(x - head / 2, top, head, width * 0.2), fill)
  }
  // One place for every 1.5 widths of height, each filled with a chance of 0.6. A tower 50 wide
  // and 200 high has floor(200 / 75) = 2 places, at 0.85 and 2.2 widths below the top. As they are
  // only 1.35 widths apart, the last stays above the foot.
  const windows = Math.floor(height / (width * 1.5))
  for (let index = 0; index < windows; index++) {
    if (random.chance(0.6)) {
      glowingWindow(
        drawing,
        tone,
        x + random.between(-0.15, 0.15) * width,
        top + width * (0.85 + index * 1.35),
        width * 0.14,
        width * 0.32,
      )
    }
  }
}

/**
 * The two back towers and the keep come first, then the wall that hides their feet, the gate, and
 * last the corner towers, which cover the ends of the wall.
 */
export function castle(drawing: Drawing, random: Random, tone: Tone, x: number, foot: number, size: number) {
  // Mixing in some light pales the back towers, so that they seem further away than the keep.
  const back = { ...tone, wall: mix(tone.wall, tone.light, 0.18) }
  tower(drawing, random, back, x - size * 0.2, foot, size * 0.11, size * random.between(0.75, 0.95), true)
  tower(drawing, random, back, x + size * 0.17, foot, size * 0.12, size * random.between(0.62, 0.85), true)
  tower(drawing, random, tone, x - size * 0.02, foot, size * 0.17, size * random.between(1, 1.2), true)

  const wallTop = foot - size * 0.34
  const fill = lit(drawing, tone, x - size * 0.45, size * 0.9, 0.25)
  drawing.path(box(x - size * 0.45, wallTop, size * 0.9, size * 0.34 + 60), fill)
  drawing.path(battlements(x - size * 0.45, wallTop, size * 0.9, size * 0.04), fill)
  // gate is half the width of the opening and also the radius of its arch. The gate stands 0.06 of
  // the size to the right of the middle.
  const [gate, gateHeight] = [size * 0.075, size * 0.2]
  drawing.glow(x + size * 0.06, foot - gateHeight * 0.4, size * 0.28, tone.glint, 0.55)
  drawing.path(
    `M${x + size * 0.06 - gate} ${foot + 8}v${-gateHeight * 0.6}a${gate} ${gate} 0 0 1 ${gate * 2} 0v${gateHeight * 0.6}Z`,
    mix(tone.glint, tone.wall, 0.25),
  )

  tower(
    drawing,
    random,
    tone,
    x - size * 0.45,
    foot,
    size * 0.13,
    size * random.between(0.5, 0.62),
    random.chance(0.5),
  )
  tower(
    drawing,
    random,
    tone,
    x + size * 0.45,
    foot,
    size * 0.15,
    size * random.between(0.45, 0.75),
    random.chance(0.5),
  )
}

/**
 * beamTo steers the beam alone, while the shading of the walls follows the tone, so the two may
 * point to different sides. The lamp's glow comes last, in order to lie over the bars and the
 * dome.
 */
export function lighthouse(
  drawing: Drawing,
  tone: Tone,
  x: number,
  foot: number,
  height: number,
  beamTo: -1 | 1,
) {
  const [wide, narrow, top] = [height * 0.13, height * 0.08, foot - height]
  const lampY = top - height * 0.06
  // A wide faint beam with a narrower, stronger one on top, so the light is densest in the middle.
  for (const [spread, strength] of [
    [170, 0.28],
    [80, 0.4],
  ]) {
    const far = x + beamTo * 900
    const beam = drawing.linear(
      [x, 0],
      [far, 0],
      [
        [0, tone.glint, strength],
        [0.5, tone.glint, strength * 0.3],
        [1, tone.glint, 0],
      ],
    )
    // The 90 lifts the far end, which tilts the beam upwards: with a spread of 80 it ends between
    // 170 and 10 above the lamp.
    drawing.path(
      polygon([x, lampY - 5], [far, lampY - spread - 90], [far, lampY + spread - 90], [x, lampY + 5]),
      beam,
    )
  }
  // Half the tower's width at a share of its height, counted from the top. At a height of 200 it
  // goes from 16 to 26, so a band that starts at 0.48 is 20.8 wide on each side there.
  const sideAt = (part: number) => narrow + (wide - narrow) * part
  drawing.path(
    polygon([x - narrow, top], [x + narrow, top], [x + wide, foot + 30], [x - wide, foot + 30]),
    lit(drawing, { ...tone, wall: mix(tone.wall, '#f0ece0', 0.45) }, x - wide, wide * 2, 0.5),
  )
  for (const part of [0.14, 0.48, 0.82]) {
    const [from, to] = [top + height * part, top + height * (part + 0.17)]
    drawing.path(
      polygon(
        [x - sideAt(part), from],
        [x + sideAt(part), from],
        [x + sideAt(part + 0.17), to],
        [x - sideAt(part + 0.17), to],
      ),
      lit(drawing, { ...tone, wall: mix(tone.wall, '#a8382e', 0.5) }, x - wide, wide * 2),
    )
  }
  const lamp = narrow * 0.75
  drawing.path(box(x - narrow * 1.35, top - 3, narrow * 2.7, 7), tone.wall)
  drawing.path(box(x - lamp, top - height * 0.1, lamp * 2, height * 0.1), lighter(tone.glint, 0.5))
  drawing.stroke(
    `M${x - lamp} ${top}V${top - height * 0.1}M${x} ${top}V${top - height * 0.1}M${x + lamp} ${top}V${top - height * 0.1}`,
    tone.wall,
    2.4,
  )
  drawing.path(
    `M${x - lamp * 1.4} ${top - height * 0.1}Q${x} ${top - height * 0.2} ${x + lamp * 1.4} ${top - height * 0.1}Z`,
    tone.wall,
  )
  drawing.glow(x, lampY, height * 0.42, tone.glint, 0.95)
}

export function ship(drawing: Drawing, tone: Tone, x: number, waterline: number, size: number) {
  const ahead = tone.lightFrom
  // Measures in sizes from the middle of the waterline, forwards and upwards. Multiplying by ahead
  // mirrors the ship, so that its bow points towards the light.
  const at = (dx: number, dy: number): Point => [x + dx * size * ahead, waterline - dy * size]
  const sail = (mast: number, foot: number, top: number, half: number) => {
    const [a, b, c, d] = [
      at(mast - half, foot),
      at(mast + half, foot),
      at(mast + half * 0.78, top),
      at(mast - half * 0.78, top),
    ]
    // The control points are pushed forwards, never back, so both sides of the sail bend the same
    // way, as if wind came from behind. With a half of 0.135 and a size of 200 the push is 11.34.
    const belly = half * 0.42 * size * ahead
    const cloth = drawing.linear(
      [x - size * ahead, 0],
      [x + size * ahead, 0],
      [
        [0, mix(tone.wall, tone.light, 0.25)],
        [1, mix(tone.wall, tone.light, 0.85)],
      ],
    )
    drawing.path(
      `M${a.join(' ')}Q${(a[0] + b[0]) / 2 + belly} ${a[1] - size * 0.045} ${b.join(' ')}Q${b[0] + belly} ${(b[1] + c[1]) / 2} ${c.join(' ')}Q${(c[0] + d[0]) / 2 + belly * 0.5} ${c[1] - size * 0.02} ${d.join(' ')}Q${d[0] + belly} ${(a[1] + d[1]) / 2} ${a.join(' ')}Z`,
      cloth,
    )
  }
  for (const [mast, height] of [
    [-0.27, 0.74],
    [0.02, 0.92],
    [0.29, 0.7],
  ]) {
    drawing.stroke(
      `M${at(mast, 0.1).join(' ')}L${at(mast, height + 0.06).join(' ')}`,
      tone.wall,
      size * 0.014,
    )
    // Three sails to a mast, narrower towards the top and with gaps between them. On the mast of
    // 0.92 they cover 0.2 to 0.46, 0.49 to 0.72 and 0.74 to 0.87.
    sail(mast, 0.2, height * 0.5, 0.135)
    sail(mast, height * 0.53, height * 0.78, 0.11)
    sail(mast, height * 0.8, height * 0.95, 0.08)
  }
  drawing.stroke(
    `M${at(0.42, 0.17).join(' ')}L${at(0.66, 0.3).join(' ')}M${at(0.29, 0.7).join(' ')}L${at(0.66, 0.3).join(' ')}`,
    tone.wall,
    size * 0.01,
  )
  // The hull comes after the masts and covers their feet. It reaches 0.02 of the size below the
  // waterline.
  drawing.path(
    `M${at(-0.5, 0.24).join(' ')}L${at(-0.36, 0.22).join(' ')}L${at(-0.34, 0.15).join(' ')}Q${at(0.1, 0.11).join(' ')} ${at(0.5, 0.2).join(' ')}Q${at(0.42, 0.02).join(' ')} ${at(0.3, -0.02).join(' ')}L${at(-0.38, -0.02).join(' ')}Q${at(-0.48, 0.06).join(' ')} ${at(-0.5, 0.24).join(' ')}Z`,
    lit(drawing, tone, x - size * 0.5, size, 0.3),
  )
  // The first window sits higher than the others because the stern rises there.
  for (const dx of [-0.43, -0.2, -0.08, 0.04, 0.16])
    glowingWindow(drawing, tone, ...at(dx, dx < -0.4 ? 0.17 : 0.08), size * 0.022, size * 0.03)
}

interface Block {
  colour: string
  glint: string
  /** Share of the windows that are lit. */
  awake: number
  /** How much of a house is gone, from 0 to 1. */
  broken?: number
}

/** One row of high houses: faces, their shaded sides and their windows in a path each. */
export function skyline(
  drawing: Drawing,
  random: Random,
  foot: number,
  [low, high]: [number, number],
  { colour, glint, awake, broken = 0 }: Block,
) {
  // Collecting the path data of the whole row keeps it at three path elements, however many houses
  // and windows there are.
  let [walls, shades, windows] = ['', '', '']
  const pane = Math.max(2.4, high * 0.0085)
  const wall = (x: number, top: number, width: number) => {
    // Walls run down to the drawing's height instead of ending at the foot, so no lower edge shows
    // there.
    walls += box(x, top, width, drawing.height - top)
    shades += box(x + width * 0.74, top, width * 0.26, drawing.height - top)
  }
  // Begins left of the picture, so that the row doesn't start with a gap. The step is at the end
  // of the body, as it depends on the width drawn for this house.
  for (let x = -30; x < drawing.width + 10;) {
    const width = random.between(0.14, 0.27) * high
    // The power favours low houses: a draw of 0.5 becomes 0.38, which between 100 and 300 makes a
    // height of 176.
    const height = low + (high - low) * random.next() ** 1.4
    const top = foot - height
    if (random.chance(broken)) {
      const edge: Point[] = []
      let collapse = random.between(0, 0.2)
      // Walks along the top in eighths, which add up without rounding error. collapse is the share
      // of the height that is missing; it wanders from point to point for a ragged edge, and
      // holding it at 0 or more keeps the ruin from rising above the house's own top.
      for (let part = 0; part < 1; part += 0.125) {
        edge.push([x + width * part, top + collapse * height])
        if (random.chance(0.6)) collapse = Math.max(0, collapse + random.between(-0.1, 0.13))
        edge.push([x + width * (part + random.between(0.06, 0.125)), top + collapse * height])
      }
      walls += polygon(...edge, [x + width, drawing.height], [x, drawing.height])
      // Reuses the last points of the edge, so the shade follows the broken outline instead of
      // standing out above it.
      shades += polygon(...edge.slice(-3), [x + width, drawing.height], [x + width * 0.75, drawing.height])
    } else {
      wall(x, top, width)
      // One draw decides the whole crown: below 0.5 there is a storey set back, below 0.28 a
      // second one, below 0.15 a spire on both. From 0.5 to 0.65 the roof slants, and above that
      // it stays flat.
      const crown = random.next()
      if (crown < 0.5) {
        wall(x + width * 0.14, top - height * 0.09, width * 0.72)
        if (crown < 0.28) wall(x + width * 0.3, top - height * 0.17, width * 0.4)
        if (crown < 0.15)
          walls += polygon(
            [x + width * 0.3, top - height * 0.17],
            [x + width * 0.5, top - height * 0.38],
            [x + width * 0.7, top - height * 0.17],
          )
      } else if (crown < 0.65)
        walls += polygon([x, top + 1], [x + width, top - width * 0.45], [x + width, top + 1])
      if (random.chance(0.25)) walls += box(x + width * 0.48, top - height * 0.3, 2, height * 0.3)
    }
    const [stepX, stepY] = [pane * random.pick([1.9, 2.4, 3]), pane * random.pick([3, 3.6, 4.4])]
    // This house's own chance that a window is lit. With an awake of 0.5 it lies between 0 and 0.9
    // and averages 0.45, close to the share asked for. A late row uses 0.85 instead.
    const tired = random.next() * awake * 1.8
    // A larger broken starts the windows lower in the whole row, since the upper parts may have
    // collapsed.
    for (let y = top + pane * 4 + broken * height * 0.42; y < foot + 110; y += stepY) {
      const isLate = random.chance(0.12)
      // Ends at 0.72 of the width because the shaded side begins at 0.74 and has no windows.
      for (let wx = x + pane * 2; wx < x + width * 0.72 - pane; wx += stepX) {
        if (random.next() < (isLate ? 0.85 : tired)) {
          windows += `M${wx.toFixed(1)} ${y.toFixed(1)}h${pane.toFixed(1)}v${(pane * 1.6).toFixed(1)}h${(-pane).toFixed(1)}Z`
        }
      }
    }
    x += width + random.between(-6, high * 0.03)
  }
  const top = foot - high
  // The row shares one gradient, so a low house begins further down in it and shows more of the
  // glint than a high one.
  const face = drawing.vertical(top, foot + 80, [
    [0, colour],
    [1, mix(colour, glint, 0.2)],
  ])
  // The half-transparent shades must lie over the walls, and the windows over both.
  drawing.path(walls, face)
  drawing.path(shades, darker(colour, 0.45), 'opacity="0.4"')
  drawing.path(windows, lighter(glint, 0.2), 'opacity="0.8"')
}

export function neonSigns(
  drawing: Drawing,
  random: Random,
  colours: string[],
  [top, foot]: [number, number],
) {
  for (let sign = 0; sign < 9; sign++) {
    const colour = random.pick(colours)
    const [x, y] = [random.between(20, drawing.width - 40), random.between(top, foot)]
    // About seven signs in ten are upright, the rest lie flat.
    const [width, height] = random.chance(0.7)
      ? [random.between(9, 17), random.between(60, 150)]
      : [random.between(50, 100), random.between(12, 20)]
    drawing.glow(x + width / 2, y + height / 2, Math.max(width, height) * 1.05, colour, 0.5)
    drawing.add(
      `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="3" fill="${darker(colour, 0.65)}" stroke="${lighter(colour, 0.45)}" stroke-width="2.2"/>`,
    )
    const upright = height > width
    // Marks that pass for writing run along the longer side, from 9 units in to 10 before the end.
    // On a sign 60 long they begin between 9 and 50.
    for (let mark = 9; mark < Math.max(width, height) - 10; mark += random.between(9, 16)) {
      const [mx, my] = upright ? [x + width * 0.28, y + mark] : [x + mark, y + height * 0.3]
      drawing.add(
        `<rect x="${mx}" y="${my}" width="${upright ? width * 0.44 : 5}" height="${upright ? 5 : height * 0.4}" fill="${lighter(colour, 0.6)}"/>`,
      )
    }
  }
}

/**
 * The chimney is drawn before the wall and the roof, which lie over its lower part. Returned is
 * the middle of the chimney at the height of the ridge, in the form smoke takes as its starting
 * point.
 */
export function house(
  drawing: Drawing,
  random: Random,
  tone: Tone,
  x: number,
  foot: number,
  size: number,
  snow?: string,
) {
  const [half, wallTop] = [size * 0.42, foot - size * 0.42]
  const ridge = wallTop - size * random.between(0.38, 0.5)
  const fill = lit(drawing, tone, x - half, half * 2, 0.25)
  const chimney = x + half * 0.45
  drawing.path(box(chimney, ridge + size * 0.02, size * 0.11, size * 0.3), fill)
  drawing.path(
    polygon(
      [x - half, wallTop],
      [x, ridge + size * 0.08],
      [x + half, wallTop],
      [x + half, foot + 20],
      [x - half, foot + 20],
    ),
    fill,
  )
  // With snow the roof takes its colour outright, and the chimney gets a cap of it below.
  const roof = snow ?? mix(tone.wall, tone.light, 0.2)
  const eaves = size * 0.09
  drawing.path(
    polygon(
      [x - half - eaves, wallTop + eaves * 0.8],
      [x, ridge],
      [x + half + eaves, wallTop + eaves * 0.8],
      [x + half + eaves * 0.4, wallTop + eaves],
      [x, ridge + size * 0.11],
      [x - half - eaves * 0.4, wallTop + eaves],
    ),
    lit(drawing, { ...tone, wall: roof }, x - half, half * 2, 0.3),
  )
  if (snow) drawing.path(box(chimney - size * 0.02, ridge, size * 0.15, size * 0.04), snow)
  const pane = size * 0.13
  for (const dx of [-0.45, 0.45]) {
    const [wx, wy] = [x + half * dx - pane / 2, wallTop + size * 0.12]
    drawing.glow(wx + pane / 2, wy + pane / 2, size * 0.32, tone.glint, 0.6)
    drawing.path(box(wx, wy, pane, pane * 1.15), lighter(tone.glint, 0.3))
    drawing.stroke(
      `M${wx + pane / 2} ${wy}v${pane * 1.15}M${wx} ${wy + pane * 0.55}h${pane}`,
      tone.wall,
      size * 0.014,
    )
  }
  drawing.path(box(x - size * 0.05, foot - size * 0.2, size * 0.1, size * 0.22), darker(tone.wall, 0.5))
  return { chimney: [chimney + size * 0.055, ridge] as Point }
}

export function smoke(drawing: Drawing, random: Random, [x, y]: Point, size: number, colour: string) {
  const points: Point[] = []
  // The scatter grows with part, so the smoke starts exactly at the given point and strays more
  // the higher it is. At the top it has drifted half a size to the right, give or take 0.24.
  for (let part = 0; part <= 1; part += 0.2)
    points.push([
      x + part * size * 0.5 + random.between(-0.12, 0.12) * size * part * 2,
      y - part * size * 1.4,
    ])
  // The stops count from the top, where the smoke has faded to nothing.
  const fill = drawing.vertical(y - size * 1.4, y, [
    [0, colour, 0],
    [0.6, colour, 0.35],
    [1, colour, 0.55],
  ])
  // A faint broad stroke under a narrow stronger one gives the smoke soft sides.
  for (const [width, opacity] of [
    [size * 0.16, 0.5],
    [size * 0.08, 0.8],
  ])
    drawing.stroke(smooth(points, { closed: false }), fill, width, `opacity="${opacity}"`)
}

/** A tall, leaning house with one window awake. */
export function hauntedHouse(
  drawing: Drawing,
  random: Random,
  tone: Tone,
  x: number,
  foot: number,
  size: number,
) {
  // dx, width, height, roof and lean are shares of the size. The foot stays where it is while the
  // top shifts by the lean, and the ridge by one and a half times as much, so the roof seems to
  // tip further than its wall.
  const part = (dx: number, width: number, height: number, roof: number, lean: number) => {
    const [left, right, top] = [
      x + (dx - width / 2) * size,
      x + (dx + width / 2) * size,
      foot - height * size,
    ]
    const shift = lean * size
    drawing.path(
      polygon([left, foot + 30], [right, foot + 30], [right + shift, top], [left + shift, top]),
      lit(drawing, tone, left, right - left, 0.22),
    )
    const over = size * 0.045
    drawing.path(
      `M${left + shift - over} ${top + over * 0.7}Q${(left + right) / 2 + shift - width * size * 0.12} ${top - roof * size * 0.45} ${(left + right) / 2 + shift * 1.5} ${top - roof * size}Q${(left + right) / 2 + shift + width * size * 0.12} ${top - roof * size * 0.45} ${right + shift + over} ${top + over * 0.7}Z`,
      lit(drawing, { ...tone, wall: darker(tone.wall, 0.25) }, left, right - left, 0.35),
    )
  }
  // From right to left, each part over the one before, which leaves the tall tower in front.
  part(0.26, 0.34, 0.42, 0.3, 0.015)
  part(-0.02, 0.36, 0.66, 0.36, -0.012)
  part(-0.3, 0.2, 0.86, 0.46, -0.03)
  // Each entry has a place and whether the window is lit. The one in the tower is lit, the one at
  // 0.34 with a chance of 0.4, and the others are dark.
  const panes: [number, number, number][] = [
    [-0.32, 0.7, 1],
    [-0.1, 0.5, 0],
    [0.06, 0.5, 0],
    [0.2, 0.25, 0],
    [0.34, 0.25, random.chance(0.4) ? 1 : 0],
    [-0.1, 0.24, 0],
  ]
  for (const [dx, dy, awake] of panes) {
    const [wx, wy, width, height] = [x + dx * size, foot - dy * size, size * 0.055, size * 0.11]
    if (awake) glowingWindow(drawing, tone, wx, wy, width, height)
    else
      drawing.path(
        `M${wx - width / 2} ${wy + height / 2}v${-height * 0.6}a${width / 2} ${width / 2} 0 0 1 ${width} 0v${height * 0.6}Z`,
        darker(tone.wall, 0.6),
      )
  }
  drawing.path(box(x + size * 0.02, foot - size * 0.15, size * 0.09, size * 0.18), darker(tone.wall, 0.7))
}

export function spaceport(drawing: Drawing, random: Random, tone: Tone, foot: number, size: number) {
  // The order matters: the dome at 0.7 comes last and lies over the one at 0.86 where they meet.
  const domes = [0.12, 0.86, 0.7]
  for (const part of domes) {
    const [x, radius] = [drawing.width * part, size * random.between(0.16, 0.3)]
    // The bright centre is moved 0.4 of the radius towards the light, so that the far side falls
    // into the wall's own colour.
    const shell = drawing.radial(x + tone.lightFrom * radius * 0.4, foot - radius * 0.7, radius * 1.6, [
      [0, mix(tone.wall, tone.light, 0.75)],
      [0.5, mix(tone.wall, tone.light, 0.2)],
      [1, tone.wall],
    ])
    drawing.path(
      `M${x - radius} ${foot + 30}V${foot}a${radius} ${radius * 0.92} 0 0 1 ${radius * 2} 0V${foot + 30}Z`,
      shell,
    )
    // Eight lamps from -0.7 to 0.7 of the radius. The limit of 0.8 leaves room for the rounding
    // error that repeated steps of 0.2 build up.
    for (let light = -0.7; light < 0.8; light += 0.2)
      drawing.circle(x + radius * light, foot - 6, 2.4, tone.glint)
    drawing.stroke(
      `M${x - radius * 0.5} ${foot}Q${x - radius * 0.4} ${foot - radius * 0.75} ${x} ${foot - radius * 0.92}M${x + radius * 0.5} ${foot}Q${x + radius * 0.4} ${foot - radius * 0.75} ${x} ${foot - radius * 0.92}`,
      tone.wall,
      1.6,
      'opacity="0.5"',
    )
  }
  for (const part of [0.27, 0.79]) {
    const [x, height] = [drawing.width * part, size * random.between(0.7, 1.25)]
    const width = size * 0.045
    drawing.path(
      polygon(
        [x - width * 0.5, foot - height],
        [x + width * 0.5, foot - height],
        [x + width, foot + 30],
        [x - width, foot + 30],
      ),
      lit(drawing, tone, x - width, width * 2, 0.6),
    )
    drawing.ellipse(x, foot - height * 0.86, width * 3, width * 0.9, mix(tone.wall, tone.light, 0.3))
    // Slightly higher and smaller than the disc before it, so a dark rim remains around the light.
    drawing.ellipse(x, foot - height * 0.87, width * 2.7, width * 0.5, tone.glint, 'opacity="0.85"')
    drawing.glow(x, foot - height * 0.86, width * 7, tone.glint, 0.45)
    drawing.stroke(`M${x} ${foot - height}v${-height * 0.16}`, tone.wall, 2)
    drawing.circle(x, foot - height * 1.16, 3, '#ff6a5a')
  }
  // Comes last and stands between the two masts, in front of the domes.
  rocket(drawing, tone, drawing.width * random.between(0.42, 0.56), foot, size * 0.85)
}

function rocket(drawing: Drawing, tone: Tone, x: number, foot: number, height: number) {
  const half = height * 0.1
  const top = foot - height
  const hull = lit(drawing, { ...tone, wall: mix(tone.wall, tone.light, 0.45) }, x - half, half * 2, 0.75)
  drawing.glow(x, foot, height * 0.6, tone.glint, 0.6)
  // One fin, mirrored by the sign. The fin on the side of the light is paler.
  for (const side of [-1, 1]) {
    drawing.path(
      `M${x + side * half * 0.7} ${foot - height * 0.34}Q${x + side * half * 2} ${foot - height * 0.2} ${x + side * half * 2.1} ${foot + 4}L${x + side * half * 0.6} ${foot - height * 0.08}Z`,
      mix(tone.wall, tone.light, side === tone.lightFrom ? 0.35 : 0.1),
    )
  }
  // Drawn over the inner edges of the fins, so that they seem to grow out of the hull.
  drawing.path(
    `M${x} ${top}C${x + half * 1.5} ${top + height * 0.28} ${x + half * 1.25} ${foot - height * 0.3} ${x + half * 0.7} ${foot - height * 0.05}H${x - half * 0.7}C${x - half * 1.25} ${foot - height * 0.3} ${x - half * 1.5} ${top + height * 0.28} ${x} ${top}Z`,
    hull,
  )
  drawing.circle(x, top + height * 0.34, half * 0.42, mix(tone.wall, tone.glint, 0.35))
  drawing.circle(x, top + height * 0.34, half * 0.28, lighter(tone.glint, 0.4))
  drawing.stroke(
    `M${x - half * 1.05} ${foot - height * 0.42}q${half} ${half * 0.3} ${half * 2.1} 0`,
    tone.wall,
    2,
    'opacity="0.6"',
  )
}

/** Somebody on the way, seen from behind: what makes a place a story. */
export function traveller(
  drawing: Drawing,
  random: Random,
  tone: Tone,
  x: number,
  foot: number,
  size: number,
) {
  // Mirrors the whole figure, so every position has to go through at or xy. A plain x offset would
  // stay on its side while the rest flips.
  const hand = random.chance(0.5) ? 1 : -1
  const at = (dx: number, dy: number): Point => [x + dx * size * hand, foot - dy * size]
  const xy = (dx: number, dy: number) =>
    at(dx, dy)
      .map((value) => value.toFixed(1))
      .join(' ')
  const cloth = darker(tone.wall, 0.45)
  // The middle of the lantern, whose pane is drawn between 0.55 and 0.69. The glow comes before
  // the figure and so shines from behind it.
  const lamp = at(0.47, 0.62)
  drawing.glow(...lamp, size * 1.7, tone.glint, 0.62)

  // The staff bends at the top and ends at 0.47, 0.98, exactly where the cord of the lantern
  // begins.
  drawing.stroke(
    `M${xy(0.3, -0.02)}L${xy(0.33, 1.06)}Q${xy(0.35, 1.14)} ${xy(0.43, 1.1)}Q${xy(0.47, 1.06)} ${xy(0.47, 0.98)}`,
    cloth,
    size * 0.032,
  )
  drawing.stroke(`M${xy(0.47, 0.98)}L${xy(0.47, 0.7)}`, cloth, size * 0.012)
  drawing.path(
    `M${xy(0.43, 0.69)}L${xy(0.51, 0.69)}L${xy(0.53, 0.55)}L${xy(0.41, 0.55)}Z`,
    lighter(tone.glint, 0.55),
  )
  drawing.stroke(
    `M${xy(0.42, 0.7)}L${xy(0.52, 0.7)}M${xy(0.4, 0.545)}L${xy(0.54, 0.545)}`,
    cloth,
    size * 0.022,
  )

  drawing.stroke(`M${xy(-0.07, 0.12)}L${xy(-0.08, 0)}M${xy(0.09, 0.12)}L${xy(0.11, 0)}`, cloth, size * 0.07)
  const sleeve = `M${xy(0.1, 0.74)}Q${xy(0.24, 0.7)} ${xy(0.33, 0.6)}L${xy(0.31, 0.53)}Q${xy(0.2, 0.52)} ${xy(0.1, 0.5)}Z`
  // The outline goes from the tip of the hood down the side of the lantern, along the ragged hem
  // and up the other side. Each piece starts where the last one ended, so their order can't
  // change.
  const cloak = [
    `M${xy(0.03, 1.02)}C${xy(0.1, 1)} ${xy(0.13, 0.9)} ${xy(0.12, 0.83)}`,
    `C${xy(0.2, 0.8)} ${xy(0.21, 0.66)} ${xy(0.2, 0.52)}C${xy(0.2, 0.36)} ${xy(0.25, 0.2)} ${xy(0.27, 0.1)}`,
    `L${xy(0.19, 0.13)}L${xy(0.14, 0.07)}L${xy(0.06, 0.11)}L${xy(-0.02, 0.06)}L${xy(-0.1, 0.11)}L${xy(-0.2, 0.07)}L${xy(-0.35, 0.13)}`,
    `C${xy(-0.27, 0.28)} ${xy(-0.2, 0.42)} ${xy(-0.19, 0.56)}C${xy(-0.19, 0.7)} ${xy(-0.19, 0.8)} ${xy(-0.11, 0.83)}`,
    `C${xy(-0.13, 0.9)} ${xy(-0.09, 1)} ${xy(0.03, 1.02)}Z`,
  ].join('')
  // Both ends go through at, so the bright end stays on the side of the lantern when the figure is
  // mirrored.
  const fill = drawing.linear(at(-0.3, 0), at(0.3, 0), [
    [0, cloth],
    [0.55, mix(cloth, tone.glint, 0.06)],
    [1, mix(cloth, tone.glint, 0.4)],
  ])
  // Arm and cloak are one path, which lets the fill run across them without a seam.
  drawing.path(sleeve + cloak, fill)
  drawing.stroke(
    `M${xy(-0.1, 0.82)}Q${xy(0.02, 0.76)} ${xy(0.12, 0.83)}M${xy(-0.03, 0.7)}Q${xy(-0.04, 0.4)} ${xy(-0.1, 0.14)}M${xy(0.06, 0.7)}Q${xy(0.08, 0.4)} ${xy(0.13, 0.12)}`,
    darker(cloth, 0.5),
    size * 0.014,
    'opacity="0.7"',
  )
}

export function camp(drawing: Drawing, random: Random, tone: Tone, x: number, foot: number, size: number) {
  // Mirrors the tent and the place of the fire together, so the lit front of the tent keeps facing
  // the flames.
  const side = random.chance(0.5) ? 1 : -1
  const at = (dx: number, dy: number): Point => [x + dx * size * side, foot - dy * size]
  const fire = at(0.72, 0.06)
  drawing.glow(...fire, size * 2.3, tone.glint, 0.75)
  const canvas = mix(darker(tone.wall, 0.3), tone.glint, 0.16)
  // First the side turned away from the fire, then the front warmed by its glint, then the dark
  // opening on top of that front.
  drawing.path(polygon(at(-0.75, 0), at(-0.28, 0.72), at(0.3, 0.66), at(0.42, 0)), darker(canvas, 0.45))
  drawing.path(polygon(at(-0.2, 0), at(0.3, 0.66), at(0.42, 0)), mix(canvas, tone.glint, 0.42))
  drawing.path(polygon(at(0.06, 0), at(0.29, 0.56), at(0.3, 0)), darker(canvas, 0.7))
  drawing.stroke(
    `M${at(0.26, 0.74).join(' ')}L${at(0.3, 0.64).join(' ')}M${at(0.34, 0.74).join(' ')}L${at(0.3, 0.64).join(' ')}`,
    darker(canvas, 0.5),
    size * 0.02,
  )
  const flame = (width: number, height: number, colour: string) => {
    // The side here cancels the one inside at, so left lies to the left in both cases: x + (0.72 *
    // side - width) * size. The curve below depends on it, since its offsets are not mirrored.
    const [left, right] = [at(0.72 - width * side, 0.02), at(0.72 + width * side, 0.02)]
    const tip = at(0.74, height)
    drawing.path(
      `M${left.join(' ')}Q${left[0] - size * 0.02} ${left[1] - height * size * 0.5} ${tip.join(' ')}Q${right[0] + size * 0.03} ${right[1] - height * size * 0.45} ${right.join(' ')}Z`,
      colour,
    )
  }
  // A small pale flame over a large orange one makes the hot core.
  flame(0.09, 0.34, mix(tone.glint, '#ff5a1e', 0.45))
  flame(0.055, 0.22, lighter(tone.glint, 0.3))
  // The crossed logs come after the flames and cover their lower edge.
  drawing.stroke(
    `M${at(0.6, -0.01).join(' ')}L${at(0.86, 0.06).join(' ')}M${at(0.6, 0.06).join(' ')}L${at(0.86, -0.01).join(' ')}`,
    darker(canvas, 0.6),
    size * 0.045,
  )
  for (let spark = 0; spark < 9; spark++) {
    const [sparkX, sparkY] = at(0.72 + random.between(-0.2, 0.2), random.between(0.35, 1.2))
    drawing.circle(sparkX, sparkY, random.between(0.8, 2), tone.glint, 'opacity="0.8"')
  }
}

/** Stones that somebody set up long ago, and that still have a light in them. */
export function standingStones(
  drawing: Drawing,
  random: Random,
  tone: Tone,
  x: number,
  foot: number,
  size: number,
) {
  // Each pair is a stone's place and its height in sizes, with the highest near the middle.
  for (const [dx, height] of [
    [-0.85, 0.72],
    [-0.38, 1.08],
    [0.12, 1.22],
    [0.6, 0.95],
    [0.98, 0.6],
  ]) {
    // width is half the breadth of the stone: at a size of 100 a draw of 0.15 makes it 30 broad.
    // lean moves only the upper corners, so the foot stays in place.
    const [width, lean] = [size * random.between(0.12, 0.17), random.between(-0.08, 0.08) * size]
    const [left, right, top] = [x + dx * size - width, x + dx * size + width, foot - height * size]
    const stone = lit(drawing, { ...tone, wall: darker(tone.wall, 0.12) }, left, width * 2, 0.4)
    drawing.path(
      polygon(
        [left, foot + 12],
        [left + width * 0.2 + lean, top + width * 0.5],
        [left + width * 0.9 + lean, top],
        [right - width * 0.2 + lean, top + width * 0.3],
        [right, foot + 12],
      ),
      stone,
    )
    // The rune sits 0.42 of the height below the top, where a leaning stone has shifted by roughly
    // 0.6 of its lean, so it stays in the middle of the face.
    const [runeX, runeY] = [x + dx * size + lean * 0.6, top + height * size * 0.42]
    drawing.glow(runeX, runeY, size * 0.3, tone.glint, 0.5)
    // The runes are drawn around 0 0, nine units up and down, and moved into place by the
    // transform. They don't grow with the size of the stones.
    const rune = random.pick([
      'M0 -9V9M0 -5L6 -9M0 1L6 -3',
      'M-5 -9L5 0L-5 9',
      'M0 -9L-5 0L0 9L5 0Z',
      'M-4 9V-9L4 -2L-4 4',
      'M0 9V-9M-5 -4L0 -9L5 -4',
    ])
    drawing.stroke(
      rune,
      lighter(tone.glint, 0.4),
      2.2,
      `transform="translate(${runeX.toFixed(1)} ${runeY.toFixed(1)})"`,
    )
  }
}
