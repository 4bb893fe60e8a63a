/*
 * Paints the large single landmarks of a landscape into a Drawing, each built from paths, strokes,
 * circles and soft glows. Heights are subtracted from the foot because y grows downwards, and most
 * measures are fractions of `size`, with a few fixed ones for small details. Shapes are laid down
 * back to front, so the order of calls decides what hides what. Chance comes from the Random
 * passed in and is drawn in code order, so adding, dropping or moving one draw shifts what the
 * later ones receive. Most painters share one signature and can stand in for each other, while the
 * two that depend on the whole picture's width take their own parameters.
 */
import type { Random } from '../../random'
import { darker, lighter, mix } from '../colour'
import { box, polygon } from '../drawing'
import type { Drawing, Point } from '../drawing'
import { lit } from './landmarks'
import type { Tone } from './landmarks'

/** Something that stands on a hill, `size` high or wide, whichever is more. */
export type Monument = (
  drawing: Drawing,
  random: Random,
  tone: Tone,
  x: number,
  foot: number,
  size: number,
) => void

/**
 * The glow goes down first so that the pane stays sharp on top of it. Its reach follows the longer
 * side: a pane of 10 by 13 asks for 13 * 2.4 = 31.2.
 */
const pane = (drawing: Drawing, { glint }: Tone, x: number, y: number, width: number, height: number) => {
  drawing.glow(x + width / 2, y + height / 2, Math.max(width, height) * 2.4, glint, 0.45)
  drawing.path(box(x, y, width, height), lighter(glint, 0.3))
}

export const pagoda: Monument = (drawing, random, tone, x, foot, size) => {
  const floors = 5
  // Dividing by one more than the number of floors keeps a sixth share of the height for the last
  // roof and the mast.
  const step = size / (floors + 1)
  for (let floor = 0; floor < floors; floor++) {
    // Half widths shrink from 0.2 of the size at the ground to 0.092 on the fifth floor. A ninth
    // floor would come out negative (0.2 - 8 * 0.027), so the taper has to change if many floors
    // are added.
    const half = size * (0.2 - floor * 0.027)
    const [top, base] = [foot - (floor + 1) * step, foot - floor * step]
    // The extra 12 carries each wall down over the roof below, which is already painted because
    // floors go from the ground up. On the lowest floor it sinks the wall into the hill.
    drawing.path(box(x - half, top, half * 2, step + 12), lit(drawing, tone, x - half, half * 2, 0.3))
    for (const side of [-0.5, 0, 0.5]) {
      if (random.chance(0.7))
        pane(drawing, tone, x + side * half * 1.2 - half * 0.14, base - step * 0.52, half * 0.28, step * 0.36)
    }
    // The eaves reach 1.75 times as far as the wall and turn up at the ends: the tips sit at top -
    // 4, while the lower edge, pulled towards top + 16, sags to top + 6 in the middle.
    const [eave, rise] = [half * 1.75, step * 0.42]
    drawing.path(
      `M${x - eave} ${top - 4}Q${x - half} ${top + 2} ${x - half * 0.7} ${top - rise}H${x + half * 0.7}Q${x + half} ${top + 2} ${x + eave} ${top - 4}Q${x} ${top + 16} ${x - eave} ${top - 4}Z`,
      lit(drawing, { ...tone, wall: mix(tone.wall, '#8a2f2a', 0.35) }, x - eave, eave * 2, 0.55),
    )
  }
  // The mast starts 0.3 of a step above the last wall, under the ridge at 0.42, so the two join
  // without a gap. It ends at 6.2 steps, slightly above `size`.
  drawing.stroke(`M${x} ${foot - floors * step - step * 0.3}v${-step * 0.9}`, tone.wall, 4)
  for (let ring = 0; ring < 4; ring++)
    drawing.ellipse(
      x,
      foot - floors * step - step * (0.5 + ring * 0.16),
      9 - ring * 1.6,
      3,
      mix(tone.wall, tone.glint, 0.5),
    )
}

export const temple: Monument = (drawing, random, tone, x, foot, size) => {
  const [half, height] = [size * 0.55, size * 0.56]
  const marble = { ...tone, wall: mix(tone.wall, '#efe6d2', 0.3) }
  const fill = lit(drawing, marble, x - half, half * 2, 0.55)
  // Each slab rises 9 and is 11 narrower on either side than the one before, but all are 30 deep,
  // so they overlap. The top one begins at foot - 18, where the columns end.
  for (let step = 0; step < 3; step++)
    drawing.path(box(x - half - 30 + step * 11, foot - step * 9, half * 2 + 60 - step * 22, 30), fill)
  // The dark inner room and its glow must come before the columns, which then stand out against
  // the light.
  drawing.path(box(x - half * 0.86, foot - height, half * 1.72, height - 20), darker(tone.wall, 0.5))
  drawing.glow(x, foot - height * 0.35, size * 0.4, tone.glint, 0.8)
  const columns = 6
  // The chance is asked only when column 4 comes up, so a temple spends one draw here whether or
  // not that column is left out.
  for (let column = 0; column < columns; column++) {
    // One has fallen since.
    if (column === 4 && random.chance(0.5)) continue
    // Dividing by `columns - 1` puts the first and last column at 0.92 of the half width on either
    // side, so there must be at least two. With six, the spacing is 0.368 of the half width.
    const [cx, thick] = [x - half * 0.92 + (half * 1.84 * column) / (columns - 1), size * 0.034]
    drawing.path(
      polygon(
        [cx - thick * 0.8, foot - height],
        [cx + thick * 0.8, foot - height],
        [cx + thick, foot - 18],
        [cx - thick, foot - 18],
      ),
      lit(drawing, marble, cx - thick, thick * 2, 0.75),
    )
  }
  drawing.path(box(x - half - 8, foot - height - 18, half * 2 + 16, 22), fill)
  drawing.path(
    polygon(
      [x - half - 14, foot - height - 16],
      [x, foot - height - size * 0.2],
      [x + half + 14, foot - height - 16],
    ),
    fill,
  )
}

