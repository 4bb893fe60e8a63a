/*
 * Draws the landmark that a landscape is built around, one function for each kind. Each takes the
 * same arguments: the middle of its foot, its size, a random source and a tone whose wall, light
 * and glint colours are mixed into its own, so that it belongs to the scene. Most of them draw in
 * a local frame 100 units high, set up by the first helper, where up is negative y; a few work
 * directly in picture coordinates, or use both. Shapes are laid from back to front, so the order
 * of the calls decides what hides what.
 */
import { darker, lighter, mix } from '../colour'
import { box, polygon } from '../drawing'
import type { Drawing } from '../drawing'
import { house, lit, smoke } from './landmarks'
import type { Tone } from './landmarks'
import type { Monument } from './monuments'

/** Draws around (0, 0), the middle of its foot, with 100 units to its height; mirrored when `way` is -1. */
const standing = (
  drawing: Drawing,
  [x, foot, size]: [number, number, number],
  draw: () => void,
  way: 1 | -1 = 1,
) =>
  drawing.group(
    `transform="translate(${x.toFixed(1)} ${foot.toFixed(1)}) scale(${((way * size) / 100).toFixed(3)} ${(size / 100).toFixed(3)})"`,
    draw,
  )

const panes = (
  drawing: Drawing,
  { glint }: Tone,
  windows: [x: number, y: number][],
  width = 4,
  height = 6,
) => {
  // The halos all come before the panes, so no window is dimmed by its neighbour's glow.
  for (const [x, y] of windows) drawing.glow(x + width / 2, y + height / 2, height * 2.4, glint, 0.5)
  // All panes share one path and therefore one fill.
  drawing.path(windows.map(([x, y]) => box(x, y, width, height)).join(''), lighter(glint, 0.35))
}

export const stag: Monument = (drawing, random, tone, x, foot, size) => {
  const hide = darker(tone.wall, 0.3)
  // This glow lies outside the local frame, so it is placed in picture coordinates and isn't
  // mirrored.
  drawing.glow(x, foot - size * 0.7, size, tone.light, 0.35)
  // The antlers reach up to 108 units, so the scale of 0.94 brings them back to about 1.02 times
  // the size.
  standing(
    drawing,
    [x, foot, size * 0.94],
    () => {
      // The far pair of legs, darker and drawn first so that the body covers where they join.
      drawing.stroke('M-19 -38L-23 -20L-20 0M9 -38L7 -20L9 0', darker(hide, 0.3), 3.4)
      drawing.path(
        'M-27 -47C-28 -57 -14 -59 0 -56C8 -56 12 -61 15 -69L19 -80L24 -84L34 -77L33 -73L26 -71C25 -60 23 -50 16 -44L15 -24L17 0H12.5L11 -22L7 -37Q-4 -34 -12 -37L-16 -24L-13 0H-17.5L-21 -22L-24 -38L-30 -40Z',
        hide,
      )
      drawing.path('M20 -79L12 -84L18 -84Z', hide)
      drawing.stroke(
        'M21 -82C13 -90 12 -98 17 -107M15 -93L6 -99M17 -87L8 -89M25 -82C30 -90 33 -97 30 -108M30 -93L39 -100M28 -87L37 -91',
        hide,
        2,
      )
    },
    random.chance(0.5) ? 1 : -1,
  )
}

/** It sings to the light from the highest stone. */
export const wolf: Monument = (drawing, random, tone, x, foot, size) => {
  // The drawing below faces right, so a direction of 1 leaves it as it is and -1 turns it round.
  const way = tone.lightFrom
  standing(
    drawing,
    [x, foot, size],
    () => {
      // The stone is lit as if from the right, because the mirroring of the group turns the lit
      // side along with the shape. Passing the real direction here would flip it twice.
      drawing.path(
        'M-95 6L-62 -14L-44 -12L-22 -38L4 -44L24 -40L30 -30L22 -18L36 -8L60 6Z',
        lit(drawing, { ...tone, lightFrom: 1 }, -80, 140, 0.35),
      )
      // The tail comes first and the body after it, both over the stone, so their lower ends
      // overlap cleanly.
      const fur = darker(tone.wall, 0.5)
      drawing.path('M-14 -42C-26 -40 -34 -46 -36 -56C-28 -50 -20 -52 -12 -50Z', fur)
      drawing.path(
        'M-15 -41C-19 -54 -11 -66 -3 -73C1 -77 2 -81 3 -85L1 -92L7 -90L16 -102L19 -101L17 -92L14 -86C14 -78 13 -74 12 -66L13 -52L16 -41H8L6 -52L2 -47L4 -41Z',
        fur,
      )
    },
    random.chance(0.8) ? way : (-way as 1 | -1),
  )
}

export const windmill: Monument = (drawing, random, tone, x, foot, size) => {
  // Only the body and the sails use this paler wall; the cap, the gallery and the spars keep the
  // plain tone.
  const plaster = { ...tone, wall: mix(tone.wall, '#f0e6d4', 0.3) }
  standing(drawing, [x, foot, size], () => {
    drawing.path('M-17 3L-10 -58H10L17 3Z', lit(drawing, plaster, -17, 34, 0.5))
    drawing.path('M-12.5 -57Q-10 -73 0 -74Q10 -73 12.5 -57Z', lit(drawing, tone, -12, 24, 0.5))
    drawing.path(box(-19, -26, 38, 2.6), tone.wall)
    panes(drawing, tone, [
      [-2, -46],
      [-7, -20],
      [4, -20],
    ])
    drawing.path('M-3.4 3V-8a3.4 3.4 0 0 1 6.8 0V3Z', darker(tone.wall, 0.5))
    // One angle is drawn for all four sails, which keeps them exactly 90 degrees apart.
    const turn = random.between(8, 80)
    for (let sail = 0; sail < 4; sail++)
      drawing.group(`transform="rotate(${(turn + sail * 90).toFixed(0)} 0 -63)"`, () => {
        // Each sail is drawn upright above the hub at y -63 and then turned about it. The cloth
        // lies on one side of its spar, so after turning all four trail the same way round.
        drawing.path(box(0.8, -102, 8.4, 31), mix(plaster.wall, tone.light, 0.35), 'opacity="0.9"')
        drawing.stroke(
          'M0 -63V-103M9.2 -102V-71M0.8 -102H9.2M0.8 -94H9.2M0.8 -86H9.2M0.8 -78H9.2M0.8 -71H9.2',
          tone.wall,
          1.1,
        )
      })
    // Drawn last, to cover the point where the spars meet.
    drawing.circle(0, -63, 2.6, tone.wall)
  })
}

