/*
 * Paints what lies above the ground: the colour gradient, stars, sun, moon or planet, clouds,
 * aurora and birds. The functions keep no state of their own; they add shapes to the given drawing
 * and, apart from the gradient, take their variety from the given random source, so both the order
 * of calls and the number of draws shape the picture. Later shapes cover earlier ones, which is
 * why the full-width sky has to come first. Heights are y values that grow downwards, towards the
 * horizon.
 */
import type { Random } from '../../random'
import { darker, lighter, mix } from '../colour'
import { box, smooth } from '../drawing'
import type { Drawing, Point } from '../drawing'
import type { Mood } from './moods'
import { noise } from './terrain'

export interface Light {
  x: number
  y: number
}

export function drawSky(drawing: Drawing, { sky }: Mood, horizon: number) {
  const fill = drawing.vertical(drawing.top, horizon, [
    [0, sky[0]],
    [0.42, sky[1]],
    [0.78, sky[2]],
    [1, sky[3]],
  ])
  // The box is as tall as the whole drawing, but the gradient ends at the horizon, where sky[3] is
  // reached.
  drawing.path(box(0, drawing.top, drawing.width, drawing.height), fill)
}

export function drawStars(drawing: Drawing, random: Random, amount: number, horizon: number) {
  const count = Math.round(420 * amount)
  for (let index = 0; index < count; index++) {
    // The power crowds stars near the top, and 0.9 keeps them off the horizon: a draw of 0.25
    // gives 0.125 * 0.9, about 0.11 of the way down.
    const depth = random.next() ** 1.5 * 0.9
    const y = drawing.top + depth * (horizon - drawing.top)
    const size = random.next() ** 6 * 2.2 + 0.75
    const opacity = (1 - depth) * random.between(0.35, 1)
    drawing.circle(random.between(0, drawing.width), y, size, '#fff', `opacity="${opacity.toFixed(2)}"`)
  }
}

export function drawLight(drawing: Drawing, random: Random, { body, light, sky }: Mood, { x, y }: Light) {
  // The random factor is drawn even for 'none', whose radius stays 0.
  const radius = { sun: 46, moon: 58, planet: 150, none: 0 }[body] * random.between(0.85, 1.25)
  drawing.glow(x, y, 520, light, body === 'planet' ? 0.28 : 0.5)
  if (body === 'none') return
  drawing.glow(x, y, radius * 2.6, light, 0.75)

  if (body === 'sun') {
    drawing.circle(
      x,
      y,
      radius,
      drawing.radial(x, y, radius, [
        [0, '#ffffff'],
        [0.7, lighter(light, 0.7)],
        [1, lighter(light, 0.35)],
      ]),
    )
    return
  }
  const shade = mix(light, sky[1], body === 'planet' ? 0.75 : 0.35)
  const [bright, face] = body === 'moon' ? ['#ffffff', lighter(light, 0.5)] : [lighter(light, 0.55), light]
  // The highlight sits up and to the left. The farthest rim point is about 1.64 radii from it, so
  // a gradient of 1.7 radii still spans the whole disc.
  const disc = drawing.radial(x - radius * 0.45, y - radius * 0.45, radius * 1.7, [
    [0, bright],
    [0.45, face],
    [1, shade],
  ])
  // Half the ring goes under the disc and half over it, so these two calls must stay on either
  // side of the disc.
  if (body === 'planet') drawRing(drawing, x, y, radius, light, 'behind')
  drawing.circle(x, y, radius, disc)
  drawing.group(drawing.clip(discPath(x, y, radius)), () => {
    if (body === 'moon') {
      for (let crater = 0; crater < 7; crater++) {
        const [dx, dy] = [random.between(-0.7, 0.7) * radius, random.between(-0.7, 0.7) * radius]
        drawing.circle(x + dx, y + dy, radius * random.between(0.08, 0.26), shade, 'opacity="0.22"')
      }
      // Leaves only the group's callback; drawLight itself carries on after the group.
      return
    }
    const waver = noise(random, 70)
    for (let band = -0.9; band < 1; band += random.between(0.12, 0.3)) {
      const points = Array.from({ length: 9 }, (_, index): Point => {
        const bandX = x + radius * (index / 4 - 1)
        // Adding band * 400 reads a different stretch of the noise for each band, so neighbours
        // don't ripple alike. The last term tilts the band, by 0.24 radii at the ninth point.
        return [bandX, y + band * radius + waver(bandX + band * 400) * radius * 0.09 + index * radius * 0.03]
      })
      drawing.stroke(
        smooth(points, { closed: false }),
        random.chance(0.5) ? shade : lighter(light, 0.4),
        radius * random.between(0.03, 0.13),
        'opacity="0.3"',
      )
    }
    const night = drawing.radial(x - radius * 0.5, y - radius * 0.5, radius * 1.9, [
      [0.45, darker(sky[0], 0.3), 0],
      [1, darker(sky[0], 0.3), 0.95],
    ])
    drawing.circle(x, y, radius + 1, night)
  })
  if (body === 'planet') drawRing(drawing, x, y, radius, light, 'before')
}

