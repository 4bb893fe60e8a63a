/*
 * Turns the understood intents of a turn into settled results for the story. Memories are looked
 * up first, then the AI requests run side by side, and then a fixed series of steps works their
 * answers into the state. The steps hand results to one another through systemResults.planning, so
 * their order matters: skill checks come before travel and outcomes, and outcomes before action
 * results and damage. Trigger effects come last, on top of everything else.
 */
import { generateNPCDetails } from '../../generation/npcs/generateNPCDetails'
import { generateLocationDetails } from '../../generation/places/generateLocationDetails'
import { generateEncounter } from '../../generation/regions/generateEncounter'
import { generateRegionDetails } from '../../generation/regions/generateRegionDetails'
import type { RunAITask } from '../ai/aiTask'
import { findNPC, findPlayer } from '../characters/findCharacter'
import { nameMatch } from '../characters/names'
import { determineActionResults } from '../checks/actionResults'
import { findUsedPerk } from '../checks/findUsedPerk'
import { generateActionInfo } from '../checks/generateActionInfo'
import { updateActionRandomnessCards } from '../checks/roll'
import { calculateCharacterDamage } from '../combat/calculateCharacterDamage'
import { getRelevantMemories } from '../memory/retrieval'
import { getEntry, setEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { Memory } from '../records/story'
import { applyLocationUpdates } from '../world/applyLocationUpdates'
import type { WorldState } from '../world/worldState'
import type { Phase, SendEvent } from './phase'
import { applyTriggerEffects, checkTriggers } from './triggers'
import { getIntents, getPendingCommands, getPlayerActionInfo, isSuccessful } from './turnRecords'

/**
 * With two players there are three queries, one for each command and one for the story so far, so
 * up to 12 memories are asked for.
 */
const memoriesPerQuery = 4

/** Settles everything the story will tell: memories, skill checks, triggers, places, people and damage. */
export const runPlanningPhase: Phase = async (gameState, worldState, runAITask, sendEvent) => {
  // Only the top level is copied. Nested records such as systemResults and partyState are shared
  // with the state given and change in place, so that state must not be frozen.
  const state = { ...gameState }
  const { planning } = state.systemResults
  // Has to be finished before the AI tasks, because the assessments read playerMemories.
  const recentMemories = await processMemories(state, worldState, runAITask)
  await processAITasks(state, worldState, runAITask, sendEvent)

  // Needs the finished checks, and encounterResults must already be there to be deleted.
  processTravelResults(state)
  state.partyState.actionRandomnessCards = updateActionRandomnessCards(state)
  processAllMemories(state, recentMemories)
  // Until this has run, intents may carry outcomes from before any check, so it comes ahead of the
  // steps that settle actions and damage.
  applyPlayerSuccessLevelsToIntents(state)
  determineActionResults(state)
  processNPCDetails(state)
  applyLocationUpdates(state, planning.locationDetailsResults, planning.regionDetailsResults)
  calculateCharacterDamage(state, worldState)
  updateSkillChecksAndPerks(state)
  return planning.triggerResults ? applyTriggerEffects(state, worldState, planning.triggerResults) : state
}

/** Finds memories for what each player does, and gives those for the story so far. */
async function processMemories(state: GameState, worldState: WorldState, runAITask: RunAITask) {
  const find = (queryOrEmbedding: string) =>
    getRelevantMemories({ gameState: state, worldState, runAITask, queryOrEmbedding, n: memoriesPerQuery })

  for (const { player, input } of getPendingCommands(state)) {
    // 'I say: wait: here' asks for 'wait'. Input without a colon, or with nothing between the
    // first colon and the next, is used whole.
    const memories = await find(input.split(':')[1]?.trim() || input)
    // Stored under the player's key, which is where processAITasks looks for them.
    setEntry((state.systemResults.planning.playerMemories ??= {}), getKey(state, player), memories)
  }
  // Returned instead of stored, so that a player's assessment gets only the memories found for
  // that player. Without a summary the query is the storyteller's plan alone, after a line break.
  return find(`${state.summaries.at(-1)?.summary ?? ''}\n${state.planState.storytellerPlan}`)
}

/** Everything that needs the AI, side by side. Each step writes only its own results. */
async function processAITasks(
  state: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
  sendEvent: SendEvent,
) {
  const { planning } = state.systemResults
  // Put in place before the assessments fill it, so a turn without commands still leaves an empty
  // record.
  const playerActionInfo = (planning.playerActionInfo ??= {})
  // The assessments start here and run alongside the requests below.
  const assessments = getPendingCommands(state).map(async ({ player }) => {
    const key = getKey(state, player)
    const memories = getEntry(planning.playerMemories, key) ?? []
    const info = await generateActionInfo(state, worldState, memories, runAITask, sendEvent, key)
    setEntry(playerActionInfo, key, info)
  })
  // The assessments come last in the list because they give no value and write their results
  // themselves. If one promise rejects, the whole phase fails and nothing is assigned below.
  const [triggerResults, npcDetailsResults, locationDetailsResults, regionDetailsResults, encounterResults] =
    await Promise.all([
      checkTriggers({ gameState: state, worldState, runAITask }),
      generateNPCDetails(state, worldState, runAITask),
      generateLocationDetails(state, worldState, runAITask),
      generateRegionDetails(state, worldState, runAITask),
      generateEncounter(state, worldState, runAITask),
      ...assessments,
    ])
  // Object.assign skips undefined and null, so places and regions without results leave no entry
  // behind.
  Object.assign(
    planning,
    { triggerResults, npcDetailsResults, encounterResults },
    locationDetailsResults && { locationDetailsResults },
    regionDetailsResults && { regionDetailsResults },
  )
}

/** Who fails to leave meets nobody on the way either. */
function processTravelResults(state: GameState) {
  const { planning } = state.systemResults
  const check = planning.travelResults && getPlayerActionInfo(state, planning.travelResults.player)
  // The journey stands if the check succeeded, and also if the traveller has none.
  if (!check || isSuccessful(check)) return
  delete planning.travelResults
  delete planning.encounterResults
}

/** Gathers each memory once for the story, and marks those of the memory bank as used. */
function processAllMemories(state: GameState, recentMemories: Memory[]) {
  const { planning } = state.systemResults
  // The players' memories come first, so where a text turns up twice their copy is the one kept.
  const found = [...Object.values(planning.playerMemories ?? {}).flat(), ...recentMemories]
  const memories = new Map<string, Memory>()
  for (const memory of found) if (!memories.has(memory.text)) memories.set(memory.text, memory)
  planning.relevantMemoryResults = { memories: [...memories.values()] }

  // The memories found may be other objects than those in the bank, so the bank's are looked up by
  // embeddingId. Without an id nothing is marked.
  for (const { embeddingId } of memories.values()) {
    const stored =
      embeddingId && state.memoryBank.memories.find((memory) => memory.embeddingId === embeddingId)
    if (stored) stored.lastUsedTick = state.engineState.ticks
  }
}

/** A player's skill check settles all that the player does. Nobody else has an outcome yet. */
function applyPlayerSuccessLevelsToIntents(state: GameState) {
  for (const intent of getIntents(state)) {
    const check = getPlayerActionInfo(state, intent.characterName)
    // Cleared for NPCs as well, so that no earlier outcome passes for a settled one.
    delete intent.outcome
    delete intent.outcomeScore
    if (check) Object.assign(intent, { outcome: check.successLevel, outcomeScore: check.successScore })
  }
}

function processNPCDetails(state: GameState) {
  const details = state.systemResults.planning.npcDetailsResults ?? []
  for (const detail of details) {
    // Details for an NPC that isn't found are not applied.
    const npc = findNPC(state, detail.npcNeedingDetail)?.npc
    if (!npc) continue
    const { basicInfo, personality, hiddenInfo, abilities, items, embedding, embeddingId } = detail
    // The name is left out on purpose of the lookup: the NPC must still be found under the name it
    // had.
    const told = { basicInfo, personality, hiddenInfo, abilities, items }
    Object.assign(npc, told, { detailType: 'detailed', willRevealHiddenInfo: 'Will Not Reveal', known: true })
    // The vector goes into the state's embeddings and the NPC keeps only its id, so neither is
    // written without the other.
    if (embedding && embeddingId) {
      state.embeddings[embeddingId] = embedding
      npc.embeddingId = embeddingId
    }
  }
  const isDetailed = (name: string) =>
    details.some(({ npcNeedingDetail }) => nameMatch(npcNeedingDetail, name))
  // Matched by name and not by equality, since an intent may name the NPC in another form than the
  // details do.
  state.pastUpdates.actionResults = state.pastUpdates.actionResults.filter(
    ({ characterName }) => !isDetailed(characterName),
  )
}

/** Keeps a record of every check that was one, and starts the cooldown of the perks used. */
function updateSkillChecksAndPerks(state: GameState) {
  const { ticks } = state.engineState
  for (const { player: name, input } of getPendingCommands(state)) {
    const check = getPlayerActionInfo(state, name)
    const { difficulty = '', relevantSkill = '' } = check?.modelResult ?? {}
    // A command without a check has the difficulty '' and is recorded too, with empty fields.
    if (difficulty !== 'simple') {
      const successLevel = check?.successLevel ?? ''
      state.pastUpdates.skillChecks.push({
        relevantSkill,
        successLevel,
        difficulty,
        gameTick: ticks,
        action: input,
      })
    }
    const player = findPlayer(state, name)?.player
    const perk = player && findUsedPerk(state, player, input)
    // An impossible attempt doesn't use the perk up, while a simple one does, though it leaves no
    // record above.
    if (perk && difficulty !== 'impossible') perk.lastUsedTick = ticks
  }
}

/**
 * 'Rolf The Bold' may be stored as 'rolf the bold'. Going through here on writing and reading
 * makes both use the same entry; an unknown name serves as its own key.
 */
function getKey(state: GameState, player: string) {
  return findPlayer(state, player)?.key ?? player
}
