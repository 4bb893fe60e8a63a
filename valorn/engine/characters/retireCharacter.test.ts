/*
 * Runs `retireCharacter` against scripted AI answers and checks what it leaves in the game. The
 * `retire` helper builds a game from the given facts and hands back that same object, which the
 * code under test changes in place, along with the requests the AI received. The cases cover a
 * full retirement, unusable consequences, and a missing summary, which cancels the retirement.
 */
import type { GameState } from '../records/gameState'
import { newCommand, newGame } from '../testing/newGame'
import { newWorld } from '../testing/newWorld'
import { scriptAI, type Script } from '../testing/scriptAI'
import { silenceConsole } from '../testing/silenceConsole'
import { retireCharacter } from './retireCharacter'

silenceConsole()

/** The newest summary comes first, as after a fold. */
const summaries = ['The end.', 'The beginning.'].map((summary, index) => ({
  summary,
  gameTick: 2 - index,
  startMessageInd: 0,
  endMessageInd: 1,
  tier: 1,
}))

/**
 * Entries of `script` override the default summary, so a test names only the answers it cares
 * about.
 */
async function retire(script: Script, facts: Partial<GameState> = { summaries }) {
  const ai = scriptAI({ generateSingleSummary: 'She freed Millford.', ...script })
  const game = newGame(facts)
  await retireCharacter(game, newWorld(), newCommand('', { type: 'retire' }), ai.runAITask)
  return { game, results: game.partyState.retirementResults, ai }
}

test('the story leaves its consequences and a summary, and opens the dialog', async () => {
  // The tag stands twice in the summary because only its first occurrence is cut; the line breaks
  // around it show the trimming.
  const { game, results, ai } = await retire({
    generateConsequences: { consequences: ['Goblins avoid Millford.', 'The mill is for sale.'] },
    generateSingleSummary: '<generate-single-summary>\nShe freed <generate-single-summary>.\n',
  })
  expect(game.uiState.modalRoute).toBe('consequences')
  expect(results).toEqual({
    consequences: ['Goblins avoid Millford.', 'The mill is for sale.'],
    summary: 'She freed <generate-single-summary>.',
  })
  // The consequences are asked for with the summaries as stored, newest first, while the single
  // summary gets them sorted by tick, 1 before 2.
  expect(ai.requestsFor('generateConsequences')[0].messages[1].content).toBe('Story: The end. The beginning.')
  expect(ai.requestsFor('generateSingleSummary')[0].messages[0].content).toBe(
    'Complete Story: The beginning.\nThe end.',
  )
})

// A list that is empty, or whose entries are all dropped, still counts as an answer. Text after
// the JSON and an empty answer fail the strict parsing and end in the `catch`, hence the other
// sentence.
test.each([
  ['no consequences', { consequences: [] }, 'No significant consequences have occurred yet.'],
  ['no usable ones', { consequences: [null, ''] }, 'No significant consequences have occurred yet.'],
  ['words around the JSON', '{"consequences":["One."]} Well.', 'Something unexpected happened in the world.'],
  ['nothing', '', 'Something unexpected happened in the world.'],
])('an answer with %s still leaves a sentence', async (_, generateConsequences, consequence) => {
  expect((await retire({ generateConsequences })).results?.consequences).toEqual([consequence])
})

test.each([
  ['the AI gives no summary', { generateSingleSummary: '' }, { summaries }],
  ['there is too little to sum up', {}, { summaries: summaries.slice(1) }],
])('the character plays on when %s', async (_, script, facts) => {
  const { game, ai } = await retire(script, facts)
  expect(game).toEqual(newGame(facts))
  // Both requests start together, so the consequences have been asked for even though they are
  // then thrown away.
  expect(ai.requestsFor('generateConsequences')).toHaveLength(1)
})
