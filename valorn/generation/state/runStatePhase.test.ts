/*
 * Runs the whole state phase against scripted AI answers and checks the state and message it
 * returns. Most tests go through `finishTurn`, which lays a test's facts over a small game and
 * returns the game before and after. The first two tests call the phase directly, because they
 * look at the timing of requests and at the game that was passed in. The last feeds each turn's
 * result into the next for 200 turns of random answers.
 */
import { resourceUpdateInstructions } from '../../engine/world/resourceUpdateInstructions'
import { isValidGameState } from '../../engine/records/validation'
import { newCharacter, newCommand, newGame } from '../../engine/testing/newGame'
import { newNPC, newWorld } from '../../engine/testing/newWorld'
import { newRandomAnswers } from '../../engine/testing/randomAnswers'
import { scriptAI, type Script } from '../../engine/testing/scriptAI'
import { seedHost } from '../../engine/testing/seedHost'
import { silenceConsole } from '../../engine/testing/silenceConsole'
import { runStatePhase } from './runStatePhase'

silenceConsole()
beforeEach(() => seedHost())

/**
 * Taken from `newGame` itself, so the facts a test may set follow that function's signature.
 */
type Facts = Parameters<typeof newGame>[0]

/** Runs the phase for Mira, stored as "mira", in the middle of a turn. */
async function finishTurn(facts: Facts = {}, script: Script = {}) {
  // `facts` is spread last, so a test that gives `players` or `engineState` replaces that whole
  // entry rather than adding to it.
  const game = newGame({ players: { mira: newCharacter() }, engineState: { ticks: 1 }, ...facts })
  const ai = scriptAI(script)
  const after = await runStatePhase(game, newWorld(), ai.runAITask, jest.fn())
  return { game, after, ai, message: after.uiState.gameMessage }
}

test('all requests describe the state as the story left it, and nobody waits for another', async () => {
  // Collects the functions that release the held answers. While none has been called no generator
  // can finish, so a request that waited for another's answer would be missing from the list
  // below.
  const answers: (() => void)[] = []
  const ai = scriptAI({
    generateItemUpdates: {
      itemUpdates: [{ characterName: 'Mira', itemName: 'crown', change: 1, description: 'Gold.' }],
    },
  })
  const game = newGame()
  const before = structuredClone(game)
  // Not awaited on purpose: the requests must already be there when the call returns its promise.
  const phase = runStatePhase(
    game,
    newWorld(),
    async (request) => {
      // Has to come before the wait, since this call is what records the request.
      const answer = ai.runAITask(request)
      await new Promise<void>((resolve) => answers.push(resolve))
      return answer
    },
    jest.fn(),
  )
  expect(ai.requests.map(({ task }) => task)).toEqual([
    'generateItemUpdates',
    'generateMiscUpdates',
    'generateRecentSummary',
    'generateResourceUpdates',
    'generateNPCUpdates',
    'generateNewNPCs',
    'generateLocationUpdates',
  ])
  // Releases only the answers held at this moment. A request made later, while the updates are
  // applied, would wait forever.
  answers.forEach((answer) => answer())
  // The crown is in the returned state, while the game that came in still equals its snapshot.
  expect((await phase).items).toHaveProperty('crown')
  expect(game).toEqual(before)
})

test('a failure leaves the state that came in as it was', async () => {
  const game = newGame()
  // The snapshot must be a deep copy; compared with itself, the game would pass however much it
  // changed.
  const before = structuredClone(game)
  const broken = newWorld((config) => Object.assign(config, { resourceSettings: null }))
  await expect(runStatePhase(game, broken, scriptAI().runAITask, jest.fn())).rejects.toThrow()
  expect(game).toEqual(before)
})

// Names match whatever their case, but the stored spelling is used: "ODO" joins as "Odo". The Moon
// is not among the NPCs and so cannot join.
test.each<[string, object, string[], string]>([
  ['an NPC joins', { characterName: 'ODO', changeType: 'add' }, ['mira', 'Goblin', 'Odo'], 'Odo has joined'],
  ['nobody joins twice', { characterName: 'goblin', changeType: 'add' }, ['mira', 'Goblin'], ''],
  ['nor does a stranger', { characterName: 'The Moon', changeType: 'add' }, ['mira', 'Goblin'], ''],
  ['a companion leaves', { characterName: 'goblin', changeType: 'remove' }, ['mira'], 'Goblin has left'],
  ['a player never does', { characterName: 'Mira', changeType: 'remove' }, ['mira', 'Goblin'], ''],
])('of the party: %s', async (_, change, partyMembers, told) => {
  const { after, message } = await finishTurn(
    {
      npcs: { Goblin: newNPC(), Odo: newNPC({ name: 'Odo' }) },
      partyState: { partyMembers: ['mira', 'Goblin'] },
    },
    { generateNPCUpdates: { npcUpdates: [], partyChanges: [change] } },
  )
  expect(after.partyState.partyMembers).toEqual(partyMembers)
  // When nothing is to be told, `told` is empty and the whole message must be empty too.
  expect(message).toBe(told && `\n\n${told} the party.`)
})

// Eight ticks after the last plan nothing moves. After nine, the plan becomes the previous one and
// its own place is emptied for a new plan.
test.each([
  [18, 'Rob the mill.', 'Wait.'],
  [19, '', 'Rob the mill.'],
])('at tick %i the plan of tick 10 is "%s"', async (ticks, storytellerPlan, previousPlan) => {
  const planState = { lastPlanTick: 10, storytellerPlan: 'Rob the mill.', previousPlan: 'Wait.' }
  const { after } = await finishTurn({ planState, engineState: { ticks } })
  expect(after.planState).toMatchObject({ storytellerPlan, previousPlan })
})

