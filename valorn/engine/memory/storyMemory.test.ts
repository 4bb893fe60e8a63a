/*
 * Checks the path from a turn's messages to what the game keeps of them: a summary of the newest
 * messages, the folding of old summaries into one, and the merge of both into the game state. The
 * first two call a scripted AI, so its requests are checked as well as the results. The merge
 * changes the game it is given, and the tests read that game afterwards.
 */
import type { MajorEvent } from '../records/history'
import type { RecentSummaryResults } from '../records/stateUpdates'
import type { Memory, Summary } from '../records/story'
import { newGame } from '../testing/newGame'
import { newNPC, newWorld } from '../testing/newWorld'
import { scriptAI, type Script } from '../testing/scriptAI'
import { seedHost } from '../testing/seedHost'
import { silenceConsole } from '../testing/silenceConsole'
import { generatePastSummary, generateRecentSummary, updateMemoryState } from './storyMemory'

silenceConsole()
beforeEach(() => seedHost())

/** Summaries of these tiers, each of one message and of the same length. */
function summarize(tiers: number[], length = 13_000) {
  return tiers.map((tier, index): Summary => {
    const name = `part ${index} `
    // Rounded down, so three tiers of the default 13,000 give 4,333 characters each. Joined with
    // two line breaks they make 13,001, enough to pass the 12,800 at which folding starts.
    const summary = name.padEnd(Math.floor(length / tiers.length), '.')
    // Tick and message index run together, so a result's gameTick tells which summary it was taken
    // from.
    return { summary, tier, startMessageInd: index, endMessageInd: index + 1, gameTick: index }
  })
}

function remember(text: string, facts: Partial<Memory> = {}): Memory {
  return { type: 'event', text, embeddingId: text, gameTick: 0, lastUsedTick: 0, ...facts }
}

describe('the summary of a turn', () => {
  const played = {
    messages: ['The ferry lands.', 'wait', 'It rains.', 'sing', 'A crow answers.'],
    engineState: { ticks: 7 },
  }

  // Without summaries the range is message 0 up to 1. With one that ended at 1 it runs from 1 to
  // 5, the end not included, so no message is told twice or left out.
  test.each<[string, number[], [number, number], string]>([
    ["covers the opening scene alone when it is the game's first", [], [0, 1], 'The ferry lands.'],
    ['goes on where the last one ended', [1], [1, 5], 'wait\nIt rains.\nsing\nA crow answers.'],
  ])('%s', async (_, tiers, [startMessageInd, endMessageInd], story) => {
    const game = newGame({ ...played, summaries: summarize(tiers, 20) })
    const ai = scriptAI({ generateRecentSummary: ' You arrive.\n' })
    const { summary, newMemory, newEmbeddings } = await generateRecentSummary(game, ai.runAITask)
    expect(ai.requests[0].messages[0].content).toBe(`Story: ${story}\nSummary:`)
    expect(summary).toEqual({
      summary: 'You arrive.',
      tier: 1,
      gameTick: 7,
      startMessageInd,
      endMessageInd,
    })
    expect(newMemory).toMatchObject({ type: 'tier1Summary', text: ' You arrive.\n', lastUsedTick: 7 })
    expect(Object.keys(newEmbeddings)).toEqual([newMemory?.embeddingId])
  })

  test('starts later when the opening scene failed', async () => {
    const ai = scriptAI({ generateRecentSummary: 'It rained.' })
    // An empty opening message leaves no story to tell, so no request is made and no summary
    // claims message 0.
    const start = await generateRecentSummary(newGame({ messages: [''] }), ai.runAITask)
    expect([start.summary, ai.requests]).toEqual([undefined, []])
    const { summary } = await generateRecentSummary(
      newGame({ messages: ['', 'wait', 'Rain.'] }),
      ai.runAITask,
    )
    // There is still no summary, so the range starts at 0 again. As message 0 is empty, it isn't
    // taken as an opening scene to be told alone.
    expect(summary).toMatchObject({ startMessageInd: 0, endMessageInd: 3 })
  })

  test.each<[string, Script, string[]]>([
    ['without an answer there is none', { generateRecentSummary: '' }, []],
    ['without a vector it is no memory yet', { generateRecentSummary: 'Rain.', embedText: '' }, ['summary']],
    ['a vector of zeros is none', { generateRecentSummary: 'Rain.', embedText: [0, 0] }, ['summary']],
  ])('%s', async (_, script, members) => {
    const results = await generateRecentSummary(newGame(played), scriptAI(script).runAITask)
    expect(results.newEmbeddings).toEqual({})
    // Object.keys also lists members set to undefined, so newMemory has to be left out altogether
    // for this to pass.
    expect(Object.keys(results).filter((member) => /summary|Memory/.test(member))).toEqual(members)
  })
})

