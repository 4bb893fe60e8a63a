/*
 * Checks which memories, lore, people and places are picked for a query, and in what order they
 * come back. The scripted service answers a text with [1, 0], and the helper lays out memories
 * whose likeness to that vector falls step by step, so the expected ranking can be read from their
 * numbers. Results are listed by age and not by rank, which is why the closest memory often stands
 * last.
 */
import type { Memory } from '../records/story'
import { newGame } from '../testing/newGame'
import { newLocation, newNPC, newWorld } from '../testing/newWorld'
import { scriptAI } from '../testing/scriptAI'
import { seedHost } from '../testing/seedHost'
import { getRelevantLocations, getRelevantMemories } from './retrieval'

const { runAITask } = scriptAI({ embedText: [[1, 0]] })
/**
 * Without lore the pool holds just what a test puts into the game, which keeps the "half of the
 * pool" limit easy to count.
 */
const worldState = newWorld((config) => (config.worldLore = []))

/** Memories "0", "1", "2" and so on, each a little less like [1, 0] than the one before. */
function remember(count: number) {
  // The closest memory is also the newest: with a count of 4, memory "0" has tick 4 and memory "3"
  // has tick 1. Sorting by age therefore turns the ranking round.
  const memories = Array.from({ length: count }, (_, index): Memory => ({
    type: 'event',
    text: `${index}`,
    embeddingId: `id${index}`,
    gameTick: count - index,
    lastUsedTick: 0,
  }))
  // The vector [1, index] leans further from [1, 0] as the index grows: the likeness is 1 for "0",
  // about 0.71 for "1" and 0.45 for "2".
  const embeddings = Object.fromEntries(memories.map(({ embeddingId }, index) => [embeddingId, [1, index]]))
  return newGame({ memoryBank: { memories }, embeddings, locations: {}, engineState: { ticks: 50 } })
}

function retrieve(gameState: ReturnType<typeof newGame>, options = {}) {
  const asked = { gameState, worldState, runAITask, queryOrEmbedding: 'the mill', n: 4, ...options }
  return getRelevantMemories(asked).then((memories) => memories.map(({ text }) => text))
}

test('the closest memories come back oldest first, marked as used now', async () => {
  const gameState = remember(20)
  const memories = await getRelevantMemories({
    gameState,
    worldState,
    runAITask,
    queryOrEmbedding: [1, 0],
    n: 3,
  })
  expect(memories.map(({ text, lastUsedTick }) => [text, lastUsedTick])).toEqual([
    ['2', 50],
    ['1', 50],
    ['0', 50],
  ])
  // The tick of use is set on the returned copies, and the stored memory keeps its own.
  expect(gameState.memoryBank.memories[0].lastUsedTick).toBe(0)
})

test('never more than half of what there is', async () => {
  // Half of five, rounded down, is two, and half of one is none. An empty query ends before
  // anything is ranked.
  expect(await retrieve(remember(5))).toEqual(['1', '0'])
  expect(await retrieve(remember(1))).toEqual([])
  expect(await retrieve(remember(20), { queryOrEmbedding: '' })).toEqual([])
})

test('what the summaries tell anyway comes last', async () => {
  const gameState = remember(4)
  // The summary has the very text of memory "0", whose score drops to 0. With room for two of
  // four, "1" and "2" move up.
  gameState.summaries = [{ summary: '0', tier: 1, gameTick: 1, startMessageInd: 0, endMessageInd: 1 }]
  expect(await retrieve(gameState)).toEqual(['2', '1'])
  expect(await retrieve(gameState, { ignoreSummaries: false })).toEqual(['1', '0'])
})

