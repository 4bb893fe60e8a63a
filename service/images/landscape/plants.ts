/*
 * Draws plants as SVG path data, with y growing downwards, so a plant rises by subtracting from
 * its foot. Most functions return one string to fill; the bare tree and the old trunks keep apart
 * what needs its own stroke. Shapes that stand on the ground start a little below it, so that no
 * gap shows on a slope. Variation comes from the `Random` passed in, and each draw moves it on, so
 * adding, removing or reordering draws changes whatever is drawn after them from the same
 * generator.
 */
import type { Random } from '../../random'
import { line, polygon } from '../drawing'
import type { Point } from '../drawing'
import type { Ground } from './terrain'

export function fir(random: Random, x: number, foot: number, height: number) {
  // One tier for about 13 units of height, but at least 5: a fir of 130 gets 10, and one of 40
  // would get 3 and is raised to 5.
  const tiers = Math.max(5, Math.round(height / 13))
  const width = height * random.between(0.17, 0.23)
  // Lists one edge from top to bottom. It is called once for each side and draws afresh, so the
  // two edges are not mirror images.
  const side = (direction: number) => {
    const points: Point[] = []
    for (let tier = 1; tier <= tiers; tier++) {
      const part = tier / tiers
      // The exponent below 1 makes the top fuller than a straight cone: at a tenth of the way down
      // the reach is about 0.14 of the width, not 0.1.
      const reach = width * part ** 0.85 * random.between(0.8, 1.15)
      const y = foot - height + height * 0.93 * part
      // A branch tip that hangs slightly, then a notch back at 42% of the reach and a little
      // higher, which gives the saw-toothed edge.
      points.push(
        [x + direction * reach, y + height * 0.02],
        [x + direction * reach * 0.42, y - height * 0.008],
      )
    }
    return points
  }
  const trunk = height * 0.018
  // The outline runs down the right side, round the trunk and up the left. The left edge has to be
  // reversed, or the line would jump back to the top and cross itself.
  return polygon(
    [x, foot - height],
    ...side(1),
    [x + trunk, foot - height * 0.08],
    [x + trunk, foot + 8],
    [x - trunk, foot + 8],
    [x - trunk, foot - height * 0.08],
    ...side(-1).reverse(),
  )
}

/** A wood along the ground, in one path; it leaves open what `isClear` names. */
export function firs(
  random: Random,
  ground: Ground,
  [from, to]: [number, number],
  [low, high]: [number, number],
  density: number,
  isClear: (x: number) => boolean = () => false,
) {
  let path = ''
  // The step depends on the tallest allowed fir, not the one just drawn: with `high` 60 and
  // density 1 it is 4.5 to 18 units. `density` must be above 0, since a negative one would walk
  // left without end.
  for (let x = from; x < to; x += (random.between(0.25, 1) * high * 0.3) / density) {
    if (isClear(x)) continue
    const tall = random.between(low, high)
    // So deep that no light falls through below the branches.
    path += fir(random, x, ground(x) + 6 + tall * 0.06, tall)
  }
  return path
}

/** A leafless tree that leans to one side: its branches by thickness, to stroke. */
export function bareTree(random: Random, x: number, foot: number, height: number, lean: number) {
  // Keyed by stroke width, with all branches of one width joined in a single path. Thicker widths
  // are entered first.
  const branches = new Map<number, string>()
  const grow = ([x, y]: Point, angle: number, length: number, width: number) => {
    const bend = angle + random.between(-0.4, 0.4)
    const middle: Point = [x + Math.cos(angle) * length * 0.5, y + Math.sin(angle) * length * 0.5]
    const end: Point = [middle[0] + Math.cos(bend) * length * 0.5, middle[1] + Math.sin(bend) * length * 0.5]
    const path = `M${x.toFixed(1)} ${y.toFixed(1)}Q${line([middle])} ${line([end])}`
    branches.set(width, (branches.get(width) ?? '') + path)
    // Each fork has 0.6 of the width, rounded to one decimal, and growth ends below 1. A height of
    // 200 gives 10, 6, 3.6, 2.2 and 1.3, then stops at 0.8: five levels and 31 branches.
    const next = Math.round(width * 0.6 * 10) / 10
    if (next < 1) return
    const spread = random.between(0.5, 0.85)
    grow(end, bend - spread * random.between(0.4, 1), length * random.between(0.62, 0.84), next)
    grow(end, bend + spread * random.between(0.4, 1), length * random.between(0.62, 0.84), next)
  }
  // An angle of -π/2 points straight up, so a positive `lean`, in radians, tips the tree to the
  // right.
  grow([x, foot + 8], -Math.PI / 2 + lean, height * 0.34, height * 0.05)
  return branches
}