export const crypt: Monument = (drawing, random, tone, x, foot, size) => {
  const half = size * 0.3
  const fill = lit(drawing, tone, x - half, half * 2, 0.35)
  const top = foot - size * 0.52
  drawing.path(box(x - half, top, half * 2, size * 0.6), fill)
  drawing.path(polygon([x - half - 12, top], [x, top - size * 0.22], [x + half + 12, top]), fill)
  // The cross starts at 0.2 of the size above the wall, just inside the gable's peak at 0.22, so
  // it is rooted in the roof.
  drawing.stroke(`M${x} ${top - size * 0.2}v${-size * 0.16}M${x - 14} ${top - size * 0.29}h28`, tone.wall, 6)
  const door = half * 0.42
  drawing.glow(x, foot - size * 0.2, size * 0.5, tone.glint, 0.75)
  drawing.path(
    `M${x - door} ${foot + 10}v${-size * 0.26}a${door} ${door} 0 0 1 ${door * 2} 0v${size * 0.26}Z`,
    mix(tone.glint, tone.wall, 0.15),
  )
  // The bars stand at 0.4 of the door's half width and rise 0.34 of the size. The arch is about
  // 0.375 high at that point, so they end inside the opening.
  drawing.stroke(
    `M${x - door * 0.4} ${foot + 8}v${-size * 0.34}M${x + door * 0.4} ${foot + 8}v${-size * 0.34}`,
    tone.wall,
    4,
  )
  for (let grave = 0; grave < 11; grave++) {
    // A side is chosen first, then a distance of 0.42 to 1.15 of the size. The walls end at 0.3,
    // so no grave's centre falls on the building.
    const gx = x + (random.chance(0.5) ? 1 : -1) * random.between(half * 1.4, size * 1.15)
    const [width, height, lean] = [random.between(13, 22), random.between(30, 56), random.between(-9, 9)]
    // Graves further out stand lower, following a hill that falls away: one at a distance of 100
    // sits at foot + 24.
    const gy = foot + Math.abs(gx - x) * 0.16 + 8
    const stone = darker(tone.wall, random.between(0.05, 0.3))
    if (random.chance(0.3)) {
      // The crossbar is centred at 0.6 of the lean and 0.76 of the height, close to where the
      // tilted post passes, so it stays on the post whichever way the cross leans.
      drawing.stroke(
        `M${gx} ${gy}l${lean} ${-height * 1.15}M${gx + lean * 0.6 - width * 0.7} ${gy - height * 0.76}h${width * 1.4}`,
        stone,
        7,
      )
    } else {
      drawing.path(
        `M${gx - width} ${gy + 8}l${lean} ${-height}a${width} ${width} 0 0 1 ${width * 2} 0l${-lean} ${height}Z`,
        stone,
      )
    }
  }
}