test('scene, mood and events are recorded; what the AI left out stays', async () => {
  const majorEvent = { type: 'crime', description: 'Mira robbed the mill.' }
  // Null and missing fields keep the old value, but an empty string counts as an answer: the mood
  // stays "dark" while the mode becomes empty. The tick of 1 comes from the default in
  // `finishTurn`.
  const { after } = await finishTurn(
    { partyState: { musicMood: 'dark', restrainedPlayers: ['Mira'], currentMode: 'talking' } },
    { generateMiscUpdates: { currentScene: 'A robbery', currentMode: '', musicMood: null, majorEvent } },
  )
  expect(after.partyState).toMatchObject({ musicMood: 'dark', restrainedPlayers: ['Mira'], currentMode: '' })
  expect(after.pastUpdates).toMatchObject({
    threatLevels: [''],
    scenes: ['A robbery'],
    majorEvents: [{ ...majorEvent, tick: 1 }],
  })
})

test('a learned ability is told at once, and its perk waits in the menu', async () => {
  const learn = (characterName: string) => ({
    characterName,
    abilityName: 'Moon Step',
    description: 'Light.',
  })
  // Odo is an NPC, so his ability is dropped. Both spellings of Mira count, which makes two
  // requests for details. The second gets a refusal instead of a perk, so the ability is still
  // recorded and told, but just one perk reaches the menu.
  const { after, message } = await finishTurn(
    { npcs: { Odo: newNPC({ name: 'Odo' }) } },
    {
      generateMiscUpdates: { learnedAbilities: [learn('Odo'), learn('MIRA'), learn('mira')] },
      generateLearnedAbility: [{ name: 'Moon Step', description: 'Light.' }, 'I would rather not.'],
    },
  )
  const told =
    '\n\nMira is ready to learn a new ability: Moon Step\nLight.\n\nUnlock it in the character menu with a perk point.'
  expect(message).toBe(told + told)
  expect(after.pastUpdates.learnedAbilities).toHaveLength(2)
  expect(after.players.mira.availableCustomPerks).toMatchObject([{ name: 'Moon Step', cost: 1 }])
})

// A tip that is told leaves the list, as at ticks 0 and 5. At tick 6 the list is left alone, and
// at tick 10 an empty list tells nothing.
test.each<[number, string[], string, string[]]>([
  [0, ['Rest.', 'Look.'], '\n\nTip: Rest.', ['Look.']],
  [5, ['Rest.'], '\n\nTip: Rest.', []],
  [6, ['Rest.'], '', ['Rest.']],
  [10, [], '', []],
])('at tick %i the tips %j give %j', async (ticks, remainingTips, told, left) => {
  const { after, message } = await finishTurn({ engineState: { ticks }, uiState: { remainingTips } })
  expect(message).toBe(told)
  expect(after.uiState.remainingTips).toEqual(left)
})

// Going from evening to noon means a new day even if the AI says that 0 days passed. A given count
// is not added to that: night to morning with "2" makes day 1 into day 3, not 4.
test.each([
  ['night', 'Morning', undefined, 2],
  ['evening', 'noon', 0, 2],
  ['morning', 'noon', 0, 1],
  ['night', 'morning', '2', 3],
  ['night', undefined, undefined, 1],
])('from %s to %s, with %s days passed, it is day %i', async (before, timeOfDay, daysPassed, day) => {
  const { after } = await finishTurn(
    { partyState: { timeOfDay: before, day: 1 } },
    { generateMiscUpdates: { timeOfDay, daysPassed } },
  )
  expect(after.partyState).toMatchObject({ day, timeOfDay: timeOfDay?.toLowerCase() ?? before })
})

test.each([
  ['three turns ago', 6, true],
  ['four turns ago', 8, false],
  ['never before', 0, false],
])('who did the same %s reads a warning: %s', async (_, messagesAgo, isWarned) => {
  // A turn adds two messages, the players' action and the story, so index 10 is this turn's action
  // and six messages back is three turns ago. The added spaces and line break show that the
  // comparison ignores them.
  const messages = Array.from({ length: 12 }, (_, index) => `${index}`)
  messages[10] = 'Hide.'
  // Zero stands for no earlier use; without this test the line would overwrite the current action.
  if (messagesAgo) messages[10 - messagesAgo] = ' Hide.\n'
  const { message } = await finishTurn({
    messages,
    partyState: { pendingCommands: { mira: newCommand('Hide.') } },
  })
  expect(message.includes('Tip: Repetitive actions will lead')).toBe(isWarned)
})

test('whatever the AI answers, the turn ends in a sound state', async () => {
  const answers = newRandomAnswers(7)
  const tasks = [
    'generateItemUpdates',
    'generateMiscUpdates',
    'generateRecentSummary',
    'generatePastSummary',
    'generateResourceUpdates',
    'generateNPCUpdates',
    'generateNewNPCs',
    'generateLocationUpdates',
    'generateDownedResult',
    'generateLearnedAbility',
  ]
  // One source of random answers serves every task, including those asked while the updates are
  // applied.
  const { runAITask } = scriptAI(Object.fromEntries(tasks.map((task) => [task, answers])))
  const world = newWorld((config) => (config.generateResourceUpdateInstructions = resourceUpdateInstructions))
  let game = newGame({ players: { mira: newCharacter() }, npcs: { Goblin: newNPC() } })
  for (let turn = 0; turn < 200; turn++) {
    game.engineState.ticks++
    game.messages.push('wait', 'It rains.')
    game.partyState.pendingCommands = { mira: newCommand('wait') }
    game = await runStatePhase(game, world, runAITask, () => {})
    // Checked each turn, so a bad state shows up in the turn that made it instead of many turns
    // later.
    expect(isValidGameState(game).errors).toEqual([])
  }
})
