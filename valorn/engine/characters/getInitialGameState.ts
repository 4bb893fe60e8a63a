import { generateRegionDetails } from '../../generation/regions/generateRegionDetails'
import { runStatePhase } from '../../generation/state/runStatePhase'
import type { RunAITask } from '../ai/aiTask'
import { readName } from '../ai/answers'
import { askForEmbedding, getEmbeddingUUID, readVector } from '../memory/embeddings'
import { pickRandom } from '../picks'
import type { GameState } from '../records/gameState'
import type { LegacyState } from '../records/story'
import type { CharacterChoices } from '../records/worldConfig'
import type { SendValornEvent } from '../turn/phase'
import { runHooks } from '../turn/runHooks'
import { sendAs } from '../turn/sendAs'
import { applyLocationUpdates } from '../world/applyLocationUpdates'
import type { WorldState } from '../world/worldState'
import { isNameTaken } from './checkNewName'
import { giveStartingItems, unlockStartingPerks } from './equipNewCharacter'
import { generateInitialStart } from './generateInitialStart'
import { getNameDefaults } from './nameDefaults'
import { newCharacterState } from './newCharacterState'
import { newGameState } from './newGameState'
import { placeParty } from './placeParty'

export interface NewGameOptions {
  characterChoices: CharacterChoices
  worldState: WorldState
  runAITask: RunAITask
  /** Stop once the character is complete, before anything is written for it. */
  noGenerations?: boolean
  sendValornEvent: SendValornEvent
  /** Key of the storyteller's persona. */
  crellickMaster?: string
  difficulty?: string
  /** What an earlier character left behind, with the game it left it in. */
  legacyState?: LegacyState
  gameState?: GameState
}

/** The state of a new game for one character. */
export async function getInitialGameState(options: NewGameOptions): Promise<GameState> {
  const { worldState, runAITask, legacyState } = options
  const name = chooseName(options)
  const characterChoices = { ...options.characterChoices, name }

  const character = newCharacterState(characterChoices, worldState, legacyState)
  const gameState = newGameState({ ...options, characterChoices }, character)
  await addFirstRegion(gameState, worldState, runAITask)
  placeParty(gameState, worldState, characterChoices.storyStart)
  giveStartingItems(gameState, worldState, name)
  unlockStartingPerks(gameState, worldState, name)
  if (options.noGenerations) return gameState

  await rememberBackstory(gameState, characterChoices, runAITask)
  const scene = await generateInitialStart(gameState, worldState, characterChoices, runAITask)
  gameState.messages = [scene]
  if (!scene) gameState.uiState.gameError = "The storyteller didn't answer. Continue, and the story begins."
  const sendEvent = sendAs(name, options.sendValornEvent)
  return runHooks(await runStatePhase(gameState, worldState, runAITask, sendEvent), worldState)
}

/** The name as typed. Who types none gets one that nobody has yet. */
function chooseName({ characterChoices: { name, gender }, worldState, gameState }: NewGameOptions) {
  if (readName(name)) return name
  const { male, female } = getNameDefaults()
  const names = gender === 'male' ? male : gender === 'female' ? female : [...male, ...female]
  return pickRandom(names.filter((other) => !isNameTaken(other, worldState, gameState))) ?? names[0]
}

/** A world that nobody has mapped gets its first region now. */
async function addFirstRegion(gameState: GameState, worldState: WorldState, runAITask: RunAITask) {
  if (Object.keys(worldState.worldConfig.regions).length > 0) return
  gameState.realms.start = { name: 'start', basicInfo: 'The starting realm' }
  gameState.partyState.currentRealm = 'start'
  const region = await generateRegionDetails(gameState, worldState, runAITask)
  applyLocationUpdates(gameState, undefined, region)
}

/** The backstory becomes a memory. When the AI gives no vector for it, it keeps an empty one. */
async function rememberBackstory(
  { embeddings, memoryBank, gameSettings }: GameState,
  { generatedBackstory: text }: CharacterChoices,
  runAITask: RunAITask,
) {
  if (!text) return
  const answer = await runAITask({ ...askForEmbedding(text), devMode: gameSettings.devModels })
  const embeddingId = getEmbeddingUUID()
  embeddings[embeddingId] = readVector(answer)
  memoryBank.memories.push({ type: 'characterBackground', gameTick: 0, text, embeddingId, lastUsedTick: 0 })
}