/** A ring with another sky inside. */
export const portal: Monument = (drawing, random, tone, x, foot, size) => {
  // The disc ends 0.02 of the size above the foot, but the stones around it reach 1.2 radii, or
  // 0.48 of the size, so the lowest are set slightly into the ground.
  const [radius, y] = [size * 0.4, foot - size * 0.42]
  // Each set runs from light to dark. The first colour serves the bright middle, road and sparks,
  // the second the glow and the tint on the stones, and the third the rim, spires and ground.
  const other = random.pick([
    ['#ffe9a8', '#ff9a5c', '#b8447a'],
    ['#d8fff0', '#4fc9b0', '#1d4f7a'],
    ['#fff0ff', '#c58cff', '#4a2a8c'],
  ])
  drawing.glow(x, y, size * 1.15, other[1], 0.8)
  drawing.circle(
    x,
    y,
    radius,
    drawing.radial(x, y + radius * 0.3, radius * 1.2, [
      [0, other[0]],
      [0.45, other[1]],
      [1, other[2]],
    ]),
  )
  // The clip is the same circle as the disc. Without it the ground, 1.3 radii wide to each side,
  // and the road's lower corners would spill out of the ring.
  const inside = drawing.clip(
    `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${radius * 2} 0a${radius} ${radius} 0 1 0 ${-radius * 2} 0Z`,
  )
  drawing.group(inside, () => {
    for (let ring = 0; ring < 5; ring++)
      drawing.circle(
        x,
        y + radius * 0.3,
        radius * (0.2 + ring * 0.2),
        'none',
        `stroke="${other[0]}" stroke-width="3" opacity="${0.5 - ring * 0.08}"`,
      )
    for (let spire = 0; spire < 9; spire++) {
      // Nine spires are spread evenly about the centre, and the random height is scaled down by
      // 0.12 for each place away from the middle one, to 0.52 at both ends.
      const [sx, tall] = [
        x + (spire - 4) * radius * 0.2,
        radius * random.between(0.35, 1.05) * (1 - Math.abs(spire - 4) * 0.12),
      ]
      const [half, base] = [radius * random.between(0.04, 0.08), y + radius * 0.75]
      drawing.path(
        polygon(
          [sx - half, base],
          [sx - half, base - tall],
          [sx, base - tall - half * 4],
          [sx + half, base - tall],
          [sx + half, base],
        ),
        other[2],
        'opacity="0.85"',
      )
      drawing.circle(sx, base - tall + half * 2, 2.6, other[0])
    }
    // Painted after the spires to bury their feet: its top is at 0.6 of the radius below the
    // centre and their bases are at 0.75.
    drawing.ellipse(x, y + radius * 1.1, radius * 1.3, radius * 0.5, other[2])
    drawing.path(
      polygon(
        [x - 8, y + radius * 0.66],
        [x + 8, y + radius * 0.66],
        [x + radius * 0.34, y + radius],
        [x - radius * 0.34, y + radius],
      ),
      other[0],
      'opacity="0.75"',
    )
  })
  for (let stone = 0; stone < 18; stone++) {
    // Eighteen stones are about 0.349 radians apart and each spans 0.28 at its outer edge, which
    // leaves narrow joints. They start at 0.98 of the radius, so they lap over the edge of the
    // disc.
    const angle = (stone / 18) * Math.PI * 2
    const at = (distance: number, turn: number): Point => [
      x + Math.cos(angle + turn) * distance,
      y + Math.sin(angle + turn) * distance,
    ]
    drawing.path(
      polygon(
        at(radius * 0.98, -0.15),
        at(radius * 1.2, -0.14),
        at(radius * 1.2, 0.14),
        at(radius * 0.98, 0.15),
      ),
      mix(tone.wall, other[1], 0.12 + 0.2 * random.next()),
    )
  }
  for (let spark = 0; spark < 26; spark++) {
    const [angle, far] = [random.between(0, 7), random.between(1.15, 1.9) * radius]
    drawing.circle(
      x + Math.cos(angle) * far,
      y + Math.sin(angle) * far,
      random.between(1, 3.4),
      other[0],
      'opacity="0.85"',
    )
  }
}

/** An old machine, sitting where it stopped, with a light still on. */
export const giant: Monument = (drawing, random, tone, x, foot, size) => {
  const side = tone.lightFrom
  const metal = { ...tone, wall: mix(tone.wall, '#7f8f8f', 0.25) }
  // `dx` is the middle of the part and `dy` its top edge, both as fractions of the size, measured
  // from the centre and up from the foot. The markup is written by hand here to get rounded
  // corners.
  const part = (dx: number, dy: number, width: number, height: number, round: number) => {
    const [left, top] = [x + (dx - width / 2) * size, foot - dy * size]
    const fill = lit(drawing, metal, left, width * size, 0.5)
    drawing.add(
      `<rect x="${left}" y="${top}" width="${width * size}" height="${height * size}" rx="${round * size}" fill="${fill}"/>`,
    )
  }
  // The order matters, since later parts cover earlier ones. The first two begin at 0.2 and are
  // 0.3 high, so they run 0.1 of the size below the foot and look sunk in. Offsets multiplied by
  // `side` are mirrored with the light.
  part(-0.34 * side, 0.2, 0.46, 0.3, 0.07)
  part(0.3 * side, 0.2, 0.5, 0.3, 0.07)
  part(-0.3, 0.56, 0.13, 0.5, 0.06)
  part(0.3, 0.56, 0.13, 0.5, 0.06)
  part(0, 0.6, 0.5, 0.52, 0.07)
  part(0, 0.66, 0.16, 0.1, 0.02)
  part(0.03 * side, 0.94, 0.36, 0.29, 0.08)
  drawing.stroke(`M${x} ${foot - size * 0.94}v${-size * 0.1}`, tone.wall, 4)
  drawing.circle(x, foot - size * 1.05, 6, tone.glint)
  const eyeY = foot - size * 0.8
  for (const dx of [-0.05, 0.11]) {
    const eye = x + dx * size * side
    // Only the eye with the negative offset can be out, so at least one is lit. The test on `dx`
    // comes first, so the other eye uses up no chance. The offsets -0.05 and 0.11 are centred on
    // 0.03, like the head.
    const isOff = dx < 0 && random.chance(0.35)
    if (!isOff) drawing.glow(eye, eyeY, size * 0.2, tone.glint, 0.95)
    drawing.circle(eye, eyeY, size * 0.034, isOff ? darker(tone.wall, 0.5) : lighter(tone.glint, 0.4))
  }
  drawing.stroke(
    `M${x - size * 0.12} ${foot - size * 0.4}h${size * 0.24}m${-size * 0.24} ${size * 0.06}h${size * 0.24}m${-size * 0.24} ${size * 0.06}h${size * 0.14}`,
    darker(metal.wall, 0.4),
    5,
  )
  // Moss, and what has grown in it.
  const moss = mix(tone.wall, '#5f8f4f', 0.55)
  for (let tuft = 0; tuft < 26; tuft++) {
    // All three places are worked out before one is picked, so every tuft spends the same draws
    // wherever it lands. The heights match the top edges of the head, the body and the lowest
    // parts.
    const [dx, dy] = random.pick([
      [random.between(-0.14, 0.2) * side, 0.935],
      [random.between(-0.25, 0.25), 0.6],
      [random.between(-0.5, 0.5), 0.2],
    ])
    drawing.ellipse(x + dx * size, foot - dy * size, random.between(5, 15), random.between(3, 7), moss)
  }
}