/** It was built by somebody who never had to climb it. */
export const wizardTower: Monument = (drawing, random, tone, x, foot, size) => {
  // Only the roofs take the picked colour, half mixed with the wall so that it doesn't stand out
  // from the scene.
  const roof = { ...tone, wall: mix(tone.wall, random.pick(['#5a3f9c', '#2f6f8a', '#8a3f5a']), 0.5) }
  standing(
    drawing,
    [x, foot, size],
    () => {
      // One fill serves the shaft, the side turret and the top room, so they read as the same
      // stone. Light is fixed at 1 because the group is mirrored to face it.
      const wall = lit(drawing, { ...tone, lightFrom: 1 }, -12, 24, 0.45)
      drawing.path('M-13 4Q-7 -22 -9 -50H7Q5 -22 13 4Z', wall)
      drawing.path('M8 -30Q18 -32 18 -38V-50H29V-36Q26 -24 8 -20Z', wall)
      drawing.path('M15 -49L23.5 -68L32 -49Z', lit(drawing, { ...roof, lightFrom: 1 }, 15, 17, 0.6))
      // The top room is wider than the shaft and starts 2 units below its upper end, which hides
      // the joint.
      drawing.path('M-16 -70H14L8 -48H-10Z', wall)
      drawing.path(
        'M-19 -69Q-7 -78 -5 -96L-10 -106L2 -97Q6 -78 17 -69Z',
        lit(drawing, { ...roof, lightFrom: 1 }, -19, 36, 0.6),
      )
      panes(drawing, tone, [
        [-9, -64],
        [-3, -64],
        [3, -64],
        [21, -45],
        [-3, -36],
      ])
      drawing.path('M-4 4V-8a4 4 0 0 1 8 0V4Z', mix(tone.glint, tone.wall, 0.3))
      // Motes are scattered round the upper half of the tower, and come last so that some float in
      // front of it.
      for (let mote = 0; mote < 16; mote++)
        drawing.circle(
          random.between(-32, 36),
          random.between(-112, -60),
          random.between(0.3, 0.9),
          lighter(tone.glint, 0.4),
        )
    },
    tone.lightFrom,
  )
}

export const inn: Monument = (drawing, random, tone, x, foot, size) => {
  const beams = { ...tone, wall: mix(tone.wall, '#7a4f38', 0.25) }
  // The side is picked once and then used for the wing, the main house and the sign, which have to
  // agree.
  const [wing, side] = [size * 0.66, random.chance(0.5) ? 1 : -1]
  // The wing is drawn before the main house, which overlaps it. With size 100 and side 1 their
  // middles are at x + 42 and x - 10.
  house(drawing, random, beams, x + side * size * 0.42, foot, wing)
  // The house reports where its chimney ended up, and the smoke has to start from there.
  const { chimney } = house(drawing, random, beams, x - side * size * 0.1, foot, size * 0.96)
  smoke(drawing, random, chimney, size * 0.3, lighter(tone.light, 0.2))
  // The frame shares its middle with the main house, not with x, so that the upper windows land on
  // its front. It is mirrored when the wing is on the right, which puts the sign on the side away
  // from the wing.
  standing(
    drawing,
    [x - side * size * 0.1, foot, size],
    () => {
      panes(drawing, tone, [
        [-5, -52],
        [2, -52],
      ])
      drawing.stroke('M52 3V-38H66M52 -30L60 -38', darker(tone.wall, 0.4), 2)
      drawing.path(box(56, -35, 13, 10), mix(tone.glint, tone.wall, 0.35))
      drawing.glow(54, -41, 20, tone.glint, 0.9)
    },
    side === 1 ? -1 : 1,
  )
}

export const ferrisWheel: Monument = (drawing, random, tone, x, foot, size) => {
  const colours = ['#ff6a7a', '#ffd060', '#6ad0ff', '#b58cff']
  standing(drawing, [x, foot, size], () => {
    drawing.glow(0, -54, 66, tone.glint, 0.5)
    let spokes = ''
    const seats = Array.from({ length: 14 }, (_, seat) => {
      // The 0.3 turns the wheel by about 7.7 degrees, so that no seat sits level with the hub.
      const angle = ((seat + 0.3) / 14) * Math.PI * 2
      return [Math.cos(angle) * 42, -54 + Math.sin(angle) * 42] as const
    })
    // All spokes are gathered into one path and stroked once.
    for (const [dx, dy] of seats) spokes += `M0 -54L${dx.toFixed(1)} ${dy.toFixed(1)}`
    const iron = mix(tone.wall, tone.light, 0.2)
    drawing.stroke(spokes, iron, 0.8)
    // The rim of 42 is the circle on which the seats were placed; changing one means changing the
    // other.
    for (const radius of [42, 38, 14])
      drawing.circle(0, -54, radius, 'none', `stroke="${iron}" stroke-width="1.4"`)
    drawing.stroke('M0 -54L-22 3M0 -54L22 3', tone.wall, 3)
    for (const [index, [dx, dy]] of seats.entries()) {
      const colour = colours[index % 4]
      drawing.glow(dx, dy + 4, 9, colour, 0.6)
      // The cabin hangs 2 units below its point on the rim. It is placed but never rotated, so it
      // stays upright wherever it is on the wheel.
      drawing.path(`M${dx - 4} ${dy + 2}h8l-1 6h-6Z`, mix(colour, tone.wall, 0.25))
    }
    // Here the index picks the colour directly, with no wrapping, so there can't be more tents
    // than colours.
    for (const [index, tent] of [-58, -40, 42, 60].entries()) {
      // Negative because up is negative: the tops end 18 to 27 units above the foot.
      const top = -random.between(18, 27)
      drawing.path(
        polygon([tent - 11, -10], [tent, top], [tent + 11, -10]),
        mix(colours[index], tone.wall, 0.35),
      )
      drawing.path(box(tent - 9, -10, 18, 13), mix(tone.glint, tone.wall, 0.45))
    }
  })
}

