/*
 * Runs updateNPCState on a small game and checks what becomes of one goblin chief, of newcomers
 * and of the message to the players. `update` builds a new game for each call, lays the given
 * changes over the chief and the party, and hands back the game, the chief and the message. Chance
 * is fixed before each test, so that the hit points of new NPCs can be stated exactly.
 */
import type { NPC } from '../records/npc'
import type { NewNPC, NPCUpdate } from '../records/stateUpdates'
import { newCharacter, newGame } from '../testing/newGame'
import { newNPC, newWorld } from '../testing/newWorld'
import { fixChance } from '../testing/seedHost'
import { updateNPCState } from './updateNPCState'

beforeEach(() => fixChance(0.5))

/** Applies what the AI answered to a game with one goblin chief of 20 hit points, on tick 60. */
function update(
  npcUpdates: Partial<NPCUpdate>[],
  {
    chief = {} as Partial<NPC>,
    newNPCs = [] as NewNPC[],
    followNPCs = [] as string[],
    party = {},
    damage = [] as object[],
    travelled = 0,
  } = {},
) {
  // The key 'rolf the bold' and the name to show differ in letter case, so a strict comparison of
  // the two would miss him. His multiplier of 1.5 tells his experience apart from Mira's.
  const game = newGame({
    players: {
      Mira: newCharacter(),
      'rolf the bold': newCharacter({ characterName: 'Rolf The Bold', ngPlusXPMultiplier: 1.5 }),
    },
    npcs: { 'Goblin Chief': newNPC({ name: 'Goblin Chief', lastSeenTick: 59, ...chief }) },
    engineState: { ticks: 60 },
    partyState: party,
  })
  game.systemResults.planning.damageResults = damage as never
  if (travelled) game.systemResults.planning.travelResults = { distance: travelled } as never
  // A change is about 'goblin chief' unless it names somebody else. The key is 'Goblin Chief', so
  // the lookup has to look past letter case.
  const changes = npcUpdates.map((change) => ({ characterName: 'goblin chief', changeType: '', ...change }))
  // Of the location results just `followNPCs` is read. Where the party is comes from `partyState`,
  // so 'Millford' can stay here in tests that put the party elsewhere.
  updateNPCState(
    game,
    newWorld(),
    { modelResult: { npcUpdates: changes, partyChanges: [], followNPCs: [] } },
    { modelResult: { newNPCs } },
    { currentLocation: 'Millford', currentLocationArea: '', followNPCs },
  )
  return { game, chief: game.npcs['Goblin Chief'], message: game.uiState.gameMessage }
}

// Damage of 25 on 20 hit points stops at 0 and leaves the chief near death, not dead. Damage of -5
// would make 25 and is cut back to 20. An empty `after` asks no more than that an unknown kind of
// change passes without an error.
test.each<[string, string | number, Partial<NPC>, Partial<NPC>]>([
  ['damage', '12 hp', {}, { hpCurrent: 8 }],
  ['damage', 25, {}, { hpCurrent: 0, status: 'near death' }],
  ['damage', 'much', {}, { hpCurrent: 20 }],
  ['damage', -5, {}, { hpCurrent: 20 }],
  ['healing', '5', { hpCurrent: 0, status: 'near death' }, { hpCurrent: 5, status: '' }],
  ['healing', '99', { hpCurrent: 1 }, { hpCurrent: 20 }],
  ['healing', '5', { hpCurrent: 0, status: 'dead' }, { status: 'dead' }],
  [
    'return',
    '',
    { hpCurrent: 0, status: 'dead', isNearby: false },
    { hpCurrent: 20, status: '', isNearby: true },
  ],
  ['relationshipChange', '+2', { relationship: 5 }, { relationship: 5 }],
  ['relationshipChange', '150', {}, { relationship: 100 }],
  ['dance', '3', {}, {}],
])('"%s" of %j', (changeType, changeValue, chief, after) => {
  expect(update([{ changeType, changeValue }], { chief }).chief).toMatchObject(after)
})

test('a change of heart is told', () => {
  expect(update([{ changeType: 'relationshipChange', changeValue: -1 }]).message).toBe(
    '\n\nRelationship with Goblin Chief -1 (now at -1).',
  )
})