export const capitol: Monument = (drawing, random, tone, x, foot, size) => {
  const stone = { ...tone, wall: mix(tone.wall, '#e8e4dc', 0.28) }
  const wing = size * 0.62
  const fill = lit(drawing, stone, x - wing, wing * 2, 0.45)
  drawing.path(box(x - wing, foot - size * 0.24, wing * 2, size * 0.3), fill)
  drawing.path(box(x - wing - 6, foot - size * 0.26, wing * 2 + 12, 12), fill)
  // Windows -2 to 2 would sit behind the porch. The third is at about 0.214 of the size from the
  // centre, just past the porch's edge at 0.2. Skipped places take no draw from `random`.
  for (let window = -8; window <= 8; window++)
    if (Math.abs(window) > 2 && random.chance(0.55))
      pane(drawing, tone, x + window * wing * 0.115 - 5, foot - size * 0.19, 10, size * 0.09)
  const porch = size * 0.2
  drawing.path(box(x - porch, foot - size * 0.3, porch * 2, size * 0.34), darker(tone.wall, 0.35))
  drawing.glow(x, foot - size * 0.1, size * 0.3, tone.glint, 0.6)
  // All seven columns ask for light across the full width of the porch, so the row is shaded as
  // one body, unlike the temple's columns, which are each lit across their own width.
  for (let column = -3; column <= 3; column++)
    drawing.path(
      box(x + column * porch * 0.31 - 5, foot - size * 0.29, 10, size * 0.34),
      lit(drawing, stone, x - porch, porch * 2, 0.7),
    )
  drawing.path(
    polygon(
      [x - porch - 14, foot - size * 0.29],
      [x, foot - size * 0.4],
      [x + porch + 14, foot - size * 0.29],
    ),
    fill,
  )
  drawing.path(
    box(x - size * 0.17, foot - size * 0.52, size * 0.34, size * 0.2),
    lit(drawing, stone, x - size * 0.17, size * 0.34, 0.5),
  )
  // The rim lies 0.02 of the size below the top of the drum, so the dome overlaps it. Control
  // points at 1.7 radii give a curve that peaks at three quarters of that, 1.275 radii.
  const [radius, rim] = [size * 0.16, foot - size * 0.5]
  drawing.path(
    `M${x - radius} ${rim}C${x - radius} ${rim - radius * 1.7} ${x + radius} ${rim - radius * 1.7} ${x + radius} ${rim}Z`,
    lit(drawing, { ...tone, wall: mix(tone.wall, '#6fa39a', 0.4) }, x - radius, radius * 2, 0.7),
  )
  // The lantern's lower edge is at 1.15 radii, below the dome's peak at 1.275, so it sits in the
  // dome and does not float above it.
  drawing.path(box(x - 12, rim - radius * 1.5, 24, radius * 0.35), fill)
  pane(drawing, tone, x - 5, rim - radius * 1.44, 10, radius * 0.22)
  drawing.stroke(`M${x} ${rim - radius * 1.5}v${-size * 0.14}`, tone.wall, 3)
  drawing.path(
    `M${x} ${rim - radius * 1.5 - size * 0.14}q22 -8 44 4q-18 8 -44 20Z`,
    mix(tone.glint, '#b8443c', 0.6),
  )
}

