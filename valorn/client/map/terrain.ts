/** A piece of land as lines to draw, on a square of 100 by 100. */
export interface Terrain {
  /** Lines through points of the same height. */
  heights: string
  mountains: string
  woods: string
  water: string
}

interface Spot {
  x: number
  y: number
  width: number
  height: number
}

/**
 * Imagines the land of a region. It looks the same at every visit, for its name decides. `detail` is the number of
 * steps along each side, and where something stands (`taken`) there is no sign.
 */
export function imagineTerrain(name: string, detail: number, taken: Spot[] = []): Terrain {
  const chance = chanceOf(name)
  const heightAt = (x: number, y: number) => {
    const hills = smooth(chance, x / 34, y / 34) * 0.62 + smooth(chance, x / 15 + 50, y / 15) * 0.28
    return hills + smooth(chance, x / 7, y / 7 + 90) * 0.1
  }
  return { heights: drawHeights(heightAt, detail), ...drawSigns(heightAt, chance, taken) }
}

type Height = (x: number, y: number) => number
/** From 0 to 1, the same for the same point. */
type Chance = (x: number, y: number) => number

function chanceOf(name: string): Chance {
  let seed = 7
  for (const character of name) seed = Math.imul(seed ^ character.codePointAt(0)!, 0x9e3779b1)
  return (x, y) => {
    let mixed = seed ^ Math.imul(x, 0x85ebca6b) ^ Math.imul(y, 0xc2b2ae35)
    mixed = Math.imul(mixed ^ (mixed >>> 15), 0x2c1b3c6d)
    mixed = Math.imul(mixed ^ (mixed >>> 13), 0x297a2d39)
    return ((mixed ^ (mixed >>> 16)) >>> 0) / 4294967296
  }
}

/** Chance at whole points, and a soft way from each to the next. */
function smooth(chance: Chance, x: number, y: number) {
  const [left, top] = [Math.floor(x), Math.floor(y)]
  const ease = (share: number) => share * share * (3 - 2 * share)
  const [across, down] = [ease(x - left), ease(y - top)]
  const row = (y: number) => chance(left, y) * (1 - across) + chance(left + 1, y) * across
  return row(top) * (1 - down) + row(top + 1) * down
}

const levels = [0.28, 0.36, 0.44, 0.52, 0.6, 0.68, 0.76]

/** Goes through a net of squares, and draws where each level enters and leaves one. */
function drawHeights(heightAt: Height, detail: number) {
  const step = 100 / detail
  const heights = Array.from({ length: detail + 1 }, (_, row) =>
    Array.from({ length: detail + 1 }, (_, column) => heightAt(column * step, row * step)),
  )
  const lines: string[] = []
  for (let row = 0; row < detail; row++) {
    for (let column = 0; column < detail; column++) {
      const corners = [
        [column, row],
        [column + 1, row],
        [column + 1, row + 1],
        [column, row + 1],
      ]
      for (const level of levels) {
        const crossings = corners.flatMap(([x, y], index) => {
          const [nextX, nextY] = corners[(index + 1) % 4]
          const [here, there] = [heights[y][x], heights[nextY][nextX]]
          if (here > level === there > level) return []
          const share = (level - here) / (there - here)
          return [`${round((x + (nextX - x) * share) * step)} ${round((y + (nextY - y) * share) * step)}`]
        })
        for (let index = 0; index < crossings.length; index += 2) {
          lines.push(`M${crossings[index]}L${crossings[index + 1]}`)
        }
      }
    }
  }
  return lines.join('')
}

const round = (value: number) => Math.round(value * 10) / 10

const SPACING = 7

const signs = {
  peak: { kind: 'mountains', path: 'm-2.4 1.5l2.4-3.9l2.4 3.9m-2.4-3.9l.7 2l-.9 1' },
  hill: { kind: 'mountains', path: 'm-1.8 .8q1.8-2.5 3.6 0' },
  tree: { kind: 'woods', path: 'm0 1.5v-1m-1.1 0l1.1-2.4l1.1 2.4z' },
  wave: { kind: 'water', path: 'm-2 0q1-1 2 0t2 0' },
} as const

function drawSigns(heightAt: Height, chance: Chance, taken: Spot[]) {
  const drawn = { mountains: '', woods: '', water: '' }
  for (let row = SPACING; row < 100 - SPACING / 2; row += SPACING) {
    for (let column = SPACING; column < 100 - SPACING / 2; column += SPACING) {
      // Every other row is shifted, and nothing stands quite in line.
      const shift = (row / SPACING) % 2 === 0 ? SPACING / 2 : 0
      const x = column + shift - SPACING / 4 + (chance(column, row + 400) - 0.5) * SPACING * 0.4
      const y = row + (chance(column + 400, row) - 0.5) * SPACING * 0.5
      const isFree = taken.every(
        (spot) => Math.abs(x - spot.x) > spot.width / 2 + 3 || Math.abs(y - spot.y) > spot.height / 2 + 2.5,
      )
      const sign = signFor(heightAt(x, y), chance(column + 900, row + 900))
      if (isFree && sign) drawn[sign.kind] += `M${round(x)} ${round(y)}${sign.path}`
    }
  }
  return drawn
}

function signFor(height: number, luck: number) {
  if (height > 0.62) return luck < 0.85 ? signs.peak : undefined
  if (height > 0.53) return luck < 0.4 ? signs.hill : undefined
  if (height > 0.4) return luck < 0.5 ? signs.tree : undefined
  if (height < 0.32) return luck < 0.75 ? signs.wave : undefined
}
