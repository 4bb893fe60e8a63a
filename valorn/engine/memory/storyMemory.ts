/*
 * Condenses the story as it grows. New messages become a tier 1 summary and, if a vector can be
 * made, a memory; when the summaries together get too long, up to four neighbours are folded into
 * one of a higher tier. The two generate functions leave the game state as it is and hand back
 * results. updateMemoryState then writes these in, so it has to run after both, and it trims the
 * memory bank and deletes the vectors that nothing names any more.
 */
import { answerText, answerVector, user, type RunAITask } from '../ai/aiTask'
import { consequenceTypes } from '../../generation/story/consequences'
import type { GameState } from '../records/gameState'
import type { MiscUpdateResults, PastSummaryResults, RecentSummaryResults } from '../records/stateUpdates'
import type { Embeddings, Memory, Summary } from '../records/story'
import type { SendEvent } from '../turn/phase'
import type { WorldState } from '../world/worldState'
import { askForEmbedding, getEmbeddingUUID } from './embeddings'
import { hasMeaning } from './similarity'
import { pastSummaryInstructions, recentSummaryInstructions } from './storyMemoryInstructions'

/** Summaries of this many characters fill some 3,200 tokens, too many for every request to carry. */
const foldLength = 12_800
const foldSize = 4
/** A tier is folded when it makes up more than this share of all summaries. */
const foldShare = 0.33
const defaultMaxMemories = 500

/** Summarises the messages since the last summary. */
export async function generateRecentSummary(
  gameState: GameState,
  runAITask: RunAITask,
): Promise<RecentSummaryResults> {
  const { messages, summaries, engineState } = gameState
  // An end index isn't included in its summary, so the last one's end is where the next begins; a
  // game without summaries starts at 0.
  const startMessageInd = summaries.at(-1)?.endMessageInd ?? 0
  // A game's first summary tells the opening scene alone, if there was one.
  const isOpening = summaries.length === 0 && messages[0] !== ''
  const endMessageInd = isOpening ? 1 : messages.length
  const story = messages.slice(startMessageInd, endMessageInd).join('\n')
  const answer = story && (await summarize(gameState, runAITask, 'generateRecentSummary', story))
  if (!answer.trim()) return { modelResult: answer, newEmbeddings: {} }

  const gameTick = engineState.ticks
  const summary = { summary: answer.trim(), startMessageInd, endMessageInd, tier: 1, gameTick }
  const vector = await embed(gameState, runAITask, answer)
  // A summary without a vector is still kept. It can become a memory later, when it is folded with
  // others and embedding is tried again.
  if (!vector) return { modelResult: answer, summary, newEmbeddings: {} }

  const embeddingId = getEmbeddingUUID()
  return {
    modelResult: answer,
    summary,
    newMemory: { type: 'tier1Summary', gameTick, text: answer, embeddingId, lastUsedTick: gameTick },
    newEmbeddings: { [embeddingId]: vector },
  }
}

/** Folds old summaries into one when they have grown too long; otherwise gives nothing. */
export async function generatePastSummary(
  gameState: GameState,
  runAITask: RunAITask,
): Promise<PastSummaryResults | undefined> {
  if (joinSummaries(gameState.summaries).length < foldLength) return undefined
  const group = chooseGroup(gameState.summaries)
  // The group isn't empty: the length check above rules out an empty list, and the chosen tier is
  // one that occurs in it.
  const [{ tier }] = group
  const last = group[group.length - 1]
  // One summary alone has nothing to be merged with, so it rises a tier with its text unchanged
  // and without a request.
  if (group.length === 1) {
    const summary = { ...last, tier: tier + 1 }
    return { modelResult: last.summary, summary, memories: [], newEmbeddings: {} }
  }

  // Lowest and highest rather than first and last, so that the fold covers each member even if
  // their ranges are out of order.
  const startMessageInd = Math.min(...group.map((summary) => summary.startMessageInd))
  const endMessageInd = Math.max(...group.map((summary) => summary.endMessageInd))
  if (startMessageInd > endMessageInd) {
    console.error('Error: Start message index is greater than end message index.')
    return undefined
  }

  const [answer, remembered] = await Promise.all([
    summarize(gameState, runAITask, 'generatePastSummary', joinSummaries(group)),
    rememberSummaries(gameState, runAITask, group),
  ])
  // Without an answer the memories made alongside are dropped too, and the summaries stay as they
  // are, so a later call can fold them.
  if (!answer.trim()) return undefined
  const { gameTick } = last
  const summary = { summary: answer.trim(), startMessageInd, endMessageInd, tier: tier + 1, gameTick }
  return { modelResult: answer, summary, ...remembered }
}

function joinSummaries(summaries: Summary[]) {
  return summaries.map(({ summary }) => summary).join('\n')
}

/** The first summary of the tier to fold, and those after it, whatever theirs. */
function chooseGroup(summaries: Summary[]) {
  const tier = chooseTier(summaries)
  const first = summaries.findIndex((summary) => summary.tier === tier)
  // Near the end of the list the slice is shorter: of the tiers 3, 3, 2, 1, 1 it takes the last
  // two.
  return summaries.slice(first, first + foldSize)
}

function chooseTier(summaries: Summary[]) {
  const tiers = summaries.map(({ tier }) => tier)
  const isLarge = (tier: number) => tiers.filter((other) => other === tier).length / tiers.length > foldShare
  // Tier 1 goes first if both are large. If neither is, they hold at most 66% together, so a
  // higher tier must exist and Math.min gets at least one number.
  return [1, 2].find(isLarge) ?? Math.min(...tiers.filter((tier) => tier > 2))
}