/** Older than the village, and let to several families. */
export const greatTree: Monument = (drawing, random, tone, x, foot, size) => {
  const bark = darker(tone.wall, 0.2)
  const leaf = mix(tone.wall, random.pick(['#7fa65a', '#d98a3f', '#c9607f', '#6fa67f']), 0.55)
  drawing.path(
    `M${x - size * 0.14} ${foot + 16}Q${x - size * 0.05} ${foot - size * 0.12} ${x - size * 0.06} ${foot - size * 0.5}H${x + size * 0.06}Q${x + size * 0.05} ${foot - size * 0.12} ${x + size * 0.15} ${foot + 16}Z`,
    bark,
  )
  // The leaf clouds are kept in a list because the same circles are painted three times: as shade,
  // as leaf and as highlight.
  const crown: [Point, number][] = []
  for (let cloud = 0; cloud < 17; cloud++) {
    const angle = random.between(0, Math.PI * 2)
    crown.push([
      [
        x + Math.cos(angle) * size * random.between(0.08, 0.36),
        foot - size * 0.68 + Math.sin(angle) * size * random.between(0.05, 0.22),
      ],
      size * random.between(0.12, 0.2),
    ])
  }
  // The whole darker layer, moved down by 10, is finished before the plain one starts. Shading
  // cloud by cloud would instead put dark edges across neighbours already painted.
  for (const [shade, shift] of [
    [0.28, 10],
    [0, 0],
  ])
    for (const [[cx, cy], radius] of crown) drawing.circle(cx, cy + shift, radius, darker(leaf, shade))
  for (const [[cx, cy], radius] of crown) {
    const lightX = cx + tone.lightFrom * radius * 0.3
    drawing.circle(lightX, cy - radius * 0.3, radius * 0.66, mix(leaf, tone.light, 0.35), 'opacity="0.5"')
  }
  for (let home = 0; home < 6; home++) {
    const [hx, hy] = [x + random.between(-0.3, 0.3) * size, foot - size * random.between(0.5, 0.82)]
    drawing.glow(hx, hy, 42, tone.glint, 0.9)
    drawing.path(`M${hx - 7} ${hy + 9}v-12a7 7 0 0 1 14 0v12Z`, lighter(tone.glint, 0.35))
  }
  pane(drawing, tone, x - 7, foot - size * 0.13, 14, size * 0.1)
  // The swing hangs on the side away from the light. Its ropes spread from 20 apart at the bough
  // to 28 at the seat, which stays 26 above the foot.
  const [swing, bough] = [x - tone.lightFrom * size * 0.28, foot - size * 0.52]
  drawing.stroke(
    `M${swing - 10} ${bough}L${swing - 14} ${foot - 26}M${swing + 10} ${bough}L${swing + 14} ${foot - 26}M${swing - 20} ${foot - 26}h40`,
    bark,
    3.4,
  )
}

export const school: Monument = (drawing, random, tone, x, foot, size) => {
  const brick = { ...tone, wall: mix(tone.wall, '#9a5140', 0.35) }
  const wing = size * 0.6
  const fill = lit(drawing, brick, x - wing, wing * 2, 0.4)
  drawing.path(box(x - wing, foot - size * 0.32, wing * 2, size * 0.4), fill)
  drawing.path(
    polygon(
      [x - wing - 10, foot - size * 0.31],
      [x - wing + 30, foot - size * 0.42],
      [x + wing - 30, foot - size * 0.42],
      [x + wing + 10, foot - size * 0.31],
    ),
    darker(tone.wall, 0.2),
  )
  for (const row of [0.27, 0.14]) {
    for (let window = -6; window <= 6; window++) {
      const [wx, wy] = [x + window * wing * 0.15 - 9, foot - size * row]
      // These middle places are covered by the tower painted later, so they are skipped before any
      // chance is drawn.
      if (Math.abs(window) < 2) continue
      if (random.chance(0.4)) pane(drawing, tone, wx, wy, 18, size * 0.075)
      else drawing.path(box(wx, wy, 18, size * 0.075), darker(brick.wall, 0.45))
    }
  }
  const tower = size * 0.11
  drawing.path(
    box(x - tower, foot - size * 0.78, tower * 2, size * 0.86),
    lit(drawing, brick, x - tower, tower * 2, 0.5),
  )
  drawing.path(
    polygon(
      [x - tower - 10, foot - size * 0.77],
      [x, foot - size * 1.02],
      [x + tower + 10, foot - size * 0.77],
    ),
    darker(tone.wall, 0.25),
  )
  const [clockY, radius] = [foot - size * 0.64, tower * 0.62]
  drawing.glow(x, clockY, radius * 3.4, tone.glint, 0.7)
  drawing.circle(x, clockY, radius, lighter(tone.glint, 0.55))
  // One hand points straight up and the shorter one to the right and a little down, so the clock
  // reads about four.
  drawing.stroke(
    `M${x} ${clockY}v${-radius * 0.7}M${x} ${clockY}l${radius * 0.42} ${radius * 0.22}`,
    tone.wall,
    3.6,
  )
  drawing.path(
    `M${x - 20} ${foot + 8}v${-size * 0.12}a20 20 0 0 1 40 0v${size * 0.12}Z`,
    mix(tone.glint, tone.wall, 0.3),
  )
}