export function grass(random: Random, ground: Ground, width: number, height: number) {
  let path = ''
  for (let x = -4; x < width; x += random.between(3, 9)) {
    const [foot, tall, lean] = [ground(x) + 6, height * random.between(0.35, 1), random.between(-7, 7)]
    // One closed blade: up from the left of its base to a tip moved by `lean`, then back down to
    // the right.
    path += `M${(x - 1.6).toFixed(1)} ${foot.toFixed(1)}Q${x.toFixed(1)} ${(foot - tall * 0.6).toFixed(1)} ${(x + lean).toFixed(1)} ${(foot - tall).toFixed(1)}Q${(x + 1.6).toFixed(1)} ${(foot - tall * 0.5).toFixed(1)} ${(x + 1.8).toFixed(1)} ${foot.toFixed(1)}Z`
  }
  return path
}

/** Old trunks that rise out of the picture, and the stumps of their branches, to stroke. */
export function trunks(
  random: Random,
  ground: Ground,
  width: number,
  thickness: number,
  isClear: (x: number) => boolean,
) {
  let [stems, branches] = ['', '']
  for (let x = random.between(-20, 20); x < width + 30; x += thickness * random.between(2.2, 5)) {
    if (isClear(x)) continue
    const [half, lean, foot] = [
      thickness * random.between(0.3, 0.62),
      random.between(-34, 34),
      ground(x) + 20,
    ]
    // The foot flares to about five times `half`, and the top ends at y -10, outside the picture,
    // so no cut end shows.
    stems += `M${x - half * 2.4} ${foot}Q${x - half * 0.9} ${foot - half * 3} ${x - half + lean * 0.4} ${foot * 0.5}L${x - half * 0.7 + lean} -10H${x + half * 0.7 + lean}L${x + half + lean * 0.4} ${foot * 0.5}Q${x + half * 0.9} ${foot - half * 3} ${x + half * 2.6} ${foot}Z`
    const count = random.whole(2, 5)
    for (let branch = 0; branch < count; branch++) {
      const [side, y] = [random.chance(0.5) ? 1 : -1, foot * random.between(0.1, 0.6)]
      // Follows the lean of the trunk so that the stump starts inside it: no shift at the foot,
      // the full `lean` at y 0.
      const start = x + lean * (1 - y / foot)
      const reach = side * thickness * random.between(1, 2.6)
      branches += `M${start} ${y}Q${start + reach * 0.6} ${y - thickness * 0.2} ${start + reach} ${y - thickness * random.between(0.5, 1.4)}`
    }
  }
  return { stems, branches }
}

