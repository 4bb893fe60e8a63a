/*
 * Checks which NPCs count as near or recently near, which are forgotten, how a rename carries
 * through the game, and how scores map to relationship names. The time limits are tested with
 * ticks on both sides of them.
 */
import type { NPC } from '../records/npc'
import { newCharacter, newGame } from '../testing/newGame'
import { newNPC } from '../testing/newWorld'
import { getRelationshipLevel } from './relationships'
import { cleanupNPCs, getNearbyNPCs, getRecentlyNearbyNPCs, renameNPC } from './roster'

test('near is who is with the party and has a name', () => {
  const { name, ...nobody } = newNPC()
  const npcs = { Goblin: newNPC(), Odo: newNPC({ isNearby: false }), undefined: nobody as NPC }
  expect(Object.keys(getNearbyNPCs({ npcs }))).toEqual(['Goblin'])
})

// Tick 49 is 51 ticks back and is forgotten, while 50 stays. The dead go sooner: 9 ticks back is
// too long, 8 isn't. The companion is recognised by its name, Odo, not by its key.
test('the party forgets whom it never got to know, but no companion', () => {
  const game = newGame({
    engineState: { ticks: 100 },
    npcs: {
      old: newNPC({ lastSeenTick: 49 }),
      recent: newNPC({ lastSeenTick: 50 }),
      dead: newNPC({ lastSeenTick: 91, status: 'dead', isNearby: false }),
      justDead: newNPC({ lastSeenTick: 92, status: 'dead', isNearby: false }),
      known: newNPC({ detailType: 'detailed' }),
      companion: newNPC({ name: 'Odo' }),
    },
    partyState: { partyMembers: ['Mira', 'Odo'] },
  })
  cleanupNPCs(game)
  expect(Object.keys(game.npcs)).toEqual(['recent', 'justDead', 'known', 'companion'])
})

test('a new name moves the NPC and its place in the party', () => {
  const odo = newNPC({ name: 'ferryman' })
  const game = newGame({ npcs: { ferryman: odo }, partyState: { partyMembers: ['Mira', 'ferryman'] } })
  renameNPC(game, odo, { changeValue: 'Odo' })
  expect(game.npcs).toEqual({ Odo: { ...odo, name: 'Odo' } })
  expect(game.partyState.partyMembers).toEqual(['Mira', 'Odo'])
  // A change of case alone must not be refused as a clash with the NPC's own name.
  renameNPC(game, odo, { changeValue: 'ODO' })
  expect(Object.keys(game.npcs)).toEqual(['ODO'])
})

// The first two are taken by an NPC and a player, whatever the case of the letters. The last would
// reach an object's prototype if used as a plain key.
test.each(['goblin', 'MIRA', '', '__proto__'])('nobody is renamed to %j', (changeValue) => {
  const odo = newNPC({ name: 'Odo' })
  const game = newGame({ players: { Mira: newCharacter() }, npcs: { Odo: odo, Goblin: newNPC() } })
  renameNPC(game, odo, { changeValue })
  expect(Object.keys(game.npcs)).toEqual(['Odo', 'Goblin'])
  expect(odo.name).toBe('Odo')
})

test('NPCs count as recently near for 100 ticks', () => {
  const seen = (lastSeenTick: number) => newNPC({ name: `${lastSeenTick}`, lastSeenTick, isNearby: false })
  const game = newGame({ npcs: { a: seen(0), b: seen(99), c: seen(100), d: newNPC({ lastSeenTick: 200 }) } })
  // Tick 99 is 101 back and out, 100 is just within, and the NPC that is still near is left out as
  // well.
  expect(getRecentlyNearbyNPCs(game, 200).map(({ name }) => name)).toEqual(['100'])
})

test.each([
  [-150, 'Nemesis'],
  [-81, 'Nemesis'],
  [-80, 'Antagonist'],
  [0, 'Neutral'],
  [0.5, 'Neutral'],
  [1, 'Warm'],
  [150, 'Devoted'],
  [NaN, 'Neutral'],
])('a relationship of %s is called %s', (score, name) => {
  expect(getRelationshipLevel(score)).toBe(name)
})