describe('old summaries fold into one', () => {
  test.each([
    ['not while they are short', 12_799, false],
    ['once they are long', 12_800, true],
  ])('%s', async (_, length, folds) => {
    // Both texts come to 6,399 characters, which with the line break makes 12,799. The first case
    // adds nothing and the second adds one dot, so the two lie on either side of the limit.
    const summaries = summarize([1, 1], length - 1)
    summaries[0].summary += '.'.repeat(length - summaries.map(({ summary }) => summary).join('\n').length)
    const ai = scriptAI({ generatePastSummary: 'Long ago.' })
    const results = await generatePastSummary(newGame({ summaries }), ai.runAITask)
    expect(results !== undefined).toBe(folds)
  })

  // In the first row tier 1 holds 4 of 10, over the share of 0.33, and its four start at index 6.
  // In the third, tiers 1 and 2 hold 3 of 10 each, too few, so the lowest tier above them is
  // folded. The last row has five of tier 2, of which a fold takes four.
  test.each<[number[], number, [number, number]]>([
    [[3, 3, 3, 2, 2, 2, 1, 1, 1, 1], 1, [6, 10]],
    [[3, 3, 3, 2, 2, 2, 2, 1, 1, 1], 2, [3, 7]],
    [[4, 3, 3, 3, 2, 2, 2, 1, 1, 1], 3, [1, 5]],
    [[3, 3, 2, 1, 1], 1, [3, 5]],
    [[2, 2, 2, 2, 2, 1], 2, [0, 4]],
  ])('of the tiers %j it is tier %i', async (tiers, tier, [startMessageInd, endMessageInd]) => {
    const ai = scriptAI({ generatePastSummary: 'Long ago.' })
    const results = await generatePastSummary(newGame({ summaries: summarize(tiers) }), ai.runAITask)
    expect(results).toMatchObject({
      summary: { tier: tier + 1, startMessageInd, endMessageInd, gameTick: endMessageInd - 1 },
    })
  })

  test('those that nobody remembers become memories, if they can be found again', async () => {
    const summaries = summarize([1, 1, 1])
    const [known, lost] = summaries.map(({ summary }) => summary)
    const game = newGame({
      summaries,
      memoryBank: { memories: [remember(known)] },
      engineState: { ticks: 40 },
    })
    const ai = scriptAI({
      generatePastSummary: 'Long ago.',
      embedText: ({ messages }) => (messages[0].content === lost ? '' : [1, 2]),
    })
    const results = await generatePastSummary(game, ai.runAITask)
    // Two requests for three summaries: the first already has a memory with the same text. The
    // second gets no vector, so the third alone becomes a memory.
    expect(ai.requestsFor('embedText')).toHaveLength(2)
    expect(results?.memories).toMatchObject([
      { type: 'tier1Summary', text: summaries[2].summary, gameTick: 2, lastUsedTick: 40 },
    ])
    expect(Object.values(results!.newEmbeddings)).toEqual([[1, 2]])
  })

  test('a single one rises without a request', async () => {
    const ai = scriptAI()
    // Each tier holds a third, just over 0.33, so tier 1 is chosen, and its one summary is the
    // last in the list.
    const results = await generatePastSummary(newGame({ summaries: summarize([3, 2, 1]) }), ai.runAITask)
    expect(results).toMatchObject({
      summary: { tier: 2, startMessageInd: 2, endMessageInd: 3 },
      memories: [],
    })
    expect(ai.requests).toEqual([])
  })

  test('but not into nothing, nor into an impossible stretch', async () => {
    const summaries = summarize([1, 1])
    const fold = (script: Script) => generatePastSummary(newGame({ summaries }), scriptAI(script).runAITask)
    expect(await fold({ generatePastSummary: '' })).toBeUndefined()
    // Both now start at 9 and end at 1 and 2. The AI would answer this time, so the undefined
    // comes from the check of the range.
    summaries.forEach((summary) => (summary.startMessageInd = 9))
    expect(await fold({ generatePastSummary: 'Long ago.' })).toBeUndefined()
  })
})

