/*
 * Runs the whole intent phase against a scripted AI and looks at the state that comes back. Most
 * tests start from the same meeting, change the commands or the scripted intents, and then check
 * the action states, the turn order, the travel results or the requests that were sent.
 */
import type { Command } from '../records/command'
import type { DetectedIntent } from '../records/intent'
import type { GameState } from '../records/gameState'
import { newCharacter, newCommand, newGame } from '../testing/newGame'
import { newNPC, newWorld } from '../testing/newWorld'
import { scriptAI } from '../testing/scriptAI'
import { fixChance, seedHost } from '../testing/seedHost'
import { runIntentPhase } from './runIntentPhase'

// With the same luck for everybody, the turn order depends on targets and levels alone.
beforeEach(() => fixChance(0.5))

type Intents = Partial<DetectedIntent>[]

/** Rolf, who was typed in small letters, and Mira meet a goblin and a dead wolf. */
function newMeeting(
  pendingCommands: Record<string, Command> = {},
  facts: Parameters<typeof newGame>[0] = {},
) {
  // The goblin brings a status and a place from an earlier turn, so the tests can see what is
  // cleared and what is replaced. Odo is not nearby and has to stay untouched. Rolf's key differs
  // from his name, which shows whether results are stored under the key.
  return newGame({
    players: {
      'rolf the bold': newCharacter({ characterName: 'Rolf The Bold' }),
      Mira: newCharacter({ characterLevel: 3 }),
    },
    npcs: {
      Goblin: newNPC({ level: 9, actionState: { status: 'ongoing', turnOrder: 7 } }),
      Wolf: newNPC({ name: 'Wolf', status: 'dead' }),
      Odo: newNPC({ name: 'Odo', isNearby: false, actionState: { description: 'rows' } }),
    },
    partyState: { pendingCommands },
    ...facts,
  })
}

/**
 * Scripts one answer for the players and one for the NPCs. Without any, both are empty lists, and
 * nobody does anything.
 */
async function run(game: GameState, players: Intents = [], npcs: Intents = []) {
  const ai = scriptAI({ generatePlayerIntents: { intents: players }, generateNPCIntents: { intents: npcs } })
  const after = await runIntentPhase(game, newWorld(), ai.runAITask, jest.fn())
  return { after, ai }
}

/**
 * Odo is left out because he gets no place in the order.
 */
function getOrder({ players, npcs }: GameState) {
  return Object.entries({ ...players, ...npcs })
    .filter(([name]) => name !== 'Odo')
    .sort(([, a], [, b]) => a.actionState!.turnOrder! - b.actionState!.turnOrder!)
    .map(([name]) => name)
}

test('everybody gets what the AI saw them do, under whatever spelling', async () => {
  const game = newMeeting({
    'rolf the bold': newCommand('I hide, then strike.', { player: 'Rolf The Bold' }),
  })
  const hide: Intents[0] = { characterName: 'Rolf the Bold', type: 'evade', action: 'hides' }
  const strike: Intents[0] = { ...hide, type: 'attack', action: 'strikes', targets: ['Goblin'] }
  const bite: Intents[0] = { characterName: 'Goblin', type: 'attack', action: 'bites', targets: ['Mira'] }
  const { after } = await run(
    game,
    [hide, strike],
    // The strike is Rolf's, and nobody else's business.
    [bite, { ...bite, action: 'yells', targets: [] }, strike, { characterName: 'Wolf', type: 'other' }],
  )
  expect(after.players['rolf the bold'].actionState).toMatchObject({
    actions: [{ action: 'hides' }, { action: 'strikes' }],
    description: 'I hide, then strike.',
  })
  // The goblin has two intents, but an NPC takes only one into its action state, and its
  // description comes from that intent's action.
  expect(after.npcs.Goblin.actionState).toMatchObject({
    actions: [{ action: 'bites' }],
    description: 'bites',
  })
  // The dead wolf gets no actions although the AI gave it an intent, but it still has a place in
  // the order.
  expect(after.npcs.Wolf.actionState).toEqual({ turnOrder: expect.any(Number) })
  expect(after.npcs.Odo.actionState).toEqual({ description: 'rows' })
  // Two from the players and three from the NPCs: bite, yell and the wolf's. The repeated strike
  // is filtered out because its character is a player.
  expect(after.systemResults.intent.intentResults?.modelResult.intents).toHaveLength(5)
  // Both of Rolf's intents end up under his key, not under the spelling that the AI used.
  expect(Object.keys(after.systemResults.intent.playerCommandInfos!)).toEqual(['rolf the bold'])
  // The phase works on a copy, so the game passed in must still equal a fresh meeting with the
  // same commands.
  expect(game).toEqual(newMeeting(game.partyState.pendingCommands))
})

test('who acts on nobody else goes first, then the higher level', async () => {
  // Nobody has a target here, so the level decides: 9 * 5 + 10 = 55 for the goblin against 3 * 5 +
  // 10 = 25 for Mira.
  expect(getOrder((await run(newMeeting())).after)).toEqual(['Goblin', 'Mira', 'rolf the bold', 'Wolf'])
  const { after } = await run(
    newMeeting(),
    [{ characterName: 'Mira', type: 'heal', targets: ['mira'] }],
    [{ characterName: 'Goblin', type: 'attack', targets: ['Mira'] }],
  )
  // Mira heals only herself and so counts as having no target. The goblin acts on somebody else
  // and comes last in spite of its level.
  expect(getOrder(after)).toEqual(['Mira', 'rolf the bold', 'Wolf', 'Goblin'])
})

