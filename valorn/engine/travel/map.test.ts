/*
 * Pins down the arithmetic of the map at the values where rounding tips over, and the lookup and
 * wording of places. The geometry cases measure from the centre 0, 0; the others take their places
 * and party from a new game.
 */
import { newGame } from '../testing/newGame'
import {
  degreesToIntercardinal,
  findLocationByName,
  getCoordinatesInDirection,
  getDirection,
  getDistance,
  getLocationMemoryText,
  isTravel,
} from './map'

// Distances are rounded down, so 1, 1 with its 1.41 km counts as 1. A missing coordinate or point
// is infinitely far away.
test.each([
  [[3, 4], 5],
  [[1, 1], 1],
  [[3, undefined], Infinity],
  [undefined, Infinity],
])('from the centre to %j it is %s km', (point, distance) => {
  expect(getDistance([0, 0], point)).toBe(distance)
})

// Just west of north the bearing rounds to either side: -1, 100 gives 359.43 and so 359, but -1,
// 1000 gives 359.94 and so 360, which is not folded back to 0.
test.each([
  [[0, 0], 0],
  [[0, 10], 0],
  [[10, 0], 90],
  [[0, -10], 180],
  [[-10, 0], 270],
  [[-1, 100], 359],
  [[-1, 1000], 360],
  [[undefined, 1], undefined],
])('from the centre %j lies at %s degrees', (point, bearing) => {
  expect(getDirection([0, 0], point)).toBe(bearing)
})

test.each([
  [22, 'north'],
  [23, 'northeast'],
  [67, 'northeast'],
  [68, 'east'],
  [337, 'northwest'],
  [338, 'north'],
  [360, 'north'],
  [-10, 'north'],
  [-30, 'unknown'],
  [NaN, 'unknown'],
])('%s degrees are called %s', (bearing, name) => {
  expect(degreesToIntercardinal(bearing)).toBe(name)
})

test('a way of 10 km ends on whole kilometres', () => {
  expect(getCoordinatesInDirection(0, 0, 45, 10)).toEqual([7, 7])
  expect(getCoordinatesInDirection(0, 0, 90, 10)).toEqual([10, 0])
  // The cosine of 270 degrees comes out slightly below zero, and `toEqual` tells -0 from 0, so the
  // rounding has to yield a plain 0.
  expect(getCoordinatesInDirection(0, 0, 270, 10)).toEqual([-10, 0])
})

test('a place is found by key, else by name', () => {
  const { locations } = newGame()
  // Key and name differ here, so the two ways of finding a place can be told apart.
  const named = { ...locations, ferry: { ...locations.Millford, name: 'The Ferry' } }
  expect(findLocationByName(named, 'ferry')?.name).toBe('The Ferry')
  expect(findLocationByName(named, 'The Ferry')).toBe(named.ferry)
  // Plain objects inherit a member of this name, which must not pass for a place.
  expect(findLocationByName(named, 'constructor')).toBeUndefined()
})

test('the text of a place tells the way only to somebody who stands somewhere', () => {
  const mill = newGame().locations['Old Mill']
  expect(getLocationMemoryText(mill)).toBe('Old Mill (Region: Vale): People know Old Mill.')
  expect(getLocationMemoryText(mill, [0, 0])).toBe(
    'Old Mill (Region: Vale) (Direction: northeast, Distance: 50km): People know Old Mill.',
  )
  expect(getLocationMemoryText({ name: 'Vale', realm: 'Oldhills', basicInfo: 'Green.' })).toBe(
    'Vale (Realm: Oldhills): Green.',
  )
})

// A travel counts even without a destination, but a teleport needs one that differs from where the
// party stands.
test.each([
  [{ type: 'travel' }, true],
  [{ type: 'teleport', location: 'Old Mill' }, true],
  [{ type: 'teleport', location: 'Millford' }, false],
  [{ type: 'teleport' }, false],
  [{ type: 'move' }, false],
])('in Millford %j is a journey: %s', (action, expected) => {
  expect(isTravel(action, newGame().partyState)).toBe(expected)
})
