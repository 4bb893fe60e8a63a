import type { Region } from '../../engine'

export type Cell = Pick<Region, 'x' | 'y'> & { region?: Region }

/** The cells of a realm, row by row from the north: every region, and a ring of unknown ones around them. */
export function realmGrid(regions: Region[]): Cell[][] {
  const reach = (axis: 'x' | 'y') => Math.max(0, ...regions.map((region) => Math.abs(region[axis]))) + 1
  const [width, height] = [reach('x'), reach('y')]
  // Of two regions in one place, the later one is there.
  const known = new Map(regions.map((region) => [`${region.x},${region.y}`, region]))
  const line = (length: number) => Array.from({ length: 2 * length + 1 }, (_, index) => index - length)
  return line(height)
    .reverse()
    .map((y) => line(width).map((x) => ({ x, y, region: known.get(`${x},${y}`) })))
}

export const isAdjacent = (a: Cell | undefined, b: Cell | undefined) =>
  !!a && !!b && Math.max(Math.abs(a.x - b.x), Math.abs(a.y - b.y)) === 1