/** Makes memories of the summaries that have none yet, as far as the AI gives vectors for them. */
async function rememberSummaries(gameState: GameState, runAITask: RunAITask, group: Summary[]) {
  const known = new Set(gameState.memoryBank.memories.map(({ text }) => text))
  const forgotten = group.filter(({ summary }) => !known.has(summary))
  const vectors = await Promise.all(forgotten.map(({ summary }) => embed(gameState, runAITask, summary)))

  const type = `tier${group[0].tier}Summary`
  const lastUsedTick = gameState.engineState.ticks
  const memories: Memory[] = []
  const newEmbeddings: Embeddings = {}
  forgotten.forEach(({ summary: text, gameTick }, index) => {
    const vector = vectors[index]
    if (!vector) return
    const embeddingId = getEmbeddingUUID()
    newEmbeddings[embeddingId] = vector
    memories.push({ type, gameTick, text, embeddingId, lastUsedTick })
  })
  return { memories, newEmbeddings }
}

const instructions = {
  generateRecentSummary: recentSummaryInstructions,
  generatePastSummary: pastSummaryInstructions,
}

async function summarize(
  { gameSettings }: GameState,
  runAITask: RunAITask,
  task: keyof typeof instructions,
  story: string,
) {
  const answer = await runAITask({
    task,
    type: 'text',
    instructions: instructions[task],
    messages: [user(`Story: ${story}\nSummary:`)],
    devMode: gameSettings.devModels,
  })
  return answerText(answer)
}

async function embed({ gameSettings }: GameState, runAITask: RunAITask, text: string) {
  const answer = await runAITask({ ...askForEmbedding(text), devMode: gameSettings.devModels })
  const vector = answerVector(answer)
  return hasMeaning(vector) ? vector : undefined
}

/** Stores the turn's summaries and memories, and forgets what the memory bank has no room for. */
export function updateMemoryState(
  gameState: GameState,
  { worldConfig }: WorldState,
  recentSummaryResults: RecentSummaryResults,
  pastSummaryResults: PastSummaryResults | undefined,
  sendEvent: SendEvent,
  miscUpdateResults: MiscUpdateResults,
): GameState {
  const { summary, newMemory, newEmbeddings } = recentSummaryResults
  const { memoryBank, embeddings } = gameState
  // Added before the fold goes in, so that insertFold sees it and puts it after the fold.
  if (summary) gameState.summaries.push(summary)
  if (pastSummaryResults) {
    gameState.summaries = insertFold(gameState.summaries, pastSummaryResults.summary)
  }
  Object.assign(embeddings, pastSummaryResults?.newEmbeddings, newEmbeddings)

  const memories = [...memoryBank.memories, ...(pastSummaryResults?.memories ?? [])]
  if (newMemory) memories.push(markMajorEvent(gameState, newMemory, miscUpdateResults))
  // Last use decides, then age: with a limit of three, memories last used at 9, 5, 5 and 2 lose
  // the one at 2. A limit of 0 counts as none set and gives the default.
  memoryBank.memories = memories
    .sort((a, b) => b.lastUsedTick - a.lastUsedTick || b.gameTick - a.gameTick)
    .slice(0, worldConfig.otherSettings.maxMemories || defaultMaxMemories)
  // Has to come after the memories are stored: the vectors of new ones would otherwise look
  // unused, and those of dropped ones would stay.
  deleteUnusedVectors(gameState)

  const metadata = { memoryCount: memoryBank.memories.length }
  void sendEvent({ eventName: 'valorn_memory_count_updated', metadata }, gameState)
  return gameState
}

/** The fold takes the place of every summary that it overlaps, and of a legacy, which covers no message. */
function insertFold(summaries: Summary[], fold: Summary) {
  const { startMessageInd: start, endMessageInd: end } = fold
  // Each side tests both ends of the range. A legacy from 0 to 0 ends no later than a fold from 0
  // to 2 begins, but it doesn't start earlier, so it goes.
  return [
    ...summaries.filter((other) => other.startMessageInd < start && other.endMessageInd <= start),
    fold,
    ...summaries.filter((other) => other.startMessageInd >= end && other.endMessageInd > end),
  ]
}

/** What has consequences is remembered as such. */
function markMajorEvent(
  { engineState }: GameState,
  memory: Memory,
  { modelResult }: MiscUpdateResults,
): Memory {
  const { ticks } = engineState
  const event = modelResult.majorEvent
  const hasConsequences = event?.tick === ticks && consequenceTypes.includes(event.type)
  const mark = hasConsequences
    ? `\n\nMAJOR EVENT\nType: ${event.type}\nDescription: ${event.description}`
    : ''
  return { ...memory, text: memory.text + mark, lastUsedTick: ticks }
}

function deleteUnusedVectors({ embeddings, ...records }: GameState) {
  const used = new Set<unknown>()
  collectEmbeddingIds(records, used)
  for (const id of Object.keys(embeddings)) if (!used.has(id)) delete embeddings[id]
}

/** Skips the vectors among the turn's results. */
function collectEmbeddingIds(value: object, ids: Set<unknown>) {
  for (const [member, entry] of Object.entries(value) as [string, unknown][]) {
    // A member of this name counts at any depth. A new kind of record keeps its vector only if it
    // stores the id under this name.
    if (member === 'embeddingId') ids.add(entry)
    else if (typeof entry === 'object' && entry !== null && !isVector(entry)) collectEmbeddingIds(entry, ids)
  }
}

function isVector(value: object) {
  // The first element decides, which spares a walk through every number. An empty list doesn't
  // count as a vector, but it holds nothing to walk either.
  return Array.isArray(value) && typeof value[0] === 'number'
}
