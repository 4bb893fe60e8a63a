/*
 * Checks the calculations behind the maps without drawing anything: compass names, travel commands
 * and steps, the grid of a realm, and where place names stand and what a finger means. Each test
 * builds its own small data, with expected values that often sit right at a limit.
 */
import type { Location, Region } from '../../engine'
import { getCompassDirection } from './compass'
import { nameSpace, placeNear } from './placeNear'
import { isAdjacent, realmGrid } from './realmGrid'
import { calculateTravelCoordinates, travelCommand } from './travel'

/**
 * The casts let a test give only the fields that the function under test reads; the rest are
 * undefined at run time.
 */
const newLocation = (facts: Partial<Location>) => facts as Location
const newRegion = (facts: Partial<Region>) => facts as Region

// The bearing is rounded to whole degrees first. So -1, 1000 becomes 360 and wraps round to north,
// while -1, 50 becomes 359 and is northwest; 966, 1000 is 44 degrees, just short of northeast.
test.each([
  [0, 10, 'north'],
  [966, 1000, 'north'],
  [10, 10, 'northeast'],
  [10, 0, 'east'],
  [10, -10, 'southeast'],
  [0, -10, 'south'],
  [-10, -10, 'southwest'],
  [-10, 0, 'west'],
  [-1, 1000, 'north'],
  [-1, 50, 'northwest'],
])('%i km east and %i km north is %s', (x, y, name) => {
  expect(getCompassDirection({ x: 0, y: 0 }, { x, y })).toBe(name)
})

describe('the way to a point', () => {
  // The Inn covers x from 15 to 25 and The Yard from 17 to 27, so 21 and 25 lie in both and the
  // order here decides. The Pit lies right at -20 but in another region.
  const game = {
    partyState: { currentRegion: 'Vale' },
    locations: {
      inn: newLocation({ name: 'The Inn', region: 'Vale', x: 20, y: 0, radius: 5 }),
      yard: newLocation({ name: 'The Yard', region: 'Vale', x: 22, y: 0, radius: 5 }),
      pit: newLocation({ name: 'The Pit', region: 'Elsewhere', x: -20, y: 0, radius: 5 }),
    },
  } as unknown as Parameters<typeof travelCommand>[0]
  const travelTo = (x: number, y: number) => travelCommand(game, { x: 0, y: 0 }, { x, y }, 'mira')

  test.each([
    ['the first place there', 21, 0, 'Travel east towards The Inn'],
    ['no place of another region', -20, 0, 'Travel west'],
    ['a point on the edge of a place', 25, 0, 'Travel east towards The Inn'],
  ])('names %s', (_, x, y, input) => {
    expect(travelTo(x, y)).toEqual({
      type: 'Travel',
      input,
      update: { targetX: x, targetY: y },
      player: 'mira',
    })
  })

  test('is none to where the party stands', () => {
    expect(travelTo(0, 0)).toBeUndefined()
  })
})

test('a step towards a neighbour leads as far across as along', () => {
  const from = { x: 3, y: -4 }
  // Diagonally, each axis gets 50 / √2, about 35.4: 3 + 35.4 rounds to 38 and -4 + 35.4 to 31.
  const step = (x: number, y: number) => calculateTravelCoordinates(from, 50, { x: 0, y: 0 }, { x, y })
  expect([step(0, 1), step(1, 1), step(-1, 1)]).toEqual([
    { x: 3, y: 46 },
    { x: 38, y: 31 },
    { x: -32, y: 31 },
  ])
  expect(calculateTravelCoordinates(from, 50, undefined, { x: 1, y: 0 })).toEqual(from)
})

test('the grid of a realm reaches as far to each side, and a ring beyond', () => {
  const [west, east] = [newRegion({ name: 'West', x: -1, y: 0 }), newRegion({ name: 'East', x: 3, y: 0 })]
  const grid = realmGrid([west, east])
  // The furthest x is 3, so columns run from -4 to 4; every y is 0, so rows run from 1 to -1.
  expect(grid.map((row) => row[0].y)).toEqual([1, 0, -1])
  expect(grid[1].map(({ x, region }) => region?.name ?? x)).toEqual([-4, -3, -2, 'West', 0, 1, 2, 'East', 4])
  expect(realmGrid([]).map((row) => row.length)).toEqual([3, 3, 3])
  expect([isAdjacent(west, east), isAdjacent(west, west), isAdjacent(west, { x: 0, y: 1 })]).toEqual([
    false,
    false,
    true,
  ])
})

test('of a realm too large to draw, the map shows what lies around the party', () => {
  const [home, far] = [newRegion({ name: 'Home', x: 0, y: 0 }), newRegion({ name: 'Far', x: 200, y: 19 })]
  const around = (party?: Region) => realmGrid([home, far], party)
  const sizeOf = (grid: ReturnType<typeof realmGrid>) => [grid[0].length, grid.length]
  // An x of 200 is beyond the limit, so the columns are 20 to each side of the party. The y of 19
  // plus the ring makes exactly 20, which still fits, so the rows stay centred on 0 and y = 19 is
  // row 1.
  expect(sizeOf(around(home))).toEqual([41, 41])
  expect(around(home)[20][20].region).toBe(home)
  // From north to south it isn't too large.
  expect(around(far)[1][20].region).toBe(far)
  expect(around()).toEqual(around(home))
})

test('a name stands under its place, and never outside the map', () => {
  const scale = { side: 400, scale: 4, circle: 2 }
  const nameAt = (x: number, y: number) =>
    nameSpace(newLocation({ name: 'Lastwater', x, y, radius: 5 }), scale)
  // The circle is 5 * 2 = 10 pixels and the gap 4, hence 14. At y = -48 only 8 pixels remain
  // below, too few for the name, so it goes above.
  expect(nameAt(0, 0)).toMatchObject({ middle: 0, top: 14 })
  expect(nameAt(0, -48)).toMatchObject({ middle: 0, bottom: -14 })
  expect(nameAt(50, 0).middle).toBe(-nameAt(50, 0).width / 2)
})

test('a finger near a place or on its name means the place', () => {
  const places = [
    newLocation({ name: 'Farthing Light', x: 41, y: 9, radius: 2 }),
    newLocation({ name: 'Lastwater', x: 6, y: -4, radius: 5 }),
  ]
  const near = (x: number, y: number) =>
    placeNear(places, { x, y }, { side: 360, scale: 3, circle: 1.6 })?.name
  // The second point is 1.5 pixels beside the name and the third is on one; the last misses the
  // nearest name by 19.5, more than the 14 allowed.
  expect([near(41, 13), near(52, 5), near(6, -12), near(24, 3)]).toEqual([
    'Farthing Light',
    'Farthing Light',
    'Lastwater',
    undefined,
  ])
})
