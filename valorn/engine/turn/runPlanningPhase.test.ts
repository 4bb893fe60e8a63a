/*
 * Runs the planning phase for one player, Rolf, and checks how its results settle the turn.
 * newTurn builds the state that the intent phase would leave, and plan runs the phase with
 * scripted AI answers, giving back the new state and the requests made. The generators of people,
 * places and encounters are mocked and chance is fixed, so outcomes follow from the assessment a
 * test scripts. The phase changes nested records of the game it gets, so each run needs a new
 * game.
 */
import { generateNPCDetails } from '../../generation/npcs/generateNPCDetails'
import { generateEncounter } from '../../generation/regions/generateEncounter'
import type { DetectedIntent } from '../records/intent'
import type { Memory } from '../records/story'
import type { TravelResults } from '../records/turnResults'
import { newCharacter, newCommand, newGame } from '../testing/newGame'
import { newNPC, newWorld } from '../testing/newWorld'
import { scriptAI, type ScriptedAnswer } from '../testing/scriptAI'
import { fixChance } from '../testing/seedHost'
import { runPlanningPhase } from './runPlanningPhase'

// What they write has tests of its own. Here it matters when it is asked for and what becomes of it.
jest.mock('../../generation/npcs/generateNPCDetails')
// Given no answer in beforeEach, this mock and the one for regions return undefined, and planning
// then gets no entry for them.
jest.mock('../../generation/places/generateLocationDetails')
jest.mock('../../generation/regions/generateEncounter')
jest.mock('../../generation/regions/generateRegionDetails')

// Set up again each time, because afterEach restores the mocks and some tests give answers of
// their own.
beforeEach(() => {
  fixChance(0.5)
  jest.mocked(generateNPCDetails).mockResolvedValue([])
  jest.mocked(generateEncounter).mockResolvedValue('')
  for (const method of ['error', 'warn', 'log'] as const) jest.spyOn(console, method).mockImplementation()
})
afterEach(() => jest.restoreAllMocks())

/**
 * The player is named in full here, while the players record has the name in small letters, so the
 * check must be found by name and not by key.
 */
const journey: TravelResults = {
  player: 'Rolf The Bold',
  description: 'The player travels.',
  endLocation: 'wilderness',
  endRegion: 'Vale',
  endX: 50,
  endY: 0,
  direction: 90,
  distance: 50,
  stoppedEarly: true,
}

/** Rolf, typed in small letters, has said what he does, and the intent phase has understood it. */
function newTurn(
  input: string,
  intents: Partial<DetectedIntent>[] = [],
  facts: Parameters<typeof newGame>[0] = {},
) {
  const rolf = newCharacter({ characterName: 'Rolf The Bold', unlockedPerks: newWorld().perks })
  const pendingCommands = { 'rolf the bold': newCommand(input, { player: 'Rolf The Bold' }) }
  // The facts come last and replace whole records: a partyState given by a test takes the place of
  // the one with Rolf's command.
  const game = newGame({
    players: { 'rolf the bold': rolf },
    npcs: { Goblin: newNPC() },
    partyState: { pendingCommands },
    engineState: { ticks: 60 },
    ...facts,
  })
  const complete = intents.map((intent) => ({
    characterName: 'Rolf The Bold',
    type: 'other' as const,
    ...intent,
  }))
  game.systemResults.intent.intentResults = { modelResult: { intents: complete } }
  return game
}

async function plan(game: ReturnType<typeof newGame>, answers: Record<string, ScriptedAnswer> = {}) {
  const ai = scriptAI(answers)
  return { after: await runPlanningPhase(game, newWorld(), ai.runAITask, jest.fn()), ai }
}

const medium = { relevantSkill: 'stealth', difficulty: 'medium', contextModifiers: [] }
/**
 * The modifier is large enough to make a medium check fail.
 */
const doomed = { ...medium, contextModifiers: [{ name: 'chains', modifier: -99 }] }