describe('what the party remembers', () => {
  const nothingNew: RecentSummaryResults = { modelResult: '', newEmbeddings: {} }

  function update(
    game: ReturnType<typeof newGame>,
    {
      recent = nothingNew,
      fold = undefined as Summary | undefined,
      event = undefined as MajorEvent | undefined,
    } = {},
  ) {
    const sendEvent = jest.fn()
    const past = fold && { modelResult: '', summary: fold, memories: [], newEmbeddings: {} }
    const world = newWorld((config) => (config.otherSettings.maxMemories = 3))
    updateMemoryState(game, world, recent, past, sendEvent, { modelResult: { majorEvent: event } })
    return sendEvent.mock.calls.map(([sent]) => sent)
  }

  test("a fold replaces the summaries it covers, and this turn's comes last", () => {
    // The fold below spans messages 1 to 3. The first summary ends where it starts and the fourth
    // starts where it ends, so both stay.
    const [first, second, third, fourth] = summarize([2, 1, 1, 1], 40)
    const game = newGame({ summaries: [first, second, third] })
    const fold = { ...second, summary: 'Long ago.', tier: 2, endMessageInd: 3 }
    update(game, { recent: { ...nothingNew, summary: fourth }, fold })
    expect(game.summaries).toEqual([first, fold, fourth])
  })

  test("a fold also replaces an earlier character's legacy, or it would be folded again every time", () => {
    const [opening, first, second] = summarize([1, 1, 1], 40)
    // The legacy starts and ends at 0. A test of its end alone would put it before the fold, which
    // also starts at 0, and keep it.
    const legacy = { ...opening, summary: 'Mira retired.', endMessageInd: 0 }
    const game = newGame({ summaries: [legacy, opening, first] })
    const fold = { ...legacy, summary: 'Long ago.', tier: 2, endMessageInd: 2 }
    update(game, { recent: { ...nothingNew, summary: second }, fold })
    expect(game.summaries).toEqual([fold, second])
  })

  test('the most used memories stay, the newer among equals, with every vector that is still named', () => {
    const game = newGame({
      memoryBank: {
        memories: [
          remember('old', { lastUsedTick: 5, gameTick: 1 }),
          remember('new', { lastUsedTick: 5, gameTick: 3 }),
          remember('useful', { lastUsedTick: 9 }),
          remember('dusty', { lastUsedTick: 2 }),
        ],
      },
      npcs: { Odo: newNPC({ embeddingId: 'odo' }) },
      embeddings: { old: [1], new: [1], useful: [1], dusty: [1], odo: [1], nobody: [1] },
    })
    const events = update(game)
    expect(game.memoryBank.memories.map(({ text }) => text)).toEqual(['useful', 'new', 'old'])
    // The NPC's vector stays because the whole game is searched for ids, while those of the
    // dropped memory and of nobody go.
    expect(Object.keys(game.embeddings)).toEqual(['old', 'new', 'useful', 'odo'])
    expect(events).toEqual([{ eventName: 'valorn_memory_count_updated', metadata: { memoryCount: 3 } }])
  })

  // Being a crime isn't enough: the event must also carry the current tick, 4. A majorMilestone on
  // the right tick adds nothing, as it isn't among the types with consequences.
  test.each([
    ['crime', 4, 'Rain.\n\nMAJOR EVENT\nType: crime\nDescription: Mira robbed the mill.'],
    ['crime', 3, 'Rain.'],
    ['majorMilestone', 4, 'Rain.'],
  ])('a "%s" on tick %i is remembered as %j', (type, tick, text) => {
    const game = newGame({ engineState: { ticks: 4 } })
    const newMemory = remember('Rain.', { embeddingId: 'rain' })
    const recent = { ...nothingNew, newMemory, newEmbeddings: { rain: [1] } }
    update(game, { recent, event: { type, tick, description: 'Mira robbed the mill.' } })
    expect(game.memoryBank.memories).toEqual([{ ...newMemory, text, lastUsedTick: 4 }])
    // The new vector survives because the memory that names it is stored before unused vectors are
    // deleted.
    expect(game.embeddings).toEqual({ rain: [1] })
  })
})
