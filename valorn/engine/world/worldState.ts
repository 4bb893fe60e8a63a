import { getCharacterOptions } from '../characters/progression'
import type { CharacterClass } from '../records/character'
import { indexByName } from '../records/entries'
import type { GameState, LifecyclePhase } from '../records/gameState'
import type { Perk } from '../records/perk'
import type { StoryStart } from '../records/story'
import type { CharacterOptions, WorldConfig, WorldSkill } from '../records/worldConfig'

/** A world as the service stores it. */
export interface ValornWorldConfig {
  id: string
  shortId: string
  title: string
  worldConfig: WorldConfig
  updatedAt: string
  userId?: string | null
  valornVersion?: number | string | null
  createdAt?: string | null
}

export interface LifecycleHook {
  phase: LifecyclePhase
  /** Lower runs first. */
  priority: number
  hook: (gameState: GameState, worldState: WorldState) => GameState | undefined | void
}

/** The world being played: its configuration, which nothing changes, and tables derived from it. */
export interface WorldState {
  worldTitle: string
  worldId: string
  worldShortId: string
  worldConfig: WorldConfig
  perks: Perk[]
  /** By skill name. */
  allSkills: Record<string, WorldSkill>
  characterClasses: Record<string, CharacterClass>
  lifecycleHooks: LifecycleHook[]
  storyStarts: StoryStart[]
  characterOptions: CharacterOptions
  updatedAt: string
}

/** The game mode adds nothing to any phase; a world's builder may. */
export const valornHooks: LifecycleHook[] = []

export function loadWorldState({
  id,
  shortId,
  title,
  worldConfig,
  updatedAt,
}: ValornWorldConfig): WorldState {
  return {
    worldTitle: title,
    worldId: id,
    worldShortId: shortId,
    worldConfig,
    perks: worldConfig.perks ?? [],
    allSkills: indexByName(worldConfig.skills ?? []),
    characterClasses: worldConfig.classes ?? {},
    lifecycleHooks: [...valornHooks],
    storyStarts: worldConfig.storyStarts ?? [],
    characterOptions: getCharacterOptions(worldConfig),
    updatedAt,
  }
}