test("a player's skill check settles what the player does, and its fight", async () => {
  const attack: Partial<DetectedIntent> = {
    type: 'attack',
    targets: ['Goblin'],
    damageType: 'slashing',
    outcome: 'critical success',
  }
  // Both intents come in with 'critical success'. Planning must drop it: Rolf's gives way to his
  // check, the goblin's to a result of its own.
  const game = newTurn('I Vanish and strike.', [
    attack,
    { ...attack, characterName: 'Goblin', targets: ['Rolf'] },
  ])
  const { after } = await plan(game, { generateActionInfo: medium })
  // Read from the result instead of written out, so the test holds whatever level the roll gives.
  const { successLevel } = after.systemResults.planning.playerActionInfo!['rolf the bold']
  expect(after.pastUpdates.actionResults).toMatchObject([{ successLevel }, { successLevel: 'success' }])
  expect(after.pastUpdates.skillChecks).toEqual([
    {
      relevantSkill: 'stealth',
      successLevel,
      difficulty: 'medium',
      gameTick: 60,
      action: 'I Vanish and strike.',
    },
  ])
  expect(after.systemResults.planning.damageResults).toMatchObject([
    { source: 'Rolf The Bold' },
    { target: 'Rolf' },
  ])
  // The tick of the turn, as newTurn sets it.
  expect(after.players['rolf the bold'].unlockedPerks[0].lastUsedTick).toBe(60)
  expect(after.partyState.actionRandomnessCards).toHaveLength(7)
})

test.each([
  ['a failed check ends a journey before it begins, with what it would have met', doomed, []],
  ['a check rated easy does not', { ...doomed, difficulty: 'easy' }, ['travelResults', 'encounterResults']],
])('%s', async (_, assessment, kept) => {
  jest.mocked(generateEncounter).mockResolvedValue('Wolves.')
  const game = newTurn('I walk east.', [{ type: 'travel', direction: 90 }])
  game.systemResults.planning.travelResults = journey
  const { planning } = (await plan(game, { generateActionInfo: assessment })).after.systemResults
  // Compares the names of the entries, not their values, since a failed departure deletes both
  // entries. travelResults comes first because it was there before the phase ran.
  expect(Object.keys(planning).filter((name) => /travel|encounter/.test(name))).toEqual(kept)
})

test('memories are found by what follows the first colon, told once and marked as used', async () => {
  const remember = (text: string): Memory => ({
    type: 'event',
    text,
    embeddingId: text,
    gameTick: 1,
    lastUsedTick: 1,
  })
  // Split at the colons, the second piece is ' the mill', which is trimmed. What follows the
  // second colon is left out.
  const game = newTurn('Rolf: the mill: now')
  // Two memories share both text and embeddingId. The story gets the first, and only the first in
  // the bank is marked, so the last one keeps tick 1.
  game.memoryBank.memories = [remember('mill'), remember('ford'), remember('mill')]
  const { after, ai } = await plan(game)
  expect(ai.requestsFor('embedText')[0].messages[0].content).toBe('the mill')
  expect(after.systemResults.planning.relevantMemoryResults?.memories.map(({ text }) => text)).toEqual([
    'mill',
    'ford',
  ])
  expect(after.memoryBank.memories.map(({ lastUsedTick }) => lastUsedTick)).toEqual([60, 60, 1])
})

test('an NPC somebody turns to gets its details', async () => {
  const details = {
    basicInfo: 'Green.',
    personality: ['Sly.'],
    hiddenInfo: 'A prince.',
    abilities: [],
    items: ['knife'],
  }
  // The name 'Grik' must not reach the NPC, which stays 'Goblin'.
  jest
    .mocked(generateNPCDetails)
    .mockResolvedValue([
      { npcNeedingDetail: 'Goblin', name: 'Grik', ...details, embeddingId: 'goblin', embedding: [1, 2] },
    ])
  const game = newTurn('Who are you?', [{ type: 'inquireNPC', npc: 'Goblin' }, { characterName: 'Goblin' }])
  const { after } = await plan(game)
  const expected = { ...details, name: 'Goblin', detailType: 'detailed', known: true, embeddingId: 'goblin' }
  expect(after.npcs.Goblin).toMatchObject(expected)
  expect(after.embeddings).toEqual({ goblin: [1, 2] })
  // The goblin had an intent too, but the action result of an NPC detailed this turn is dropped.
  expect(after.pastUpdates.actionResults.map(({ characterName }) => characterName)).toEqual(['Rolf The Bold'])
})

test('a turn without commands still goes on', async () => {
  // The empty record replaces Rolf's command, so there is nothing to assess, yet the triggers are
  // still checked.
  const { after, ai } = await plan(newTurn('', [], { partyState: { pendingCommands: {} } }))
  expect(after.systemResults.planning).toMatchObject({ playerActionInfo: {}, damageResults: [] })
  expect(after.pastUpdates.skillChecks).toEqual([])
  expect(ai.requestsFor('checkTriggers')).toHaveLength(1)
})