export const pyramids: Monument = (drawing, _, tone, x, foot, size) => {
  const sand = mix(tone.wall, '#d9a868', 0.3)
  // The outer two come first, and the tallest, nearly in the middle, overlaps them.
  for (const [dx, tall] of [
    [0.78, 0.52],
    [-0.72, 0.66],
    [0.06, 0.95],
  ]) {
    // Drawn in picture coordinates. With size 200 the last one has its top 190 above the foot and
    // reaches 148.2 to each side.
    const [px, top, half] = [x + dx * size, foot - tall * size, tall * size * 0.78]
    // The ridge's foot shifts away from the light, so the lit face takes 1.24 of the 2 half-widths
    // and the dark one the rest.
    const ridge = px - tone.lightFrom * half * 0.24
    // The whole triangle is filled dark first and the lit face laid over it, so no gap can show
    // along the ridge. The base goes 20 below the foot, to sink into the ground.
    drawing.path(polygon([px - half, foot + 20], [px, top], [px + half, foot + 20]), darker(sand, 0.22))
    drawing.path(
      polygon([px + tone.lightFrom * half, foot + 20], [px, top], [ridge, foot + 20]),
      drawing.vertical(top, foot, [
        [0, mix(sand, tone.light, 0.65)],
        [1, mix(sand, tone.light, 0.2)],
      ]),
    )
  }
  drawing.glow(x, foot - size * 0.9, size * 0.25, tone.glint, 0.8)
}

export const observatory: Monument = (drawing, _, tone, x, foot, size) => {
  standing(
    drawing,
    [x, foot, size],
    () => {
      // Light comes from 1 in the local frame, and the group is mirrored to match the real side.
      const stone = { ...tone, lightFrom: 1 as const, wall: mix(tone.wall, '#d8d4e0', 0.22) }
      // The telescope goes before the dome, which hides its lower end.
      drawing.path('M4 -50L44 -92L52 -84L14 -42Z', lit(drawing, stone, 4, 48, 0.6))
      drawing.path('M42 -95L56 -81L53 -78L39 -92Z', mix(stone.wall, tone.glint, 0.5))
      drawing.path('M-38 -36a38 38 0 0 1 76 0Z', lit(drawing, stone, -38, 76, 0.6))
      // The outer edge of the opening is an arc with the dome's own radius of 38, so it follows
      // the rim.
      drawing.path('M2 -74A38 38 0 0 1 30 -59L14 -36H-2Z', darker(tone.wall, 0.5))
      drawing.glow(10, -48, 26, tone.glint, 0.8)
      // A ledge over the seam between the dome and the walls; the walls then start 1 unit inside
      // it.
      drawing.path(box(-42, -38, 84, 5), tone.wall)
      drawing.path(box(-36, -34, 72, 38), lit(drawing, stone, -36, 72, 0.4))
      panes(drawing, tone, [
        [-28, -24],
        [-16, -24],
        [12, -24],
        [24, -24],
      ])
      drawing.path('M-5 4V-14a5 5 0 0 1 10 0V4Z', mix(tone.glint, tone.wall, 0.25))
    },
    tone.lightFrom,
  )
}

export const balloons: Monument = (drawing, random, tone, x, foot, size) => {
  const cloths = ['#e8604f', '#f2b84a', '#4f9fc0', '#8a6bd0', '#5fae7f']
  // Sorted from back to front: the largest and lowest balloon comes last and may cover the others.
  for (const [dx, dy, scale] of [
    [-0.95, 0.72, 0.34],
    [1.15, 0.9, 0.26],
    [0.55, 0.46, 0.42],
    [-0.2, 0.3, 0.72],
  ]) {
    const [first, second] = [random.pick(cloths), random.pick(['#fff2d8', '#f6d9a0', '#3f4f7c'])]
    standing(drawing, [x + dx * size, foot - dy * size, size * scale], () => {
      drawing.glow(0, -10, 34, tone.glint, 0.7)
      // Smaller balloons take on more of the wall colour, as if seen through more air: 0.40 at a
      // scale of 0.26, but 0.26 at 0.72.
      const cloth = (colour: string) => mix(colour, tone.wall, 0.18 + (1 - scale) * 0.3)
      const skin =
        'M0 -100C34 -100 42 -74 34 -52C28 -36 12 -26 8 -18H-8C-12 -26 -28 -36 -34 -52C-42 -74 -34 -100 0 -100Z'
      drawing.path(skin, cloth(first))
      drawing.path(
        'M0 -100C14 -100 18 -74 14 -52C12 -36 5 -26 3 -18H-3C-5 -26 -12 -36 -14 -52C-18 -74 -14 -100 0 -100Z',
        cloth(second),
      )
      // The same outline again, now as a see-through layer: bright towards the light and darker at
      // the far edge, so that both cloth colours are shaded as one round body.
      drawing.path(
        skin,
        drawing.radial(tone.lightFrom * 20, -78, 70, [
          [0, tone.light, 0.55],
          [0.5, tone.light, 0.05],
          [1, tone.wall, 0.5],
        ]),
      )
      drawing.stroke('M-7 -18L-5 -8M7 -18L5 -8', tone.wall, 1)
      drawing.path('M-6 -8H6L5 0H-5Z', mix('#8a5a38', tone.wall, 0.4))
    })
  }
}

