/*
 * Pins down how a name from outside leads to a stored record, whatever its capitals or
 * apostrophes, and how party levels are averaged. The later cases cover names that must find
 * nobody and the spelling helpers that the lookups build on.
 */
import { newCharacter, newGame } from '../testing/newGame'
import { newNPC } from '../testing/newWorld'
import {
  findCharacterKey,
  findNPC,
  findPlayer,
  getPartyAverageLevel,
  getPlayer,
  isPartyMember,
} from './findCharacter'
import { capitalizeWords, mentions, nameMatch } from './names'

const rolf = newCharacter({ characterName: 'Rolf The Bold', characterLevel: 2 })

test('a hero typed in small letters answers to the capitalised name', () => {
  const game = newGame({ players: { 'rolf the bold': rolf } })
  expect(findPlayer(game, 'Rolf The Bold')).toEqual({ key: 'rolf the bold', player: rolf })
  // Compares by identity, because callers change the returned record and expect the game state to
  // change with it.
  expect(getPlayer(game, 'ROLF THE BOLD')).toBe(rolf)
  expect(isPartyMember(game, 'Rolf The Bold')).toBe(true)
})

test('the exact key wins over a name that only sounds the same', () => {
  // The two keys differ in capitals alone. "goblin" fits the second exactly; "Goblin" fits neither
  // exactly and gets the first that matches loosely; "snik" fits no key and is found by the NPC's
  // own name.
  const game = newGame({ npcs: { GOBLIN: newNPC({ name: 'Chief' }), goblin: newNPC({ name: 'Snik' }) } })
  expect(findNPC(game, 'goblin')?.npc.name).toBe('Snik')
  expect(findNPC(game, 'Goblin')?.key).toBe('GOBLIN')
  expect(findNPC(game, 'snik')?.key).toBe('goblin')
})

test("a hero typed on a phone is found under the name that the AI writes, and keeps the phone's", () => {
  const darcy = newCharacter({ characterName: 'D’Arcy' })
  const game = newGame({ players: { 'd’arcy': darcy } })
  // The key comes back with its curved apostrophe although the straight one was asked for, so that
  // a later write hits the same record instead of adding a second.
  expect([findPlayer(game, "D'Arcy"), findPlayer(game, 'D’ARCY')?.key]).toEqual([
    { key: 'd’arcy', player: darcy },
    'd’arcy',
  ])
  expect(mentions('I use Dragon’s Breath', "Dragon's Breath")).toBe(true)
})

// The first two names exist on every plain object through its prototype, so a bare property lookup
// would find something there.
test.each(['constructor', '__proto__', '', undefined])('%s is nobody', (name) => {
  expect(findCharacterKey(newGame(), name)).toBeUndefined()
})

test('a missing player is named', () => {
  expect(() => getPlayer(newGame(), 'Tomas')).toThrow('Player Tomas not found in game state')
})

test('the average level rounds half up and skips names without a record', () => {
  const players = { Mira: newCharacter(), 'rolf the bold': rolf }
  expect(getPartyAverageLevel(newGame({ players }))).toBe(2)
  // The ghost counts in neither the sum nor the divisor, so the mean is 9 / 1. The two players are
  // left out too, as they aren't in the list of members.
  const npcs = { Odo: newNPC({ level: 9 }) }
  expect(
    getPartyAverageLevel(newGame({ players, npcs, partyState: { partyMembers: ['Odo', 'a ghost'] } })),
  ).toBe(9)
  // An empty party gives 0, where dividing by its length would give NaN.
  expect(getPartyAverageLevel(newGame({ partyState: { partyMembers: [] } }))).toBe(0)
})

test('names are capitalised but for the small words', () => {
  // A small word is still capitalised at the end, the double space survives, and "mcDuff" keeps
  // its inner capital.
  expect(capitalizeWords('ring of a king is  mcDuff the')).toBe('Ring of a King is  McDuff The')
  expect([nameMatch('Mira', 'MIRA'), nameMatch('', ''), nameMatch(undefined, 'Mira')]).toEqual([
    true,
    false,
    false,
  ])
})