test('people and places named in the query come before any likeness', async () => {
  const gameState = remember(10)
  gameState.npcs = { Odo: newNPC({ name: 'Odo', basicInfo: 'The ferryman.', lastSeenTick: 49 }) }
  gameState.locations = { Mill: newLocation({ name: 'Old Mill', x: 30, y: 40 }) }
  // Odo and the mill take two of the three places and leave one for the best memory. Sorting by
  // tick then puts that memory, with tick 10, before Odo, last seen at 49.
  expect(await retrieve(gameState, { queryOrEmbedding: 'take ODO to the old mill', n: 3 })).toEqual([
    'Old Mill (Region: Vale) (Direction: northeast, Distance: 50km): People know Old Mill.',
    '0',
    'Odo - The ferryman.',
  ])
})

test('after the best few the rest is drawn from the ten best', async () => {
  seedHost()
  const drawn = await retrieve(remember(20), { n: 5, randomizeAfterTopN: 2 })
  expect(drawn).toHaveLength(5)
  expect(drawn).toEqual(expect.arrayContaining(['0', '1']))
  expect(drawn.every((text) => Number(text) < 10)).toBe(true)
  // Half of three allows one, yet the best two are kept whatever the limit, and nothing is drawn
  // on top of them.
  expect(await retrieve(remember(3), { n: 5, randomizeAfterTopN: 2 })).toEqual(['1', '0'])
})

test('lore is known from its tick on, and lore without one even before a game', async () => {
  const lore = (text: string, gameTick: number) => ({
    type: 'lore',
    text,
    gameTick,
    embeddingId: '',
    lastUsedTick: 0,
  })
  const world = newWorld((config) => {
    config.worldLore = [lore('old', 0), lore('older', 0), lore('past', 50), lore('future', 51)]
  })
  // At tick 50 the pool is one memory and three pieces of lore, so two are returned. The lore has
  // no vector and ties at 0, and "old" wins as the first in the list.
  expect(await retrieve(remember(1), { worldState: world, n: 9, ignoreSummaries: false })).toEqual([
    'old',
    '0',
  ])
  expect(await retrieve(remember(5), { worldState: world, queryOrEmbedding: [0, 1], n: 9 })).not.toContain(
    'future',
  )
  // Without a game the tick counts as 0, which leaves "old" and "older", and half of two is one.
  const withoutGame = { worldState: world, runAITask, queryOrEmbedding: 'a ferry', n: 5 }
  expect((await getRelevantMemories(withoutGame)).map(({ text }) => text)).toEqual(['old'])
})

test('lore without any tick counts as the oldest', async () => {
  const world = newWorld((config) => {
    const [timeless] = remember(1).memoryBank.memories
    // The copied `embeddingId` gives this lore the vector of memory "0", so it ranks high enough
    // to be chosen and its missing tick is put to the test.
    config.worldLore = [{ ...timeless, text: 'lore', gameTick: undefined as never }]
  })
  const gameState = remember(9)
  expect(await retrieve(gameState, { worldState: world, n: 5 })).toEqual(['lore', '3', '2', '1', '0'])
})

test('places are ranked by likeness; one without a vector scores 0', () => {
  const gameState = newGame({
    locations: {
      a: newLocation({ name: 'a' }),
      b: newLocation({ name: 'b', embeddingId: 'near' }),
      c: newLocation({ name: 'c', embeddingId: 'far' }),
    },
    embeddings: { near: [0, 1], far: [3, 4] },
  })
  // The id "near" is in both records with different vectors. The score of 1 shows that the world's
  // [1, 0] was used, as the game's [0, 1] would give 0.
  const world = newWorld((config) => (config.embeddings = { near: [1, 0] }))
  const ranked = getRelevantLocations(gameState, world, [1, 0], 2)
  expect(ranked).toMatchObject([
    { name: 'b', score: 1, lastVisitedTick: 1 },
    { name: 'c', score: 0.6 },
  ])
  // A vector of zeros scores every place the same, so they keep their stored order.
  expect(getRelevantLocations(gameState, world, Array(768).fill(0)).map(({ name }) => name)).toEqual([
    'a',
    'b',
    'c',
  ])
  expect(gameState.locations.b).not.toHaveProperty('score')
})
