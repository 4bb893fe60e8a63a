/*
 * Builds the shape of the land as functions from x to y, then samples them to paint the ground and
 * its lit slopes. Noise underlies both hills and mountains. All randomness is spent when a ground
 * is made, so asking it for the same x again gives the same y, which the slopes rely on to follow
 * the painted outline.
 */
import type { Random } from '../../random'
import { lighter, mix } from '../colour'
import { line, polygon } from '../drawing'
import type { Drawing, Point } from '../drawing'

const STEP = 8
/**
 * Carries the outline past both side edges of the picture.
 */
const MARGIN = 16

/** A wavering value in [-1, 1] that changes smoothly along x; `length` is that of its longest waves. */
export function noise(random: Random, length: number, octaves = 4) {
  const values = Array.from({ length: 256 }, () => random.between(-1, 1))
  const wave = (x: number) => {
    const [index, part] = [Math.floor(x), x - Math.floor(x)]
    // The mask wraps the index round the 256 values and also works left of zero: -1 becomes 255.
    const [from, to] = [values[index & 255], values[(index + 1) & 255]]
    // The curve is flat at both ends of each step, so neighbouring steps join without a kink.
    return from + (to - from) * part * part * (3 - 2 * part)
  }
  return (x: number) => {
    let sum = 0
    // Each octave is twice as fine and half as strong. The shift of 37 keeps them from all reading
    // the same value at x = 0.
    for (let octave = 0; octave < octaves; octave++)
      sum += wave((x / length) * 2 ** octave + octave * 37) / 2 ** octave
    // The weights 1, 1/2, 1/4 and so on add up to less than 2, so halving keeps the result in
    // range.
    return sum / 2
  }
}

/** The height of the ground at any x, as a y that grows downwards. */
export type Ground = (x: number) => number

export function hills(random: Random, base: number, height: number, length: number): Ground {
  const waver = noise(random, length)
  return (x) => base - height * waver(x)
}

export interface Peak {
  x: number
  /**
   * Measured up from the base, before crags are added.
   */
  height: number
}

export function mountains(random: Random, width: number, base: number, height: number, count: number) {
  const peaks = Array.from({ length: count }, (_, index): Peak & { steepness: number } => ({
    x: ((index + random.between(0.15, 0.85)) / count) * width,
    height: height * random.between(0.45, 1),
    steepness: random.between(0.75, 1.35),
  }))
  const crags = noise(random, 90, 5)
  const ground: Ground = (x) => {
    const heights = peaks.map((peak) => peak.height - Math.abs(x - peak.x) * peak.steepness)
    // The tallest slope wins at each x, and the 0 keeps the land at the base between peaks or when
    // there are none.
    return base - Math.max(0, ...heights) - crags(x) * height * 0.12
  }
  return { ground, peaks }
}

export function along(ground: Ground, from: number, to: number, step = STEP): Point[] {
  const points: Point[] = []
  for (let x = from; x < to; x += step) points.push([x, ground(x)])
  // The end is added exactly, whatever the step: 0 to 20 by 8 gives 0, 8, 16, 20.
  return [...points, [to, ground(to)]]
}

/** Fills the ground down to the picture's lower edge; mist gathers at its foot. */
export function drawGround(drawing: Drawing, ground: Ground, colour: string, mist: string, depth = 260) {
  const surface = along(ground, -MARGIN, drawing.width + MARGIN)
  const top = Math.min(...surface.map(([, y]) => y))
  const fill = drawing.vertical(top, top + depth, [
    [0, colour],
    [0.35, mix(colour, mist, 0.12)],
    [1, mix(colour, mist, 0.6)],
  ])
  drawing.path(polygon(...surface, [drawing.width + MARGIN, drawing.height], [-MARGIN, drawing.height]), fill)
}

/** Catches the light on the sides that face it, so that mountains have bodies and not only outlines. */
export function lightSlopes(
  drawing: Drawing,
  random: Random,
  ground: Ground,
  peaks: Peak[],
  lightX: number,
  colour: string,
  strength: number,
) {
  for (const peak of peaks) {
    // Smaller y is higher, so a summit with higher ground 24 units to either side is buried in a
    // neighbour's flank.
    const isHidden = [-24, 24].some((aside) => ground(peak.x + aside) < ground(peak.x))
    if (isHidden) continue
    const side = lightX < peak.x ? -1 : 1
    const reach = peak.height * random.between(0.55, 0.8)
    const top = ground(peak.x)
    const outer: Point[] = [[peak.x, top + 1]]
    for (let distance = 10; distance < reach; distance += 10) {
      const x = peak.x + side * distance
      // Stops where the land climbs again, at the next mountain.
      if (ground(x) < outer[outer.length - 1][1] - 8) break
      outer.push([x, ground(x) + 1])
    }
    const foot = outer[outer.length - 1]
    const inner: Point[] = []
    // Runs back from the foot to the summit, so that outer and inner edges form one closed
    // outline.
    for (let part = 0.94; part > 0.05; part -= random.between(0.1, 0.18)) {
      const swing = random.between(-0.2, 0.16) * reach * part
      const away = Math.abs(foot[0] - peak.x) * part * 0.28
      inner.push([peak.x + side * away + swing, top + (foot[1] - top) * part + reach * 0.1 * part])
    }
    const fill = drawing.vertical(top, foot[1] + reach * 0.1, [
      [0, lighter(colour, 0.2), strength],
      [0.5, colour, strength * 0.5],
      [1, colour, 0],
    ])
    drawing.path(`M${line([...outer, ...inner])}Z`, fill)
  }
}