/** Land that never came down. */
export const islands: Monument = (drawing, random, tone, x, foot, size) => {
  const grassy = mix(tone.wall, '#6fae7c', 0.4)
  for (const [dx, dy, scale] of [
    [0.95, 0.72, 0.34],
    [-0.9, 0.52, 0.42],
    [0.06, 0.34, 0.85],
  ]) {
    // Here iy is the level of the grass, and wide is half the island's width: size 200 at a scale
    // of 0.85 gives 105.4.
    const [ix, iy, wide] = [x + dx * size, foot - dy * size, size * scale * 0.62]
    let rock = `M${ix - wide} ${iy}`
    // The underside follows a sine, so it is shallow at both ends and deepest in the middle, with
    // a random factor that makes it ragged. Adding 0.1 repeatedly ends a hair below 1, so the last
    // point lands almost on the right edge. Parts beyond 1 would make the sine negative, and its
    // power NaN.
    for (let part = 0.1; part < 1; part += 0.1)
      rock += `L${(ix - wide + wide * 2 * part).toFixed(1)} ${(iy + Math.sin(part * Math.PI) ** 1.5 * wide * random.between(0.55, 1)).toFixed(1)}`
    drawing.path(`${rock}L${ix + wide} ${iy}Z`, lit(drawing, tone, ix - wide, wide * 2, 0.45))
    const fall = ix + wide * random.between(-0.6, 0.6)
    drawing.path(
      box(fall, iy, wide * 0.1, wide * 1.5),
      drawing.vertical(iy, iy + wide * 1.5, [
        [0, lighter(tone.light, 0.5), 0.9],
        [1, tone.light, 0],
      ]),
    )
    // The grass comes after the rock and the waterfall, and covers the edge where both begin.
    drawing.ellipse(ix, iy, wide * 1.02, wide * 0.13, grassy)
    for (let tree = 0; tree < 5; tree++) {
      const [tx, tall] = [ix + random.between(-0.85, 0.85) * wide, wide * random.between(0.2, 0.42)]
      drawing.path(
        polygon([tx - tall * 0.24, iy], [tx, iy - tall], [tx + tall * 0.24, iy]),
        mix(grassy, tone.wall, 0.5),
      )
    }
    // Only islands with a scale above 0.4 carry a house, so the smallest has none.
    if (scale > 0.4) house(drawing, random, tone, ix - wide * 0.1, iy, wide * 0.5)
  }
}

export const volcano: Monument = (drawing, random, tone, x, foot, size) => {
  const [fire, top] = ['#ff6a2a', foot - size * 0.78]
  drawing.glow(x, top, size * 0.8, fire, 0.8)
  // The smoke is drawn before the mountain, which hides its start. Age grows from 0 to just under
  // 1: older puffs drift away from the light, rise, swell from 0.05 to about 0.22 of the size, and
  // fade from 0.6 to 0.11.
  for (let puff = 0; puff < 34; puff++) {
    const age = puff / 34
    drawing.circle(
      x + tone.lightFrom * -age * size * 0.55 + random.between(-0.08, 0.08) * size,
      top - age * size * 0.42 + random.between(-0.04, 0.04) * size,
      size * (0.05 + age * 0.17),
      mix(mix(fire, tone.wall, 0.35 + age * 0.4), tone.light, age * 0.3),
      `opacity="${(0.6 - age * 0.5).toFixed(2)}"`,
    )
  }
  // Both flanks run from the crater's rim to 30 below the foot, so the base is lost in the ground.
  // The two short steps in the middle make the rim uneven.
  drawing.path(
    `M${x - size * 1.25} ${foot + 30}Q${x - size * 0.32} ${foot - size * 0.2} ${x - size * 0.15} ${top}L${x - size * 0.05} ${top + size * 0.04}L${x + size * 0.06} ${top + size * 0.02}L${x + size * 0.15} ${top}Q${x + size * 0.32} ${foot - size * 0.2} ${x + size * 1.25} ${foot + 30}Z`,
    lit(drawing, tone, x - size * 0.6, size * 1.2, 0.4),
  )
  // The sign of the bend sends a stream left or right, and 0.02 goes almost straight down. The t
  // command mirrors the curve before it, which gives the lava a smooth second bend, and the
  // gradient fades it out at the foot.
  for (const bend of [-0.3, 0.02, 0.34])
    drawing.stroke(
      `M${x + bend * size * 0.28} ${top + size * 0.04}q${bend * size * 0.2} ${size * 0.2} ${bend * size * 0.3} ${size * 0.32}t${bend * size * 0.7} ${size * random.between(0.2, 0.34)}`,
      drawing.vertical(top, foot, [
        [0, '#ffe08a'],
        [0.5, fire],
        [1, fire, 0],
      ]),
      size * 0.024,
    )
}