/** Leaves that hang into the picture from above, deepest at its sides. */
export function canopy(random: Random, width: number, depth: number) {
  let path = `M-10 -10H${width + 10}V4H-10Z`
  for (let x = -10; x < width + 10; x += depth * 0.07) {
    // Is 0 in the middle and 1 at the sides. With a depth of 100 the leaves hang 14 to 25 deep in
    // the middle and 55 to 100 at the sides.
    const edge = Math.abs(x / width - 0.5) * 2
    const drop = depth * (0.25 + edge * 0.75) * random.between(0.55, 1)
    const size = depth * random.between(0.06, 0.1)
    path += `M${x.toFixed(1)} -5h${(size * 1.6).toFixed(1)}V${drop.toFixed(1)}h${(-size * 1.6).toFixed(1)}Z`
    for (let leaf = 0; leaf < 14; leaf++) {
      // Squaring the draw gathers leaves near the lower edge, where they break up the straight end
      // of the column: 0.5 puts a leaf only a quarter of the way up.
      const [leafX, leafY] = [
        x + random.between(-0.6, 2.2) * size,
        drop - random.next() ** 2 * drop + size * 0.3,
      ]
      const [rx, ry] = [size * random.between(0.25, 0.7), size * random.between(0.16, 0.36)]
      const turn = random.whole(-50, 50)
      const [dx, dy] = [rx * Math.cos((turn * Math.PI) / 180), rx * Math.sin((turn * Math.PI) / 180)]
      const arc = `a${rx.toFixed(1)} ${ry.toFixed(1)} ${turn} 0 1`
      // An ellipse made of two half arcs, because an SVG arc that ends where it starts draws
      // nothing.
      path += `M${(leafX - dx).toFixed(1)} ${(leafY - dy).toFixed(1)}${arc} ${(dx * 2).toFixed(1)} ${(dy * 2).toFixed(1)}${arc} ${(-dx * 2).toFixed(1)} ${(-dy * 2).toFixed(1)}Z`
    }
  }
  return path
}

export function cactus(random: Random, x: number, foot: number, height: number) {
  const half = height * 0.075
  // The sides stop `wide` short of `to`, and the half circle on top fills the rest, so the column
  // peaks exactly at `to`.
  const column = (at: number, from: number, to: number, wide: number) =>
    `M${at - wide} ${from}V${to + wide}a${wide} ${wide} 0 0 1 ${wide * 2} 0V${from}Z`
  const arm = (side: number) => {
    const [low, high, reach] = [
      foot - height * random.between(0.3, 0.5),
      foot - height * random.between(0.65, 0.85),
      half * 3.4,
    ]
    // Ordered from left to right for either side, so the bar runs the same way round as the
    // columns. Opposite directions could cancel out where they overlap under the nonzero fill
    // rule.
    const elbow = side > 0 ? [x, x + reach] : [x - reach, x]
    return (
      column(x + side * reach, low, high, half * 0.7) +
      polygon([elbow[0], low - half * 1.4], [elbow[1], low - half * 1.4], [elbow[1], low], [elbow[0], low])
    )
  }
  return column(x, foot, foot - height, half) + arm(1) + (random.chance(0.7) ? arm(-1) : '')
}

/** A frond that bends over; `lean` is the way it goes, from -1 to 1. */
export function fern(x: number, foot: number, length: number, lean: number) {
  // With `lean` 0 the stem is straight and `length` high. With 1 it ends `length` to the side and
  // half as high, dipping slightly after its highest point.
  const stem = (part: number): Point => [
    x + lean * length * part ** 1.3,
    foot - length * (part - 0.5 * Math.abs(lean) * part ** 2.4),
  ]
  const leaves = 13
  let path = ''
  for (let leaf = 1; leaf < leaves; leaf++) {
    const [from, to] = [stem(leaf / leaves), stem((leaf + 0.7) / leaves)]
    // The leaflets are longest near the sixth of twelve pairs and shorter towards both ends.
    const reach = length * 0.23 * Math.sin((Math.PI * (leaf + 2.4)) / (leaves + 3.4))
    const [dx, dy] = [to[0] - from[0], to[1] - from[1]]
    const size = Math.hypot(dx, dy)
    for (const side of [-1, 1]) {
      // Goes a full `reach` square to the stem and half of it forward, so the leaflets point
      // towards the tip. Dividing by `size` needs a `length` other than 0.
      const tip: Point = [
        to[0] + (dx / size) * reach * 0.5 - ((side * dy) / size) * reach,
        to[1] + (dy / size) * reach * 0.5 + ((side * dx) / size) * reach,
      ]
      path += polygon(from, tip, to)
    }
  }
  return path + polygon([x - 3, foot], ...[0.25, 0.5, 0.75, 1].map(stem), [x + 3, foot])
}