/** One side of a street with more front than house. */
export const mainStreet: Monument = (drawing, random, tone, x, foot, size) => {
  const others = ['BANK', 'HOTEL', 'FEED', 'SHERIFF', 'BARBER', 'ASSAYER']
  const first = random.whole(0, others.length - 1)
  // Three neighbours are taken from the list, wrapping round at its end, so no sign appears twice:
  // a start of 4 gives BARBER, ASSAYER and BANK.
  const signs = [0, 1, 2].map((door) => others[(first + door) % others.length])
  // Four fronts of 0.4 to 0.54 of the size average 1.88 in all, so starting 0.95 to the left
  // roughly centres the row on `x`. The true right end varies with the draws.
  let left = x - size * 0.95
  for (const name of [signs[0], 'SALOON', signs[1], signs[2]]) {
    const [width, height] = [size * random.between(0.4, 0.54), size * random.between(0.42, 0.62)]
    const wood = { ...tone, wall: mix(tone.wall, random.pick(['#8a5a3a', '#a3764a', '#74503f']), 0.4) }
    const top = foot - height
    drawing.path(box(left, top, width, height + 20), lit(drawing, wood, left, width, 0.45))
    drawing.path(
      polygon(
        [left - 5, top],
        [left + width * 0.25, top],
        [left + width * 0.32, top - 20],
        [left + width * 0.68, top - 20],
        [left + width * 0.75, top],
        [left + width + 5, top],
        [left + width + 5, top + 11],
        [left - 5, top + 11],
      ),
      darker(wood.wall, 0.2),
    )
    drawing.path(box(left + width * 0.14, top + 20, width * 0.72, 27), mix(tone.light, wood.wall, 0.35))
    // `textLength` fits every name to 0.6 of the front's width, so BANK and SHERIFF fill their
    // boards equally. The baseline at top + 41 lies within the board, which ends at top + 47.
    drawing.add(
      `<text x="${left + width / 2}" y="${top + 41}" text-anchor="middle" font-family="serif" font-weight="bold" font-size="20" textLength="${width * 0.6}" fill="${darker(tone.wall, 0.55)}">${name}</text>`,
    )
    for (const part of [0.2, 0.62]) pane(drawing, tone, left + width * part, top + 62, width * 0.18, 30)
    drawing.path(
      polygon(
        [left - 4, foot - size * 0.2],
        [left + width + 4, foot - size * 0.2],
        [left + width + 14, foot - size * 0.15],
        [left - 14, foot - size * 0.15],
      ),
      darker(wood.wall, 0.3),
    )
    for (const part of [0.04, 0.5, 0.96])
      drawing.stroke(`M${left + width * part} ${foot + 12}V${foot - size * 0.16}`, darker(wood.wall, 0.35), 5)
    pane(drawing, tone, left + width * 0.38, foot - size * 0.12, width * 0.2, size * 0.13)
    // Moves on only after the house is complete, because every shape above is placed from `left`.
    left += width + random.between(2, 12)
  }
}

/** The night train on its bridge. */
export function viaduct(drawing: Drawing, random: Random, tone: Tone, level: number, foot: number) {
  const { width } = drawing
  const span = 128
  const fill = drawing.vertical(level, foot, [
    [0, mix(tone.wall, tone.light, 0.22)],
    [1, tone.wall],
  ])
  let arches = box(-10, level, width + 20, 34)
  // Starting up to one span off the left edge varies where the piers fall, and running past the
  // right edge leaves no bare end.
  for (let x = -span * random.next(); x < width + span; x += span) {
    // One closed outline makes the top, both half piers and the arch between them. With a span of
    // 128 the opening is about 92 wide, and neighbouring half piers join into one about 36 wide.
    // The start at level + 30 overlaps the deck, which is 34 deep.
    arches += `M${x} ${level + 30}H${x + span}V${foot + 60}H${x + span * 0.86}V${level + span * 0.72}A${span * 0.36} ${span * 0.36} 0 0 0 ${x + span * 0.14} ${level + span * 0.72}V${foot + 60}H${x}Z`
  }
  drawing.path(arches, fill)
  drawing.path(box(-10, level - 7, width + 20, 10), darker(tone.wall, 0.2))

  const ahead = tone.lightFrom
  const engine = width * (ahead > 0 ? 0.72 : 0.28)
  // Turns a distance behind the engine's front into a picture x, for a train heading towards the
  // light. `ahead` has to be 1 or -1, since the lengths given to `rect` are not scaled by it.
  // Negative distances lie in front, as for the lamp.
  const at = (dx: number) => engine - dx * ahead
  const rail = level - 7
  const iron = darker(tone.wall, 0.35)
  // Mirroring swaps the two ends, so the smaller one is the left edge. For dx 62 and length 34, an
  // engine at 720 heading right gives 624, and one at 280 heading left gives 342.
  const rect = (dx: number, y: number, length: number, height: number, colour: string) =>
    drawing.path(box(Math.min(at(dx), at(dx + length)), rail - y, length, height), colour)
  for (let coach = 0; coach < 6; coach++) {
    const dx = 104 + coach * 118
    rect(dx, 42, 110, 36, mix(iron, '#7a2f3a', 0.4))
    rect(dx - 1, 46, 112, 6, iron)
    for (let window = 0; window < 6; window++) {
      const wx = Math.min(at(dx + 10 + window * 16), at(dx + 20 + window * 16))
      pane(drawing, tone, wx, rail - 33, 10, 13)
    }
  }
  rect(0, 34, 70, 26, iron)
  rect(62, 52, 34, 44, iron)
  rect(6, 54, 11, 22, iron)
  for (let wheel = 0; wheel < 5; wheel++) drawing.circle(at(8 + wheel * 19), rail - 5, 8, darker(iron, 0.4))
  drawing.glow(at(-4), rail - 24, 120, tone.glint, 0.9)
  drawing.circle(at(-2), rail - 24, 6, lighter(tone.glint, 0.6))
  for (let puff = 0; puff < 26; puff++) {
    // Age runs from 0 at the chimney to just under 1. Older puffs lie further back, higher, larger
    // and fainter: the radius grows from 9 towards 45 while the opacity falls from 0.42 to 0.02.
    const age = puff / 26
    drawing.circle(
      at(12 + age * 330) + random.between(-10, 10),
      rail - 62 - age * 105 + random.between(-12, 12),
      9 + age * 36,
      mix(tone.light, '#ffffff', 0.35),
      `opacity="${(0.42 * (1 - age)).toFixed(2)}"`,
    )
  }
}

