// The one way into the engine and its storytelling. Their own files import each other, not this one.

export const currentValornVersion = 24
export const currentValornSemanticVersion = `0.${currentValornVersion}.0`

export { GameEngine } from './game/GameEngine'
export { checkCommand, runValornCommand } from './turn/runValornCommand'
export { runEngineCore } from './turn/runEngineCore'
export { undoAdvice } from './turn/lostTasks'
export { getPendingCommand, getPlayerActionInfo } from './turn/turnRecords'
export { findPlayer, getPlayer, getStartingPlayer, validatePlayer } from './characters/findCharacter'
export { cloneGameState } from './saves/cloneGameState'
export { isSameGame } from './saves/isSameGame'
export { isValidGameState, isValidWorldConfig } from './records/validation'
export { generateContentInstructions } from '../generation/content/contentInstructions'
export { getInitialGameState } from './characters/getInitialGameState'
export { generateCharacterBackground } from './characters/generateCharacterBackground'
export { loadWorldState } from './world/worldState'
export { getNameDefaults } from './characters/nameDefaults'
export { convertToCurrentGameState } from './saves/convertGameState'
export { convertToCurrentWorldConfig } from './world/convertWorldConfig'
export { getEntry } from './records/entries'
export { newShortId } from './host'
export { getFittingSlots } from './items/inventoryCommands'
export { getNearbyNPCs } from './npcs/roster'
export { getRelationshipLevel } from './npcs/relationships'
export { generateEmbedding, getEmbeddingUUID } from './memory/embeddings'
export { updateWorldEmbeddings } from './memory/updateWorldEmbeddings'
export { calculateAttributeBonus, calculateSkillBonus } from './checks/roll'
export { capitalizeWords, findEntry, mentions } from './characters/names'
export { getAvailablePerks, isPerkDisabled } from './characters/perks'
export { getCharacterOptions, isReachable } from './characters/progression'
export { getTaskConfig } from '../generation/tasks/taskCatalogue'
export { runStatePhase } from '../generation/state/runStatePhase'
export { dmConfigs, dmPersonalities, dmStoryStartFilters } from '../generation/story/personas'
export { getMusicFromMood } from '../generation/music/getMusicFromMood'

export type { AITaskParams, AITaskResult } from './ai/aiTask'
export type { NewGameConfig } from './game/characterChoices'
export type { NetworkClient, Outcome, ValornWorldInput } from './game/NetworkClient'
export type { CharacterClass, CharacterResource, CharacterState, Race, Skill } from './records/character'
export type { Command, CommandType } from './records/command'
export type { GameSettings, GameState, GameStateV24 } from './records/gameState'
export type { Inventory, Item, ItemBonus, ItemInstance } from './records/item'
export type { NPC, NPCType } from './records/npc'
export type { Perk } from './records/perk'
export type { Location, Realm, Region } from './records/place'
export type { LegacyState, Memory, StoryStart, Trigger } from './records/story'
export type { AITaskRecord } from './records/turnResults'
export type {
  CharacterChoices,
  CharacterOptions,
  ItemSlot,
  WorldConfig,
  WorldConfigV24,
  WorldSkill,
} from './records/worldConfig'
export type { ValornEvent } from './turn/phase'
export type { ValornWorldConfig, WorldState } from './world/worldState'