/** What the neighbours say they saw. */
export const saucer: Monument = (drawing, random, tone, x, foot, size) => {
  // One colour is picked for the beam, the dome and the lamps, so they seem to share a source.
  const ray = random.pick(['#9affc8', '#8fe0ff', '#ffe9a0'])
  house(drawing, random, tone, x + size * 0.62, foot, size * 0.34)
  standing(drawing, [x, foot, size], () => {
    // The beam widens from 26 units at the hull to 72 at the ground and thins out on the way down.
    drawing.path(
      'M-13 -76H13L36 4H-36Z',
      drawing.vertical(-78, 4, [
        [0, ray, 0.85],
        [1, ray, 0.1],
      ]),
    )
    drawing.ellipse(0, 3, 36, 5, ray, 'opacity="0.5"')
    // Its lowest point is at y -14, so the figure hangs in the beam, clear of the ground.
    drawing.path(
      'M-8 -26Q-9 -34 0 -33Q10 -35 11 -28L14 -32L15 -25L11 -23L10 -14H7L6 -20H-4L-5 -14H-8Z',
      darker(tone.wall, 0.4),
    )
    drawing.glow(0, -82, 60, ray, 0.7)
    drawing.path('M-15 -87a15 15 0 0 1 30 0Z', mix(ray, tone.wall, 0.35))
    // The hull follows the dome and hides its flat lower edge.
    drawing.ellipse(
      0,
      -83,
      44,
      9,
      lit(drawing, { ...tone, wall: mix(tone.wall, '#aab4c8', 0.4) }, -44, 88, 0.6),
    )
    // Seven lamps; those further out sit slightly higher, by 1.5 units at the ends, to follow the
    // curve of the hull.
    for (let lamp = -3; lamp <= 3; lamp++)
      drawing.circle(lamp * 11.5, -79.6 - Math.abs(lamp) * 0.5, 1.9, lighter(ray, 0.4))
  })
}

export const waterTower: Monument = (drawing, random, tone, x, foot, size) => {
  const rust = { ...tone, wall: mix(tone.wall, '#a8583a', 0.35) }
  standing(drawing, [x, foot, size], () => {
    // Legs and braces come first, so that the tank stands in front of their upper ends.
    drawing.stroke(
      'M-17 4L-12 -52M17 4L12 -52M-5 4L-4 -52M5 4L4 -52M-15 -16H15M-13.5 -34H13.5M-15 -16L13.5 -34M15 -16L-13.5 -34',
      tone.wall,
      1.8,
    )
    drawing.path(box(-20, -86, 40, 34), lit(drawing, rust, -20, 40, 0.5))
    drawing.path('M-23 -85L0 -101L23 -85Z', lit(drawing, rust, -23, 46, 0.7))
    drawing.stroke('M-20 -76H20M-20 -64H20', darker(rust.wall, 0.35), 1.2)
    // The platform covers the line where the tank meets the legs.
    drawing.path(box(-23, -53, 46, 3), tone.wall)
    // A separate mast beside the tower, with a beacon at its tip whose reds are fixed and take
    // nothing from the tone.
    drawing.stroke(
      'M68 4L74 -90L80 4M70 -26H78M71 -48H77M72.5 -68H75.5M70 -26L77 -48M78 -26L71 -48',
      tone.wall,
      1.4,
    )
    drawing.glow(74, -91, 16, '#ff5a4a', 0.9)
    drawing.circle(74, -91, 1.6, '#ff9a8a')
    const shack = random.between(-66, -52)
    drawing.path(
      `M${shack - 16} 4V-16L${shack} -24L${shack + 16} -14V4Z`,
      lit(drawing, tone, shack - 16, 32, 0.3),
    )
    // The window is placed from the same random middle as the shack, so the two move together.
    panes(drawing, tone, [[shack - 6, -12]], 7, 6)
  })
}

export const bigTop: Monument = (drawing, random, tone, x, foot, size) => {
  const cloth = random.pick(['#c8434a', '#3f6fae', '#7a4fae'])
  standing(drawing, [x, foot, size], () => {
    drawing.glow(0, -20, 90, tone.glint, 0.5)
    const stripes = 12
    for (let stripe = 0; stripe < stripes; stripe++) {
      // Splits the width from -1 to 1 into equal stripes; the first runs from -1 to about -0.83.
      // Roof and walls scale the same two numbers, which keeps their stripes in line.
      const [from, to] = [-1 + (2 * stripe) / stripes, -1 + (2 * (stripe + 1)) / stripes]
      // The share of wall colour grows with the distance from a point 0.6 towards the light. With
      // light from 1, the stripe starting at -1 gets 0.54 and the one at 0.5 gets 0.24.
      const colour = mix(
        stripe % 2 ? '#f6ead0' : cloth,
        tone.wall,
        0.22 + 0.2 * Math.abs(from + tone.lightFrom * -0.6),
      )
      drawing.path(`M0 -84Q${from * 16} -56 ${from * 62} -38H${to * 62}Q${to * 16} -56 0 -84Z`, colour)
      // The walls start at 58 where the roof ends at 62, which leaves the eaves jutting out.
      drawing.path(
        polygon([from * 58, -38], [to * 58, -38], [to * 60, 4], [from * 60, 4]),
        darker(colour, 0.14),
      )
    }
    drawing.path('M-9 4Q-8 -22 0 -32Q8 -22 9 4Z', lighter(tone.glint, 0.2))
    drawing.stroke('M0 -84V-100M-58 -38V-50M58 -38V-50', tone.wall, 1.4)
    drawing.path(
      'M0 -100L14 -95L0 -90ZM-58 -50L-48 -46L-58 -43ZM58 -50L68 -46L58 -43Z',
      mix(tone.glint, cloth, 0.3),
    )
    // Every other lamp hangs 1.6 lower. For odd negative numbers the remainder is -1, which still
    // counts as true, so both halves alternate alike.
    for (let lamp = -9; lamp <= 9; lamp++)
      drawing.circle(lamp * 6.7, -35 + (lamp % 2 ? 1.6 : 0), 1.3, lighter(tone.glint, 0.5))
  })
}