/** Somebody on the edge of a roof whose cloak is no cloak. */
export const hero: Monument = (drawing, _, tone, x, foot, size) => {
  // Positive offsets point towards the light, so the cloak, drawn with negative ones, streams away
  // from it. The gradient runs the same way and must be turned along with it.
  const wind = tone.lightFrom
  const dark = darker(tone.wall, 0.5)
  const at = (dx: number, dy: number) =>
    `${(x + dx * size * wind).toFixed(1)} ${(foot - dy * size).toFixed(1)}`
  drawing.path(
    `M${at(-0.07, 0.84)}C${at(-0.5, 0.8)} ${at(-0.62, 0.5)} ${at(-1.15, 0.52)}C${at(-0.9, 0.36)} ${at(-0.7, 0.2)} ${at(-0.44, 0.2)}C${at(-0.3, 0.2)} ${at(-0.16, 0.4)} ${at(-0.04, 0.42)}Z`,
    drawing.linear(
      [x, 0],
      [x - size * wind, 0],
      [
        [0, mix('#c23a3a', dark, 0.35)],
        [1, mix('#e8543f', dark, 0.1)],
      ],
    ),
  )
  drawing.path(
    `M${at(-0.14, 0.84)}L${at(0.14, 0.84)}L${at(0.08, 0.48)}L${at(0.16, 0)}L${at(0.06, 0)}L${at(0, 0.38)}L${at(-0.06, 0)}L${at(-0.16, 0)}L${at(-0.08, 0.48)}Z`,
    dark,
  )
  drawing.stroke(
    `M${at(0.12, 0.8)}L${at(0.22, 0.6)}L${at(0.09, 0.5)}M${at(-0.12, 0.8)}L${at(-0.22, 0.6)}L${at(-0.09, 0.5)}`,
    dark,
    size * 0.06,
  )
  drawing.circle(x, foot - size * 0.93, size * 0.075, dark)
}

/** Wings across the moon. */
export const dragon: Monument = (drawing, random, tone, x, y, size) => {
  // The facing is left to chance, not to the light. The height passed in is the line the body is
  // drawn around, not a foot, so parts reach both above and below it.
  const way = random.chance(0.5) ? 1 : -1
  const at = (dx: number, dy: number) => `${(x + dx * size * way).toFixed(1)} ${(y - dy * size).toFixed(1)}`
  const wing = (reach: number, lift: number) =>
    `M${at(0.06, 0.03)}C${at(0.02, 0.3 * lift)} ${at(-reach * 0.3, 0.52 * lift)} ${at(-reach, 0.5 * lift)}Q${at(-reach * 0.72, 0.36 * lift)} ${at(-reach * 0.76, 0.2 * lift)}Q${at(-reach * 0.52, 0.24 * lift)} ${at(-reach * 0.46, 0.06 * lift)}Q${at(-reach * 0.26, 0.12 * lift)} ${at(-0.12, -0.02)}Z`
  // The far wing is paler and comes before the body, and the near wing comes after it, which gives
  // the depth. Swapping the calls would flatten the figure.
  drawing.path(wing(0.5, 1.15), mix(tone.wall, tone.light, 0.18))
  drawing.path(
    `M${at(0.5, 0.14)}L${at(0.39, 0.16)}Q${at(0.33, 0.22)} ${at(0.28, 0.1)}C${at(0.18, 0)} ${at(0.1, 0.06)} ${at(0, 0.03)}C${at(-0.2, 0)} ${at(-0.35, -0.12)} ${at(-0.62, -0.02)}L${at(-0.7, 0.04)}L${at(-0.66, -0.07)}C${at(-0.4, -0.2)} ${at(-0.14, -0.1)} ${at(0.02, -0.08)}C${at(0.16, -0.08)} ${at(0.24, 0)} ${at(0.33, 0.08)}L${at(0.49, 0.09)}Z`,
    tone.wall,
  )
  drawing.path(wing(0.72, 1), tone.wall)
}

