import { newerSave, savesAfter } from './newerSave'

const begun = savesAfter({}, 'phone', 0)
const playedOn = savesAfter(begun, 'phone', 1)
const onTablet = savesAfter(playedOn, 'tablet', 0)
const backOnPhone = savesAfter(onTablet, 'phone', 2)

test.each([
  ['the next turn', playedOn, begun, 'ours'],
  ['that turn taken back', savesAfter(begun, 'phone', 2), playedOn, 'ours'],
  ['the turn before', begun, playedOn, 'theirs'],
  ['the very same', onTablet, onTablet, 'same'],
  ['a turn behind another device', playedOn, onTablet, 'theirs'],
  ['a turn ahead of another device', backOnPhone, onTablet, 'ours'],
  ['turns behind two devices', begun, backOnPhone, 'theirs'],
  [
    'another turn than the other device made from there',
    savesAfter(playedOn, 'phone', 2),
    onTablet,
    'neither',
  ],
  ['the same on a third device', savesAfter(onTablet, 'laptop', 0), backOnPhone, 'neither'],
  ['a game of its own', savesAfter({}, 'tablet', 0), begun, 'neither'],
  ['a game that was to take its place', savesAfter(begun, 'tablet', 0), begun, 'ours'],
  ['the first one there, or the first that tells its way', begun, undefined, 'ours'],
  ['of an older version', undefined, begun, 'theirs'],
])('of a save that is %s', (_, ours, theirs, newer) => {
  expect(newerSave(ours, theirs)).toBe(newer)
})