export const swordInStone: Monument = (drawing, random, tone, x, foot, size) => {
  // The stops at 0.5 and 0.52 lie so close that the colour jumps there, which makes a sharp ridge
  // down the middle of the blade.
  const steel = drawing.linear(
    [-5, 0],
    [5, 0],
    [
      [0, mix('#ffffff', tone.light, 0.3)],
      [0.5, '#dfe6f2'],
      [0.52, '#8a96ae'],
      [1, '#6a7690'],
    ],
  )
  drawing.glow(x, foot - size * 0.55, size * 0.75, tone.glint, 0.85)
  standing(drawing, [x, foot, size], () => {
    // The sword tilts about the lower end of its blade, so that end stays in place whatever the
    // angle.
    drawing.group(`transform="rotate(${random.between(-7, 7).toFixed(1)} 0 -20)"`, () => {
      drawing.path('M-4 -74H4V-20H-4Z', steel)
      drawing.path('M-17 -79Q0 -75 17 -79L16 -73Q0 -70 -16 -73Z', mix('#e8b04a', tone.wall, 0.15))
      drawing.path(box(-2.2, -94, 4.4, 17), mix('#7a3f2a', tone.wall, 0.3))
      drawing.circle(0, -96.5, 4, mix('#e8b04a', tone.wall, 0.1))
    })
    // The stone comes after the sword and covers the lowest part of the blade, so that it looks
    // stuck in.
    drawing.path('M-48 5L-34 -16L-14 -30L-3 -26L10 -31L30 -18L38 -6L52 5Z', lit(drawing, tone, -48, 100, 0.5))
    drawing.stroke('M0 -27L-5 -14L2 -4M-22 -22L-16 -8', darker(tone.wall, 0.4), 1.4)
  })
}

export const gate: Monument = (drawing, _, tone, x, foot, size) => {
  const red = { ...tone, wall: mix(tone.wall, '#d2452f', 0.62) }
  standing(drawing, [x, foot, size], () => {
    // The posts lean: their middles are 34 from the centre at the top and 38 at the foot, where
    // they are also a little thicker.
    for (const side of [-1, 1])
      drawing.path(
        polygon([side * 34 - 4, -78], [side * 34 + 4, -78], [side * 38 + 5, 5], [side * 38 - 5, 5]),
        lit(drawing, red, side * 36 - 5, 10, 0.5),
      )
    drawing.path(box(-46, -66, 92, 7), lit(drawing, red, -46, 92, 0.4))
    drawing.path(box(-4, -80, 8, 16), red.wall)
    drawing.path('M-64 -96Q0 -84 64 -96L60 -84Q0 -74 -60 -84Z', darker(tone.wall, 0.2))
    drawing.path('M-58 -86Q0 -76 58 -86L56 -79Q0 -70 -56 -79Z', lit(drawing, red, -58, 116, 0.4))
    // Each cord starts at the lower edge of the crossbeam, y -59, and ends at y -52, the top of
    // its lantern.
    for (const lantern of [-20, 20]) {
      drawing.stroke(`M${lantern} -59V-52`, tone.wall, 1)
      drawing.glow(lantern, -46, 22, tone.glint, 0.9)
      drawing.ellipse(lantern, -46, 4.4, 6, lighter(tone.glint, 0.3))
    }
  })
}

/** What is left standing after a battle. */
export const banners: Monument = (drawing, random, tone, x, foot, size) => {
  const dye = random.pick(['#b5382f', '#2f5f9c', '#c28a2f'])
  // The spears are planted in picture coordinates behind the flags, with their feet 14 below the
  // ground line. At size 200 the longest rises 100 and leans at most 24 to the side.
  for (let spear = 0; spear < 26; spear++) {
    const [dx, lean, tall] = [
      random.between(-1.1, 1.1),
      random.between(-0.12, 0.12),
      random.between(0.2, 0.5),
    ]
    drawing.stroke(
      `M${x + dx * size} ${foot + 14}l${lean * size} ${-tall * size}`,
      mix(tone.wall, tone.light, random.between(0, 0.15)),
      2.6,
    )
  }
  // The full-sized banner in the middle comes last, in front of the two smaller ones.
  for (const [dx, scale] of [
    [-0.7, 0.62],
    [0.62, 0.74],
    [0, 1],
  ]) {
    standing(
      drawing,
      [x + dx * size, foot + 6, size * scale],
      () => {
        // The pole leans a little, and the cloth starts at its upper end and flies to the right.
        // Mirroring the group when the light is on the right makes all the cloths point away from
        // it.
        drawing.stroke('M0 2L3 -96', tone.wall, 2)
        drawing.path(
          'M3 -93Q16 -98 28 -91T52 -92L46 -84L53 -77L44 -70L50 -62L38 -64Q28 -60 18 -64T2.4 -62Z',
          lit(drawing, { ...tone, wall: mix(dye, tone.wall, 0.3) }, 2, 50, 0.4),
        )
        drawing.circle(24, -78, 6.5, mix('#f6e0a8', tone.wall, 0.25))
      },
      tone.lightFrom === 1 ? -1 : 1,
    )
  }
}

export const streetLamp: Monument = (drawing, _, tone, x, foot, size) => {
  const iron = darker(tone.wall, 0.35)
  standing(
    drawing,
    [x, foot, size],
    () => {
      // The cone of light goes under everything else, so that post, lantern and bench stand out
      // against it.
      drawing.path(
        'M-7 -84H7L52 6H-52Z',
        drawing.vertical(-84, 6, [
          [0, tone.glint, 0.6],
          [1, tone.glint, 0.08],
        ]),
      )
      drawing.glow(0, -87, 52, tone.glint, 1)
      drawing.stroke('M0 5V-78M-6 -70H6', iron, 2.6)
      drawing.path('M-4 5L-2.6 -10H2.6L4 5Z', iron)
      drawing.path('M-4 -79H4L6.4 -92H-6.4Z', lighter(tone.glint, 0.5))
      drawing.path('M-8.4 -92H8.4L0 -100Z', iron)
      // Back and seat of the bench share one path; the legs follow as strokes. It stands to the
      // right of the post, and the mirroring moves it to the side away from the light.
      drawing.path('M20 -15H62V-12H20ZM20 -27H62V-23H20ZM20 -21H62V-18H20Z', iron)
      drawing.stroke('M24 5V-27M58 5V-27', iron, 2)
      // Its base lies at y -15, the upper edge of the seat, so it sits on the bench.
      drawing.path('M34 -15Q33 -30 37 -33Q34 -40 40 -41Q46 -40 43 -33Q48 -30 48 -15Z', darker(iron, 0.3))
    },
    tone.lightFrom === 1 ? -1 : 1,
  )
}