/** A room of books up to the ceiling, with a window to the world outside. */
export function library(drawing: Drawing, random: Random, tone: Tone, sky: [string, string, string]) {
  const { width, height } = drawing
  const wood = mix(darker(tone.wall, 0.3), '#5a3a28', 0.4)
  const [x, half, sill] = [width / 2, width * 0.15, height * 0.53]
  const [spring, floor] = [height * 0.43, height * 0.72]
  const arch = `M${x - half} ${sill}V${spring}a${half} ${half} 0 0 1 ${half * 2} 0V${sill}Z`
  // The arch lies inside the full rectangle in one path, so the even-odd rule leaves it open.
  // Whatever is already in the drawing shows through, so the view outside must be painted first.
  const wallAround = `M0 0H${width}V${height}H0Z${arch}`
  drawing.path(
    wallAround,
    drawing.radial(x, height * 0.5, height * 0.75, [
      [0, mix(wood, tone.light, 0.3)],
      [0.6, wood],
      [1, darker(wood, 0.5)],
    ]),
    'fill-rule="evenodd"',
  )
  drawing.stroke(arch, darker(wood, 0.25), 13)
  drawing.stroke(
    `M${x} ${spring - half}V${sill}M${x - half} ${spring}h${half * 2}M${x - half} ${(spring + sill) / 2}h${half * 2}`,
    darker(wood, 0.25),
    6,
  )
  drawing.glow(x, height * 0.45, height * 0.4, sky[2], 0.55)

  const spines = ['#8a3b3a', '#3f6b6f', '#b98a45', '#4a4a7c', '#6f7f4a', '#a3653f', '#d8c79a']
  for (const [from, to] of [
    [-14, x - half - 34],
    [x + half + 34, width + 14],
  ]) {
    drawing.path(box(from, 0, to - from, floor - 40), darker(wood, 0.55))
    for (let shelf = 0; shelf < 11; shelf++) {
      const base = ((floor - 40) * (shelf + 1)) / 11
      // The loop moves on at its end by the book's thickness, gap or not. At least 9 is added each
      // time, so it always finishes.
      for (let left = from + 8; left < to - 14;) {
        const [thick, tall] = [random.between(9, 22), random.between(52, 78)]
        const isGap = random.chance(0.07)
        if (!isGap) {
          // Cloth darkens with distance from the window: the share of dark wood is 0.25 at the
          // centre line and 0.55 at the picture's edge.
          const cloth = mix(random.pick(spines), darker(wood, 0.5), 0.25 + (0.3 * Math.abs(left - x)) / x)
          // The last book is cut to stay 8 short of the case's end. The loop condition leaves it
          // at least 6 wide, so the band, 4 narrower, still has a positive width.
          drawing.path(box(left, base - tall, Math.min(thick, to - 8 - left), tall), cloth)
          if (random.chance(0.5))
            drawing.path(
              box(left + 2, base - tall * 0.82, Math.min(thick, to - 8 - left) - 4, 4),
              mix(cloth, tone.glint, 0.6),
            )
        }
        left += thick + 1
      }
      drawing.path(box(from, base, to - from, 9), mix(wood, tone.light, 0.12))
    }
  }
  drawing.path(
    box(0, floor, width, height - floor),
    drawing.vertical(floor, height, [
      [0, mix(wood, tone.light, 0.22)],
      [1, darker(wood, 0.6)],
    ]),
  )
  drawing.path(
    polygon([x - half, floor], [x + half, floor], [x + half * 1.8, height], [x - half * 1.8, height]),
    sky[2],
    'opacity="0.18"',
  )

  const ladder = random.chance(0.5) ? width * 0.2 : width * 0.8
  const lean = ladder < x ? -34 : 34
  let rungs = `M${ladder} ${floor + 26}l${lean} ${-height * 0.5}M${ladder + 46} ${floor + 26}l${lean} ${-height * 0.5}`
  // Rungs are placed at fifteenths of the lean and of the height, so they follow the slanted
  // rails: the fifth is a third of the way up. The length of 46 is the distance between the rails.
  for (let rung = 1; rung < 15; rung++)
    rungs += `M${ladder + (lean * rung) / 15} ${floor + 26 - (height * 0.5 * rung) / 15}h46`
  drawing.stroke(rungs, mix(wood, tone.light, 0.42), 6)

  const desk = sill + 66
  drawing.path(box(x - half * 0.95, desk, half * 1.9, 15), mix(wood, tone.light, 0.34))
  // Subtracting `desk` from the leg's height makes the feet end at floor + 48 wherever the desk
  // top lies.
  drawing.path(
    box(x - half * 0.8, desk + 14, 13, floor + 34 - desk) +
      box(x + half * 0.8 - 13, desk + 14, 13, floor + 34 - desk),
    darker(wood, 0.3),
  )
  drawing.path(`M${x - 46} ${desk}q22 -17 46 -4q24 -13 46 4Z`, '#efe4c8')
  const candle = x + half * 0.62
  drawing.glow(candle, desk - 50, 190, tone.glint, 0.9)
  drawing.path(box(candle - 6, desk - 34, 12, 34), '#efe4c8')
  drawing.path(`M${candle} ${desk - 62}q10 15 0 26q-10 -11 0 -26Z`, lighter(tone.glint, 0.4))
}
