import type { RunAITask } from '../ai/aiTask'
import { findPlayer } from '../characters/findCharacter'
import { isDown } from '../characters/isDown'
import { generateEmbedding } from '../memory/embeddings'
import { getRelevantLocations } from '../memory/retrieval'
import { getNearbyNPCs } from '../npcs/roster'
import type { CharacterState } from '../records/character'
import { setEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { DetectedIntent } from '../records/intent'
import type { NPC } from '../records/npc'
import { cloneGameState } from '../saves/cloneGameState'
import { calculateTravelDistance, processTravelCommand } from '../travel/journey'
import { isTravel } from '../travel/map'
import type { Phase } from '../turn/phase'
import { getCharacterIntent, getPendingCommand, getPendingCommands } from '../turn/turnRecords'
import type { WorldState } from '../world/worldState'
import { determineTurnOrder } from './determineTurnOrder'
import { generateNPCIntents } from './generateNPCIntents'
import { generatePlayerIntents } from './generatePlayerIntents'

/** What everybody means to do, in which order they act, and where a journey leads. Works on a copy. */
export const runIntentPhase: Phase = async (gameState, worldState, runAITask) => {
  const state = cloneGameState(gameState)
  const playerIntents = await generateIntents(state, worldState, runAITask)
  setNPCIntents(state)
  setPlayerIntents(state, playerIntents)
  determineTurnOrder(state)
  await processPlayerIntentEmbeddings(state, worldState, playerIntents, runAITask)
  processTravelIntents(state, worldState, playerIntents)
  return state
}

/** Stores the intents of players and NPCs, and gives the players' ones. A journey on the map asks nobody. */
async function generateIntents(state: GameState, worldState: WorldState, runAITask: RunAITask) {
  const journey = getPendingCommands(state).find(({ type }) => type === 'Travel')
  const [players, npcs] = journey
    ? await processTravelCommand(state, worldState, journey)
    : await Promise.all([generatePlayerIntents(state, runAITask), generateNPCIntents(state, runAITask)])
  // Asked for the NPCs, the AI may repeat what the players do. They would do it twice.
  const npcIntents = npcs.modelResult.intents.filter(({ characterName }) => !findPlayer(state, characterName))
  const intents = [...players.modelResult.intents, ...npcIntents]
  state.systemResults.intent.intentResults = { modelResult: { intents } }
  return players.modelResult.intents
}

function setNPCIntents(state: GameState) {
  for (const npc of Object.values(getNearbyNPCs(state))) {
    const intent = getCharacterIntent(state, npc.name)
    const acts = intent && npc.status !== 'dead' && intent.type !== 'idle'
    setActions(npc, acts ? [intent] : [], intent?.action)
  }
}

function setPlayerIntents(state: GameState, playerIntents: DetectedIntent[]) {
  for (const [key, player] of Object.entries(state.players)) {
    const own = playerIntents.filter(({ characterName }) => findPlayer(state, characterName)?.key === key)
    setActions(player, isDown(player) ? [] : own, getPendingCommand(state, key)?.input)
  }
}

/** Who does nothing is free of what it did before. */
function setActions(
  character: CharacterState | NPC,
  actions: DetectedIntent[],
  description: string | undefined,
) {
  const actionState = (character.actionState ??= {})
  delete actionState.actions
  delete actionState.description
  if (actions.length === 0) delete actionState.status
  else Object.assign(actionState, { actions }, description !== undefined && { description })
}

/** The vector of what each player does, and the places it is most likely about. */
async function processPlayerIntentEmbeddings(
  state: GameState,
  worldState: WorldState,
  playerIntents: DetectedIntent[],
  runAITask: RunAITask,
) {
  const commandInfos = (state.systemResults.intent.playerCommandInfos ??= {})
  const vectors = await Promise.all(
    playerIntents.map(({ action = '' }) => generateEmbedding(action, runAITask)),
  )
  playerIntents.forEach(({ characterName }, index) => {
    const actionEmbedding = vectors[index]
    const relevantLocations = getRelevantLocations(state, worldState, actionEmbedding)
    const key = findPlayer(state, characterName)?.key ?? characterName
    setEntry(commandInfos, key, { actionEmbedding, relevantLocations })
  })
}

/** The last journey that somebody means to make counts, also when it leads nowhere. */
function processTravelIntents(state: GameState, worldState: WorldState, playerIntents: DetectedIntent[]) {
  const journey = playerIntents.findLast((intent) => isTravel(intent, state.partyState))
  const travelResults = journey && calculateTravelDistance(state, worldState, journey)
  if (travelResults) state.systemResults.planning.travelResults = travelResults
}