export const skullRock: Monument = (drawing, _, tone, x, foot, size) => {
  const bone = { ...tone, wall: mix(tone.wall, '#d8d0b8', 0.28) }
  standing(drawing, [x, foot, size], () => {
    drawing.path(
      'M-52 6C-64 -44 -44 -94 0 -94C44 -94 64 -44 52 6L34 6L30 -4L22 6H-22L-30 -4L-34 6Z',
      lit(drawing, bone, -58, 116, 0.55),
    )
    const hollow = darker(tone.wall, 0.65)
    // One set of numbers makes both eyes: the side flips the position and the tilt, so they stay
    // symmetrical.
    for (const side of [-1, 1]) {
      drawing.ellipse(side * 22, -42, 14, 15, hollow, `transform="rotate(${side * 12} ${side * 22} -42)"`)
      // The glow is laid over the dark hollow, so the light seems to come from inside.
      drawing.glow(side * 22, -40, 19, tone.glint, 0.8)
    }
    drawing.path('M0 -32L-7 -18H7Z', hollow)
    drawing.path('M-17 6V-5a17 8 0 0 1 34 0V6Z', mix(tone.glint, hollow, 0.25))
    drawing.glow(0, 2, 40, tone.glint, 0.8)
    // The teeth come after the mouth and its glow, and take the colour of the rock so that they
    // seem part of it.
    drawing.stroke('M-8 6V-11M0 6V-12M8 6V-11', bone.wall, 2.6)
    drawing.stroke('M12 -92L18 -78L12 -68L22 -60', darker(bone.wall, 0.4), 1.4)
  })
}

export const rocketLaunch: Monument = (drawing, random, tone, x, foot, size) => {
  const hull = { ...tone, wall: mix(tone.wall, '#e8ecf2', 0.5) }
  standing(drawing, [x, foot, size], () => {
    drawing.glow(0, -18, 80, tone.glint, 0.9)
    // The launch tower, with one arm at y -52 that reaches towards the hull.
    drawing.stroke(
      'M-30 4V-70M-38 4V-70M-38 -10L-30 -22M-38 -22L-30 -34M-38 -34L-30 -46M-38 -46L-30 -58M-38 -58L-30 -70M-30 -52H-20',
      tone.wall,
      1.5,
    )
    // The flame starts 2 units above the hull's lower end and is drawn before it, so no gap shows
    // between them.
    drawing.path('M-9 -30Q0 26 9 -30Z', mix(tone.glint, '#ffffff', 0.5))
    drawing.path('M-11 -40L-22 -22L-10 -26ZM11 -40L22 -22L10 -26Z', mix('#d0483f', tone.wall, 0.3))
    drawing.path('M-10 -28C-14 -60 -10 -86 0 -104C10 -86 14 -60 10 -28Z', lit(drawing, hull, -12, 24, 0.6))
    // Repeats the tip of the hull in red, so it has to follow the hull.
    drawing.path('M-7 -86Q-4 -97 0 -104Q4 -97 7 -86Z', mix('#d0483f', tone.wall, 0.2))
    drawing.circle(0, -68, 4.4, lighter(tone.glint, 0.3), `stroke="${tone.wall}" stroke-width="1.6"`)
    // The distance from the middle, far, drives everything: at 0 a puff can rise by 12 and takes
    // the hot colour, while at either end it is 40 percent smaller, stays lower and takes the
    // colour of the light.
    for (let puff = 0; puff < 34; puff++) {
      const far = random.between(-1, 1)
      drawing.circle(
        far * 62,
        2 - random.next() * 12 * (1 - Math.abs(far) * 0.5),
        random.between(6, 13) * (1 - Math.abs(far) * 0.4),
        mix(tone.light, mix(tone.glint, '#ffffff', 0.5), 1 - Math.abs(far)),
        'opacity="0.4"',
      )
    }
  })
}

/** Homes under glass, where nothing else would live. */
export const colony: Monument = (drawing, random, tone, x, foot, size) => {
  // The largest dome comes last and stands in front of the two beside it.
  for (const [dx, scale] of [
    [-0.74, 0.5],
    [0.82, 0.6],
    [0.04, 1],
  ]) {
    standing(drawing, [x + dx * size, foot, size * scale], () => {
      drawing.glow(0, -24, 76, tone.glint, 0.45)
      for (let tower = -4; tower <= 4; tower++) {
        // Towers lose 12 percent of their height with each place from the middle, so the skyline
        // falls off with the dome: the outermost reach 28 at most.
        const [tall, tx] = [random.between(16, 54) * (1 - Math.abs(tower) * 0.12), tower * 9.4]
        drawing.path(
          box(tx - 3.4, -tall, 6.8, tall + 3),
          mix(tone.wall, tone.light, random.between(0.05, 0.3)),
        )
        // Floors are 7 apart and stop 3 short of the roof; a tower 30 high has them at 6, 13 and
        // 20. About six in ten are lit.
        for (let floor = 6; floor < tall - 3; floor += 7)
          if (random.chance(0.6)) drawing.path(box(tx - 2, -floor - 2, 4, 2.6), lighter(tone.glint, 0.3))
      }
      for (let tree = 0; tree < 6; tree++)
        drawing.circle(random.between(-40, 40), -3, random.between(3, 6), mix('#5fae7f', tone.wall, 0.4))
      // The glass is drawn over the towers and trees with low opacity, so they show through it.
      drawing.path(
        'M-54 3C-54 -44 -30 -70 0 -70C30 -70 54 -44 54 3Z',
        drawing.radial(tone.lightFrom * 26, -50, 84, [
          [0, '#ffffff', 0.5],
          [0.35, tone.light, 0.16],
          [1, tone.light, 0.28],
        ]),
        `stroke="${mix(tone.light, '#ffffff', 0.4)}" stroke-width="1.2" stroke-opacity="0.7"`,
      )
      // Covers the feet of the towers and the lower edge of the glass.
      drawing.path(box(-58, 0, 116, 6), tone.wall)
    })
  }
}