test('who is unconscious does nothing, though the AI says so', async () => {
  const game = newMeeting()
  game.players.Mira.statusEffects = ['unconscious']
  game.players.Mira.actionState = { status: 'ongoing', description: 'climbs' }
  const { after } = await run(game, [{ characterName: 'Mira', type: 'other' }])
  // The old status and description go as well, so that she does not seem to be still climbing.
  expect(after.players.Mira.actionState).toEqual({ turnOrder: expect.any(Number) })
  // The intent stays in the stored results. Only the character's own actions are emptied.
  expect(after.systemResults.intent.intentResults?.modelResult.intents).toHaveLength(1)
})

test('a journey on the map asks nobody what they mean to do', async () => {
  const update = { targetX: 30, targetY: 40 }
  const travel = newCommand('Travel northeast', { type: 'Travel', update })
  const { after, ai } = await run(newMeeting({ 'rolf the bold': newCommand('I wait.'), Mira: travel }))
  // Neither request for intents is sent, so Rolf's waiting is not read either. What remains is the
  // vector for the journey's action.
  expect(ai.requests.map(({ task }) => task)).toEqual(['embedText'])
  expect(after.systemResults.planning.travelResults).toMatchObject({
    endLocation: 'Old Mill',
    player: 'Mira',
  })
  // Without an intent the goblin loses its old status, and the 7 it came with is replaced.
  expect(after.npcs.Goblin.actionState).toEqual({ turnOrder: expect.any(Number) })
})

test('of two journeys the second one counts, also when it leads nowhere', async () => {
  const journeys: Intents = [
    { characterName: 'Mira', type: 'travel', location: 'Old Mill' },
    { characterName: 'Mira', type: 'travel', location: 'Nowhere' },
  ]
  // The last journey leads nowhere and gives no result, and the phase does not go back to the one
  // before it.
  expect((await run(newMeeting(), journeys)).after.systemResults.planning).toEqual({})
  // Reversing puts the Old Mill last, so now it counts.
  const { after } = await run(newMeeting(), journeys.reverse())
  expect(after.systemResults.planning.travelResults).toMatchObject({ endLocation: 'Old Mill' })
})

test('a command for the developers leaves everybody idle', async () => {
  const { after, ai } = await run(newMeeting({ Mira: newCommand('/dev make it rain') }))
  // Not even a vector is asked for, because there are no player intents to make one of.
  expect(ai.requests).toEqual([])
  expect(after.systemResults.intent.intentResults?.modelResult.intents).toEqual([])
})

test('the requests describe who is near and where one can go', async () => {
  const game = newMeeting({ Mira: newCommand('I look around.') })
  game.npcs.Goblin = newNPC({
    hpCurrent: 0,
    status: 'near death',
    relationship: -81,
    detailType: 'detailed',
    basicInfo: 'Green.',
  })
  const { ai } = await run(game)
  const [players, npcs] = ['generatePlayerIntents', 'generateNPCIntents'].map((task) => {
    const { messages } = ai.requestsFor(task)[0]
    // The first message is a fixed sentence followed by the state. The sentence must match the one
    // in askForIntents exactly, or the rest cannot be parsed.
    return JSON.parse(messages[0].content.replace('Here is the current state of the game in JSON:\n', ''))
  })
  // The wolf has no basicInfo here because undefined members do not survive the JSON.
  expect(players).toEqual({
    playerActions: [newCommand('I look around.')],
    currentLocation: 'Millford',
    nearbyNPCs: [
      { name: 'Goblin', currentHP: '0/20', status: 'near death', basicInfo: 'Green.' },
      { name: 'Wolf', currentHP: '20/20', status: 'dead' },
    ],
    relevantLocations: [],
    nearbyLocations: [
      'Old Mill (Region: Vale) (Direction: northeast, Distance: 50km): People know Old Mill.',
    ],
    nearbyAreas: [],
  })
  // The list of acting NPCs must match in length too, so this also shows that the dead wolf is
  // missing. The goblin is listed in spite of its 0 hit points, but cannot act.
  expect(npcs).toMatchObject({
    players: [{ name: 'Rolf The Bold' }, { name: 'Mira', class: 'scout', action: 'I look around.' }],
    actingNPCs: [{ name: 'Goblin', canAct: false, relationshipToPlayer: 'Nemesis' }],
  })
})

test('of a crowd ten living NPCs are shown', async () => {
  seedHost()
  const crowd = Array.from({ length: 14 }, (_, index) => newNPC({ name: `Goblin ${index}` }))
  // The crowd replaces the NPCs of the usual meeting, so all fourteen candidates are goblins with
  // a number.
  const { ai } = await run(newMeeting({}, { npcs: Object.fromEntries(crowd.map((npc) => [npc.name, npc])) }))
  const shown = ai.requestsFor('generateNPCIntents')[0].messages[0].content.match(/Goblin \d+/g)
  // The set counts each name once, so ten different goblins must have been drawn, with none taking
  // two places.
  expect(new Set(shown).size).toBe(10)
})
