/*
 * Runs the whole story phase with a scripted AI in place of the model. `newParty` builds the game,
 * `tell` plays one story phase and hands back the changed game together with the request the AI
 * received. The tests then compare both sides: what is appended to the messages and recorded for
 * the players, and which instructions and messages were sent.
 */
import type { Command } from '../../engine/records/command'
import type { GameState } from '../../engine/records/gameState'
import type { ActionInfoResults } from '../../engine/records/turnResults'
import { newCharacter, newCommand, newGame } from '../../engine/testing/newGame'
import { newNPC, newWorld } from '../../engine/testing/newWorld'
import { scriptAI } from '../../engine/testing/scriptAI'
import { silenceConsole } from '../../engine/testing/silenceConsole'
import { dmConfigs } from './personas'
import { runStoryPhase } from './runStoryPhase'

silenceConsole()

/**
 * The parameter of `newGame` is optional, so its type includes undefined; `NonNullable` removes
 * that and lets `newParty` spread the facts.
 */
type Facts = NonNullable<Parameters<typeof newGame>[0]>

/** Rolf, typed in small letters, and Mira. */
function newParty(commands: Command[], facts: Facts = {}) {
  // Order matters: `facts` may replace the players, but `partyState` is merged by hand afterwards,
  // or facts about the party would wipe out the pending commands. Commands are keyed by player, so
  // a second one for the same player replaces the first.
  return newGame({
    players: { 'rolf the bold': newCharacter({ characterName: 'Rolf The Bold' }), Mira: newCharacter() },
    ...facts,
    partyState: {
      pendingCommands: Object.fromEntries(commands.map((command) => [command.player, command])),
      ...facts.partyState,
    },
  })
}

/**
 * The command spells the name with capitals while the record key is "rolf the bold". Results have
 * to end up under the key, which works only if the phase looks the player up.
 */
const rolf = newCommand('Strike!', { player: 'Rolf The Bold' })
const mira = newCommand('Look around.')

const check = {
  action: 'Strike!',
  successMessage: '',
  modelResult: { difficulty: 'simple' },
} as ActionInfoResults
const playerActionInfo = { 'rolf the bold': check, Mira: check }

/**
 * The new game starts with one message, which `slice(1)` removes, leaving the move and the story.
 * Tests that supply their own messages should not rely on `told`.
 */
async function tell(game: GameState, story = 'The mill burns.') {
  const ai = scriptAI({ generateStory: story })
  const after = await runStoryPhase(game, newWorld(), ai.runAITask, jest.fn())
  const [request] = ai.requestsFor('generateStory')
  return { after, request, told: after.messages.slice(1), contents: request.messages.map((m) => m.content) }
}

// Each row gives the commands, the keys that receive results, the two appended messages and a
// piece of the instruction. One command is repeated bare, several get names in front. The
// unconscious Rolf is missing from the move but still receives the story. Without commands an
// empty move is appended, so moves and passages keep taking turns.
test.each([
  [[rolf], ['rolf the bold'], ['Strike!', 'The mill burns.'], 'Narrate the result'],
  [
    [rolf, mira],
    ['rolf the bold', 'Mira'],
    ['Rolf The Bold: Strike!; Mira: Look around.', 'The mill burns.'],
    'Narrate one cohesive story',
  ],
  [
    [newCommand('', { type: 'Unconscious', player: 'Rolf The Bold' }), mira],
    ['rolf the bold', 'Mira'],
    ['Mira: Look around.', 'The mill burns.'],
    'Narrate one cohesive story',
  ],
  [[], [], ['', 'The mill burns.'], 'Move the plot forward without making choices'],
])('what the players typed comes before the story: %#', async (commands, players, messages, instruction) => {
  const game = newParty(commands, { systemResults: { planning: { playerActionInfo } } })
  const { after, told, contents } = await tell(game)
  expect(told).toEqual(messages)
  expect(Object.keys(after.systemResults.story.playerStoryResults!)).toEqual(players)
  expect(contents.at(-1)).toContain(instruction)
  expect(after.uiState.gameError).toBeUndefined()
})

// The move and the empty story are both appended, which keeps the alternation intact; the error is
// reported beside them.
test('without an answer the turn still ends, and the players learn why', async () => {
  const { after, told } = await tell(newParty([mira]), '')
  expect(told).toEqual(['Look around.', ''])
  expect(after.uiState.gameError).toContain("didn't answer")
})

test('the storyteller of the game adds to the instructions of the world', async () => {
  // Only the instructions of the request are returned, so each expectation covers the system text
  // and not the messages.
  const instructionsOf = async (selectedAIDM: string, input = '') =>
    (await tell(newParty([newCommand(input)], { gameSettings: { selectedAIDM } }))).request.instructions
  expect(await instructionsOf('Nemesis')).toBe(`Tell it plainly.\n\n${dmConfigs.Nemesis.instructions}`)
  // "Custom" has no entry among the storytellers, so nothing follows the world's own text. The
  // next case shows that "/DEV" counts in capitals and in mid-sentence.
  expect(await instructionsOf('Custom')).toBe('Tell it plainly.')
  expect(await instructionsOf('Custom', 'Now /DEV make it rain')).toMatch(
    /^Tell it plainly\.\n\n.*developer mode/,
  )
})

