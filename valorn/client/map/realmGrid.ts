import type { Region } from '../../engine'

export type Cell = Pick<Region, 'x' | 'y'> & { region?: Region }

/** Cells to each side of the party. Regions may lie any distance apart, but nobody could draw all that is between. */
const SIGHT = 20

/**
 * The cells of a realm, row by row from the north: every region, and a ring of unknown ones around them. Of a realm too
 * large for that, what lies around the party's region.
 */
export function realmGrid(regions: Region[], party: Pick<Region, 'x' | 'y'> = { x: 0, y: 0 }): Cell[][] {
  // Of two regions in one place, the later one is there.
  const known = new Map(regions.map((region) => [`${region.x},${region.y}`, region]))
  function line(axis: 'x' | 'y') {
    const reach = Math.max(0, ...regions.map((region) => Math.abs(region[axis]))) + 1
    const [first, length] = reach > SIGHT ? [party[axis] - SIGHT, 2 * SIGHT + 1] : [-reach, 2 * reach + 1]
    return Array.from({ length }, (_, index) => first + index)
  }
  const columns = line('x')
  return line('y')
    .reverse()
    .map((y) => columns.map((x) => ({ x, y, region: known.get(`${x},${y}`) })))
}

export const isAdjacent = (a: Cell | undefined, b: Cell | undefined) =>
  !!a && !!b && Math.max(Math.abs(a.x - b.x), Math.abs(a.y - b.y)) === 1
