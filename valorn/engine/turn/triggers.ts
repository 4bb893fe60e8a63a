/*
 * Decides which story triggers have fired and later applies their consequences, in two separate
 * steps. checkTriggers embeds the latest message with the pending commands, ranks the eligible
 * triggers by similarity to that vector, and lets the AI judge the best few. Its result goes to
 * applyTriggerEffects, which alone writes to the game state. The counts written there are what the
 * next check reads to leave out triggers that are spent, so skipping that step would let them fire
 * again.
 */
import { answerText, answerVector, user, type RunAITask } from '../ai/aiTask'
import { parseStrictJson, readFlag, readRecord, readRecords } from '../ai/answers'
import { getSimilarity } from '../memory/similarity'
import { getEntry, setEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { Trigger } from '../records/story'
import type { TriggerResults } from '../records/turnResults'
import type { WorldState } from '../world/worldState'
import { getPendingCommands } from './turnRecords'

/**
 * The form asked for here is the one getTriggeredTriggers reads. Names have to be exact because
 * they are compared with strict equality; a changed letter case means the trigger doesn't fire.
 */
const instructions = `
You check whether triggers of a role-playing game have happened, based on the story. Return the list of the names of the triggers, each with a flag that tells whether it has happened.
- "name" must match the name of the trigger exactly as it was listed.
- "happened" is false when the trigger has not happened, and true when it has.
- Answer only with the triggers given. Do not invent any.

Answer with JSON of this form only:
{
  "triggers": [
    { "name": "string", "happened": true | false }
  ]
}
`.trim()

/** Which of the world's triggers have happened in the story. Changes nothing. */
export async function checkTriggers({
  gameState,
  worldState,
  runAITask,
}: {
  gameState: GameState
  worldState: WorldState
  runAITask: RunAITask
}): Promise<TriggerResults> {
  const { devLogging, devModels } = gameState.gameSettings
  const story = gameState.messages.at(-1) ?? ''
  const query = await getQueryEmbedding(gameState, story, runAITask)
  const candidates = getCandidates(gameState, worldState, query)

  let modelResult = JSON.stringify({ triggers: [] })
  if (candidates.length > 0) {
    const messages = prepareMessagesForAI(gameState, story, candidates)
    modelResult = answerText(
      await runAITask({ task: 'checkTriggers', instructions, messages, devMode: devModels }),
    )
  }
  if (devLogging) console.log('Trigger response', modelResult)

  // Only reading the answer is guarded. A request that rejects happens before this and reaches the
  // caller.
  try {
    const triggeredTriggers = getTriggeredTriggers(candidates, modelResult)
    if (devLogging) console.log('Triggered triggers', triggeredTriggers)
    return { modelResult, triggeredTriggers, topPotentialTriggers: getTopPotentialTriggers(candidates) }
  } catch (error) {
    console.warn(error)
    console.log('Returning default triggered triggers')
    return { modelResult, triggeredTriggers: [], topPotentialTriggers: [] }
  }
}

/** What has just happened and what the players do next. */
async function getQueryEmbedding(gameState: GameState, story: string, runAITask: RunAITask) {
  // The commands are part of the query so that triggers about what the players are attempting can
  // rank high, not just those about the last message.
  const inputs = getPendingCommands(gameState).map(({ input }) => input)
  const answer = await runAITask({
    task: 'embedText',
    type: 'embedding',
    instructions: '',
    messages: [user(`${story}\n${inputs.join('; ')}`)],
    devMode: gameState.gameSettings.devModels,
  })
  return answerVector(answer)
}

/** The five that fit best. One that isn't recurring happens once a game. */
function getCandidates({ engineState }: GameState, { worldConfig }: WorldState, query: number[] | undefined) {
  const { triggers = [], embeddings } = worldConfig
  // Spent triggers are removed before the cut, so they don't use up any of the five places. A
  // count of 0 is treated like a missing one. The filter also makes a new array, which keeps the
  // sort from reordering the world's own list.
  return triggers
    .filter(({ recurring, name }) => recurring || !getEntry(engineState.triggerCount, name))
    .map((trigger) => ({
      trigger,
      score: getSimilarity(getEntry(embeddings, trigger.condition.embeddingId), query),
    }))
    .sort((a, b) => b.score - a.score)
    .slice(0, 5)
    .map(({ trigger }) => trigger)
}

function prepareMessagesForAI({ players }: GameState, story: string, candidates: Trigger[]) {
  const list = candidates.map(({ name, condition }) => `Name: ${name}--Event: ${condition.text}`)
  return [
    user(`Here is the current state of the game in JSON:\n${JSON.stringify({ players })}`),
    user(`Story: ${story}`),
    user(['Which of these triggers have happened?', ...list].join('\n')),
    user('TRIGGERS:'),
  ]
}

/** Fails when the answer holds no list. */
function getTriggeredTriggers(candidates: Trigger[], modelResult: string) {
  const { triggers } = readRecord(parseStrictJson(modelResult))
  if (!Array.isArray(triggers)) throw new Error('The answer has no list of triggers')
  const answers = readRecords(triggers)
  // Going through the candidates rather than the answers keeps the order of relevance, ignores
  // invented names and returns a candidate once even if the AI lists it twice; its first entry
  // counts then.
  return candidates.filter((candidate) => {
    const happened = answers.find(({ name }) => name === candidate.name)?.happened
    // A value that readFlag can't settle is judged by its truthiness, so a candidate the AI left
    // out doesn't fire.
    return readFlag(happened) ?? !!happened
  })
}

/** What the storyteller may lead up to. */
function getTopPotentialTriggers(candidates: Trigger[]) {
  // The type is checked before the cut, so other kinds don't take one of the two places. Triggers
  // that fired this turn may be among them.
  return candidates.filter(({ condition }) => condition.type === 'storyCondition').slice(0, 2)
}

/** Counts the triggers that fired and installs their plans. */
export function applyTriggerEffects(
  gameState: GameState,
  worldState: WorldState,
  { triggeredTriggers }: TriggerResults,
): GameState {
  const { engineState, planState } = gameState
  // Every fired trigger is counted, with or without effects. A recurring one at 2 goes to 3,
  // though its count never bars it.
  for (const { name } of triggeredTriggers) {
    setEntry(engineState.triggerCount, name, (getEntry(engineState.triggerCount, name) ?? 0) + 1)
  }
  const plans = triggeredTriggers
    .flatMap(({ effects }) => effects ?? [])
    .filter(({ type }) => type === 'storytellerPlan')
    .map(({ newPlan }) => `${newPlan}\n`)
  // Several plans are joined in the order of the triggers and replace the old plan. With none, the
  // plan and its tick stay, so the tick tells when the plan last changed.
  if (plans.length > 0) {
    planState.storytellerPlan = plans.join('')
    planState.lastPlanTick = engineState.ticks
  }
  return gameState
}