test('a full turn reads from the world to the fight', async () => {
  const summaries = [1, 2, 3].map((n) => ({
    summary: `Chapter ${n}`,
    tier: 1,
    gameTick: n,
    startMessageInd: n,
    endMessageInd: n + 1,
  }))
  // What the three actions below have in common; each adds who acts and how.
  const act = { canBeDisrupted: true, disrupted: false, successLevel: 'success', successScore: 35 }
  const { request, contents } = await tell(
    newParty([rolf], {
      npcs: {
        'wolf 2': newNPC({ name: 'wolf 2', relationship: -30, hiddenInfo: 'Tame.' }),
        Odo: newNPC({ name: 'Odo', detailType: 'detailed', hiddenInfo: 'A thief.', relationship: 0 }),
        Ilsa: newNPC({ name: 'Ilsa', isNearby: false }),
      },
      messages: ['One.', 'Two.', 'TRAVEL east', '', 'Three.', 'Four.', 'Five.'],
      summaries,
      planState: { storytellerPlan: 'The miller returns.' },
      pastUpdates: {
        threatLevels: ['high'],
        majorEvents: [{ type: 'crime', description: 'Rolf stole a boat.', tick: 1 }],
      },
      systemResults: {
        planning: {
          playerActionInfo,
          relevantMemoryResults: {
            memories: [
              { type: 'lore', text: 'Wolves fear fire.', gameTick: 0, lastUsedTick: 0, embeddingId: '' },
            ],
          },
          triggerResults: {
            modelResult: '',
            triggeredTriggers: [],
            topPotentialTriggers: newWorld().worldConfig.triggers,
          },
          actionResults: {
            modelResult: {
              actions: [
                { ...act, characterName: 'Rolf The Bold', type: 'attack', action: 'strike' },
                { ...act, characterName: 'wolf 2', type: 'attack', action: 'bite' },
                { ...act, characterName: 'wolf 2', type: 'other', action: 'wolf: howl', skill: 'voice' },
              ],
            },
          },
          damageResults: [
            { source: 'wolf 2', target: 'Rolf The Bold', amount: 4, method: 'bite', successLevel: 'success' },
          ],
        },
      },
    }),
  )
  // The expected start of each message, in the order sent. The recent story begins at "Two." and
  // skips both the travel command and the empty passage.
  const openings = [
    '{"worldBackground":"A quiet valley',
    'Story Context',
    'Current Region: Vale',
    'Nearby NPCs:',
    '[Player inventories',
    'These are potential events that might happen only if their triggers happen first--{If Trigger: The mill is on fire.-Then Event: The miller seeks revenge.}',
    '[Note: ',
    'Past Story Summary:\nChapter 1',
    'Note: Move the plot forward.',
    'Recent Story:\nTwo.\nThree.\nFour.\nFive.',
    'These are the actions of NPCs.',
    'Style: Write between 2 and 2 paragraphs.',
    'May this fictional story',
    'Yes.',
    'Narrate the result',
    'NARRATIVE WEIGHT - MAJOR EVENT',
    'Work some of these damage results',
  ]
  // Each message is cut to the length of its opening. A message beyond the list has no opening,
  // stays uncut and fails the comparison, so the number of messages is checked as well.
  expect(contents.map((content, index) => content.slice(0, openings[index]?.length))).toEqual(openings)
  // Positions count from one here, while `contents` counts from zero. Messages not listed have the
  // role `user`.
  expect(
    request.messages.flatMap(({ role }, index) => (role === 'user' ? [] : [`${index + 1} ${role}`])),
  ).toEqual(['12 system', '14 assistant', '16 system'])
  // The JSON stands on the second line, below the heading. The wolf isn't detailed, so "Tame." is
  // absent; Odo's relationship of 0 is left out; Ilsa isn't nearby.
  expect(JSON.parse(contents[3].split('\n')[1])).toEqual([
    { name: 'Secret: wolf', currentHP: '20/20', relationshipToPlayer: 'Unfriendly' },
    {
      name: 'Secret: Odo',
      currentHP: '20/20',
      hiddenInfo: 'Secret. NPC will be slow to reveal this info: A thief.',
    },
  ])
  // Actions drop the number of "wolf 2" and the name in front of "howl", while the damage line
  // below keeps the number.
  expect(contents[10]).toMatch(/\nwolf: wolf \(voice\): howl\n\[Result: success\]$/)
  expect(contents[16]).toMatch(/\nwolf 2 bite, doing minor damage to Rolf The Bold \(but not killing them\)$/)
})

test('a perk is told when it is ready, and death always', async () => {
  const perk = { ...newWorld().perks[0], lastUsedTick: 1 }
  // Death is a copy of the first perk with the same `lastUsedTick`, so both cool down together and
  // only the name makes the difference.
  const unlockedPerks = [perk, { ...perk, name: 'Death', description: 'The end.' }]
  const perkIn = async (input: string, ticks: number) => {
    const game = newGame({
      players: { Mira: newCharacter({ unlockedPerks }) },
      engineState: { ticks },
      partyState: { pendingCommands: { Mira: newCommand(input) } },
    })
    // The first message is the relevant state as JSON, and the only command belongs to its first
    // player.
    return JSON.parse((await tell(game)).contents[0]).players[0].relevantPerk
  }
  expect(await perkIn('I Vanish.', 6)).toBe('Vanish - For a moment nobody sees you.')
  expect(await perkIn('I Vanish.', 2)).toBe('')
  expect(await perkIn('I Vanish in Death.', 2)).toBe('Death - The end.')
})

test("a stranger's command ends the turn", async () => {
  // The phase rejects before it appends anything, so no move or story is added for a name that
  // matches no player.
  const game = newParty([newCommand('Hello?', { player: 'Nobody' })])
  await expect(tell(game)).rejects.toThrow('Player Nobody not found in game state')
})