/** Only the tail, and next to it how small a boat is. */
export const whale: Monument = (drawing, random, tone, x, foot, size) => {
  // Picked once for the whole group, so the boat changes sides together with the rest.
  const side = random.chance(0.5) ? 1 : -1
  standing(
    drawing,
    [x, foot, size],
    () => {
      drawing.path(
        'M-13 4C-11 -26 -8 -44 -5 -58C-18 -62 -44 -66 -60 -92C-38 -90 -14 -90 0 -74C14 -90 38 -90 60 -92C44 -66 18 -62 5 -58C8 -44 11 -26 13 4Z',
        lit(drawing, { ...tone, wall: mix(tone.wall, '#2f4f6a', 0.3) }, -60, 120, 0.4),
      )
      drawing.stroke(
        'M-34 -80L-32 -66M34 -80L32 -66M-48 -84L-47 -74M48 -84L47 -74',
        lighter(tone.light, 0.4),
        1,
        'opacity="0.7"',
      )
      // Two flat ellipses of foam lie over the foot of the tail, so that it seems to rise out of
      // the water.
      drawing.ellipse(0, 4, 34, 4, lighter(tone.light, 0.3), 'opacity="0.65"')
      drawing.ellipse(0, 7, 58, 3, lighter(tone.light, 0.2), 'opacity="0.35"')
      // The hull is 32 units long, against 120 for the width of the flukes, which is what shows
      // the scale.
      drawing.path('M72 0H104L98 8H78Z', darker(tone.wall, 0.4))
      drawing.path('M84 0Q83 -9 86 -11a3 3 0 1 1 4 0Q93 -9 92 0Z', darker(tone.wall, 0.5))
      drawing.stroke('M88 -14L99 -20', darker(tone.wall, 0.4), 1)
      // The lantern hangs at the end of the pole drawn just before.
      drawing.glow(100, -18, 20, tone.glint, 1)
      drawing.circle(100, -17, 1.8, lighter(tone.glint, 0.5))
    },
    side,
  )
}

/** Somebody left it open, and the story has begun to come out. */
export const openBook: Monument = (drawing, random, tone, x, foot, size) => {
  const paper = mix('#f6ead0', tone.wall, 0.14)
  drawing.glow(x, foot - size * 0.4, size * 1.15, tone.glint, 0.95)
  standing(drawing, [x, foot, size], () => {
    // The light is strongest at the pages and fades to nothing at the top.
    drawing.path(
      'M-30 -20L-46 -104H46L30 -20Z',
      drawing.vertical(-104, -18, [
        [0, tone.glint, 0],
        [1, lighter(tone.glint, 0.4), 0.7],
      ]),
    )
    const rising = mix(tone.wall, tone.glint, 0.2)
    // Each row holds a tower's middle, height and half-width. The pointed roof adds 2.6
    // half-widths, so the middle one ends at about y -84.
    for (const [dx, tall, half] of [
      [-20, 22, 4],
      [-9, 38, 4.6],
      [3, 52, 5.4],
      [14, 32, 4.4],
      [23, 18, 3.6],
    ]) {
      drawing.path(
        polygon(
          [dx - half, -16],
          [dx - half, -16 - tall],
          [dx, -18 - tall - half * 2.6],
          [dx + half, -16 - tall],
          [dx + half, -16],
        ),
        lit(drawing, { ...tone, wall: rising }, dx - half, half * 2, 0.4),
      )
      drawing.path(box(dx - 0.9, -12 - tall, 1.8, 3.4), lighter(tone.glint, 0.5))
    }
    // Cover and pages come after the towers and hide their lower ends, which makes them grow out
    // of the book.
    drawing.path(
      'M-74 -4Q-36 -10 0 6Q36 -10 74 -4L78 4Q38 0 0 13Q-38 0 -78 4Z',
      mix('#8a3f38', tone.wall, 0.3),
    )
    // The side flips every x, so both pages come from the same path. The gradient also runs
    // outwards from the spine, which puts the glow in the fold on both.
    for (const side of [-1, 1]) {
      drawing.path(
        `M0 4Q${side * 14} -20 ${side * 42} -19T${side * 70} -14L${side * 74} -2Q${side * 36} -9 0 7Z`,
        drawing.linear(
          [0, 0],
          [side * 72, 0],
          [
            [0, mix(paper, tone.glint, 0.55)],
            [0.25, lighter(paper, 0.35)],
            [1, darker(paper, 0.14)],
          ],
        ),
      )
      // Three rows of writing, each 4 units below the last at the inner end and bent to follow the
      // page.
      for (let row = 0; row < 3; row++)
        drawing.stroke(
          `M${side * (17 + row * 1.5)} ${-11.5 + row * 4}Q${side * 40} ${-16 + row * 4} ${side * 62} ${-12 + row * 3.4}`,
          darker(paper, 0.4),
          0.8,
          'opacity="0.6"',
        )
    }
    // The height, up, drives the rest: from 0 to 1 the spread doubles from 26 to 52, while size
    // halves and opacity falls from 1 to 0.3.
    for (let mote = 0; mote < 40; mote++) {
      const up = random.next()
      drawing.circle(
        random.between(-1, 1) * (26 + up * 26),
        -24 - up * 84,
        random.between(0.4, 1.5) * (1.2 - up * 0.6),
        lighter(tone.glint, 0.5),
        `opacity="${(1 - up * 0.7).toFixed(2)}"`,
      )
    }
  })
}
