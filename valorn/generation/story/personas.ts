import { getEntry } from '../../engine/records/entries'
import { apocalypse } from './personas/apocalypse'
import { freya } from './personas/freya'
import { nemesis } from './personas/nemesis'
import type { DMConfig } from './personas/DMConfig'
import { thalia } from './personas/thalia'

export type DMPersonality = 'Thalia' | 'Freya' | 'Nemesis' | 'Apocalypse'

/** The storytellers, from easy to extreme. */
export const dmConfigs: Record<DMPersonality, DMConfig> = {
  Thalia: thalia,
  Freya: freya,
  Nemesis: nemesis,
  Apocalypse: apocalypse,
}

/** The storyteller of this name. One who has to be somebody is Freya, the one in the middle. */
export function getDMConfig(name: string | undefined) {
  return getEntry<DMConfig>(dmConfigs, name) ?? dmConfigs.Freya
}

export const dmPersonalities = Object.keys(dmConfigs) as DMPersonality[]

/** The story starts each storyteller offers, by the difficulty in their names. */
export const dmStoryStartFilters: Record<DMPersonality, string[]> = {
  Thalia: ['Easy'],
  Freya: ['Medium', 'Easy'],
  Nemesis: ['Hard', 'Medium'],
  Apocalypse: ['Extreme', 'Hard'],
}
