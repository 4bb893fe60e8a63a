import type { RunAITask } from '../ai/aiTask'
import type { GameState } from '../records/gameState'
import type { LegacyState } from '../records/story'
import type { CharacterChoices } from '../records/worldConfig'
import type { SendValornEvent } from '../turn/phase'
import type { WorldState } from '../world/worldState'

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
  throw new Error('not built yet')
}