test('who leaves before the party is announced, who was never there is not', () => {
  const leaving = { changeType: 'remove', source: 'leftLocation' }
  expect(update([leaving]).message).toBe('\nGoblin Chief has left the area.')
  expect(update([leaving], { chief: { lastLocation: 'Old Mill' } }).message).toBe('')
  expect(update([{ ...leaving, source: 'correction' }])).toMatchObject({
    message: '',
    chief: { isNearby: false },
  })
})

// Odo is no player and goes unnamed; Mira struck twice and is named once. She gains 120, Rolf 120
// × 1.5 = 180.
test('a kill earns everybody experience, by the level of who struck first', () => {
  const hit = (source: string) => ({ source, target: 'Goblin Chief', amount: 3 })
  const damage = [hit('Rolf The Bold'), hit('Odo'), hit('Mira'), hit('Mira')]
  const { game, chief, message } = update([{ changeType: 'died' }], { chief: { level: 3 }, damage })
  expect(chief).toMatchObject({ status: 'dead', hpCurrent: 0, isLootable: true })
  expect(Object.values(game.players).map(({ characterXPGain }) => characterXPGain)).toEqual([120, 180])
  expect(message).toBe('\n\nRolf The Bold, Mira defeated Goblin Chief and the party gained 180 XP!')
})

test.each<[string, Partial<NPC>, string[], Partial<NPC>]>([
  ['that no player hit', {}, [], { status: 'dead', isLootable: true }],
  ['that was a companion', {}, ['Goblin Chief'], { status: 'dead', isLootable: false }],
  ['that was dead and looted', { status: 'dead', hpCurrent: 0 }, [], { status: 'dead', isLootable: false }],
])('nobody earns anything by an NPC %s', (_, chief, partyMembers, after) => {
  const dead = update([{ changeType: 'died' }], { chief, party: { partyMembers } })
  expect(dead).toMatchObject({
    chief: after,
    message: '',
    game: { players: { Mira: { characterXPGain: 0 } } },
  })
})

test('new NPCs get hit points by their level; known ones come back', () => {
  const newNPCs = [
    { characterName: 'Wolf', type: 'wolf', level: 4 },
    { characterName: 'Rat', type: 'rat', level: 0 },
    { characterName: 'GOBLIN CHIEF', type: 'goblin', level: 9 },
    { characterName: 'Rolf the Bold', type: 'human', level: 9 },
    { characterName: '__proto__', type: 'ghost', level: 9 },
  ]
  // At 10 hit points a level and an average party level of 1, the wolf gets 4 × 10 × 1.05 = 42.
  // The rat's level 0 gives nothing to multiply, so it falls back to the least health, and its
  // level is raised to 1. The chief is known and comes back, and Rolf is a player, so neither gets
  // a second entry.
  const { game } = update([], { newNPCs, chief: { isNearby: false } })
  expect(Object.keys(game.npcs)).toEqual(['Goblin Chief', 'Wolf', 'Rat'])
  expect(game.npcs.Wolf).toMatchObject({
    hpMax: 42,
    level: 4,
    lastSeenTick: 60,
    lastLocation: 'Millford',
    known: true,
  })
  expect(game.npcs.Rat).toMatchObject({ hpMax: 5, level: 1 })
  expect(game.npcs['Goblin Chief'].isNearby).toBe(true)
})

// The chief was last seen elsewhere than 'Old Mill', so his place no longer matches the party's
// and he needs one of the two lists to come along.
test('only followers and companions come along when the party moves on', () => {
  const party = { currentLocation: 'Old Mill' }
  expect(update([], { party }).chief.isNearby).toBe(false)
  const moved = { isNearby: true, lastLocation: 'Old Mill', lastSeenTick: 60 }
  expect(update([], { party, followNPCs: ['goblin chief'] }).chief).toMatchObject(moved)
  expect(update([], { party: { ...party, partyMembers: ['Goblin Chief'] } }).chief).toMatchObject(moved)
})

test('whoever was met in open country stays there, while those met on arrival are here', () => {
  const party = { currentLocation: 'wilderness' }
  const chief = { lastLocation: 'wilderness' }
  const newNPCs = [{ characterName: 'Wolf', type: 'wolf', level: 1 }]
  expect(update([], { party, chief }).chief.isNearby).toBe(true)
  // The place matches for both, so the tick decides: the chief was last seen on 59 and is left
  // behind, the wolf was added on 60 and stays.
  const { npcs } = update([], { party, chief, newNPCs, travelled: 30 }).game
  expect([npcs['Goblin Chief'].isNearby, npcs.Wolf.isNearby]).toEqual([false, true])
})
