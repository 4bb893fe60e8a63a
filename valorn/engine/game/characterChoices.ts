import type { CharacterChoices } from '../records/worldConfig'
import type { GameConfig } from '../records/gameState'
import type { LegacyState, StoryStart } from '../records/story'
import type { WorldState } from '../world/worldState'

/** What the character-creation screen asks for. */
export interface NewGameConfig {
  slotNumber?: number
  characterConfig?: {
    name: string
    class: string
    race: string
    gender: string
    attributes: Record<string, number>
    /** Only the names are used. */
    skills?: Record<string, number>
    /** Name of a story start. */
    backstory?: string
    firstQuest?: string
    generatedBackstory?: string
    backgroundElements?: string
    portraitUrl?: string
  }
  partyConfig: { selectedDM?: string; difficulty?: string }
  legacyState?: LegacyState
  worldShortId?: string
  /** Of the game that was in this slot when the new one began. */
  replacedSaves?: GameConfig['saves']
}

/** Finds in the world the class, race and story start that the config names. */
export function readCharacterChoices(config: NewGameConfig, worldState?: WorldState): CharacterChoices {
  const character = config.characterConfig
  if (!character || !worldState) throw new Error('Character configuration and world state are required')

  const { classes, races } = worldState.characterOptions
  const characterClass = Object.values(classes).find(({ name }) => name === character.class)
  const race = Object.values(races).find(({ name }) => name === character.race)
  if (!characterClass || !race) throw new Error('Invalid class or race specified')

  const { selectedDM } = config.partyConfig ?? {}
  return {
    name: character.name,
    gender: character.gender,
    characterClass,
    race,
    attributes: character.attributes,
    additionalSkills: Object.keys(character.skills ?? {}),
    storyStart: findStoryStart(config, worldState),
    backgroundElements: character.backgroundElements ?? '',
    generatedBackstory: character.generatedBackstory ?? '',
    portraitUrl: character.portraitUrl ?? '',
    saveSlot: config.slotNumber || 0,
    ...(selectedDM ? { selectedDM } : {}),
  }
}

/** The world's start of that name, else the legacy's, else one that says nothing but the first quest. */
function findStoryStart({ characterConfig, legacyState }: NewGameConfig, worldState: WorldState): StoryStart {
  const { backstory, firstQuest = '' } = characterConfig ?? {}
  const storyStarts = [...worldState.storyStarts, ...(legacyState?.storyStarts ?? [])]
  const found = backstory && storyStarts.find(({ name }) => name === backstory)
  return (
    found ||
    ({ name: '', type: '', description: '', storyStart: '', firstQuest, locations: [] } as StoryStart)
  )
}