/**
 * Two half circles, because an SVG arc that ends where it starts draws nothing.
 */
const discPath = (x: number, y: number, radius: number) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${radius * 2} 0a${radius} ${radius} 0 1 0 ${-radius * 2} 0Z`

function drawRing(
  drawing: Drawing,
  x: number,
  y: number,
  radius: number,
  colour: string,
  half: 'behind' | 'before',
) {
  // Both arcs run from left to right; sweep 1 passes over the top, the far half, and sweep 0 under
  // the bottom, the near one.
  const sweep = half === 'before' ? 0 : 1
  drawing.group(`transform="rotate(-18 ${x} ${y})"`, () => {
    for (const [size, width, opacity] of [
      [1.95, 0.13, 0.35],
      [1.7, 0.17, 0.6],
      [1.47, 0.06, 0.4],
    ]) {
      const [rx, ry] = [radius * size, radius * size * 0.24]
      drawing.add(
        `<path d="M${x - rx} ${y}A${rx} ${ry} 0 0 ${sweep} ${x + rx} ${y}" fill="none" stroke="${lighter(colour, 0.3)}" stroke-width="${radius * width}" opacity="${opacity}"/>`,
      )
    }
  })
}

/** Long, soft banks, brighter where they near the light. */
export function drawClouds(
  drawing: Drawing,
  random: Random,
  { sky, light }: Mood,
  at: Light,
  horizon: number,
  count: number,
) {
  for (let bank = 0; bank < count; bank++) {
    // Gives each bank its own slice of the sky, from the top down: with a count of 5, the first
    // gets 0.04 to 0.16.
    const part = (bank + random.between(0.2, 0.8)) / count
    const [x, y] = [
      random.between(0, drawing.width),
      drawing.top + (horizon - drawing.top) * (0.08 + part * 0.86),
    ]
    const length = random.between(160, 400) * (0.6 + part * 0.7)
    const nearness = Math.max(0, 1 - Math.hypot(x - at.x, y - at.y) / 480)
    const colour = lighter(mix(mix(sky[1], sky[3], 0.25 + part * 0.6), light, 0.15 + nearness * 0.6), 0.08)
    for (let puff = 0; puff < 6; puff++) {
      const size = length * random.between(0.35, 1) * (1 - puff * 0.09)
      const [puffX, puffY] = [
        x + random.between(-0.75, 0.75) * length,
        y - puff * length * 0.016 + random.between(-5, 5),
      ]
      // Centred on 0, 0 like the circle, so that the transform moves and flattens both together.
      const fill = drawing.radial(0, 0, size, [
        [0, colour, 0.34 + nearness * 0.2],
        [0.55, colour, 0.17],
        [1, colour, 0],
      ])
      drawing.circle(
        0,
        0,
        size,
        fill,
        `transform="translate(${puffX.toFixed(1)} ${puffY.toFixed(1)}) scale(1 ${random.between(0.07, 0.13).toFixed(3)})"`,
      )
    }
  }
}

export function drawAurora(drawing: Drawing, random: Random, colours: string[], horizon: number) {
  for (const colour of colours) {
    const base = horizon * random.between(0.2, 0.5)
    const waver = noise(random, 260, 2)
    // Strips are 14.6 wide but 14 apart, and the overlap hides the seams.
    for (let x = -10; x < drawing.width + 10; x += 14) {
      const foot = base + waver(x) * 130
      // With two octaves the noise stays within 0.75 of zero, so the length runs from 132 to 312
      // and can't turn negative.
      const length = 150 + 120 * (waver(x * 2.3 + 900) + 0.6)
      const fill = drawing.vertical(foot - length, foot, [
        [0, colour, 0],
        [0.75, colour, 0.2 + 0.16 * waver(x * 5)],
        [1, colour, 0],
      ])
      drawing.add(`<rect x="${x}" y="${foot - length}" width="14.6" height="${length}" fill="${fill}"/>`)
    }
  }
}

export function drawBirds(drawing: Drawing, random: Random, colour: string, around: Point) {
  const count = random.whole(3, 8)
  for (let bird = 0; bird < count; bird++) {
    const [x, y] = [around[0] + random.between(-110, 110), around[1] + random.between(-50, 50)]
    const span = random.between(5, 13)
    const lift = span * random.between(0.3, 0.7)
    drawing.stroke(
      `M${x - span} ${y - lift}Q${x - span * 0.4} ${y - lift * 1.1} ${x} ${y}Q${x + span * 0.4} ${y - lift * 1.1} ${x + span} ${y - lift}`,
      colour,
      1.8,
      'opacity="0.75"',
    )
  }
}
