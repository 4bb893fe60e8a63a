export interface DMConfig {
  label: string
  description: string
  contentType: string
  conflictLevel: string
  /** Joins the world's own instructions for the story. */
  instructions: string
  /** How the storyteller answers a player's question. */
  askAIPrompt: string
  sceneConfig: { sceneType: string; tensionLevel: string; narrativeFocus: string }
}

export type DMPersonality = 'Thalia' | 'Freya' | 'Nemesis' | 'Apocalypse'

/** The storytellers, from easy to extreme. */
export const dmConfigs = {} as Record<DMPersonality, DMConfig>

export const dmPersonalities: DMPersonality[] = ['Thalia', 'Freya', 'Nemesis', 'Apocalypse']

/** The story starts each storyteller offers, by the difficulty in their names. */
export const dmStoryStartFilters: Record<DMPersonality, string[]> = {
  Thalia: ['Easy'],
  Freya: ['Medium', 'Easy'],
  Nemesis: ['Hard', 'Medium'],
  Apocalypse: ['Extreme', 'Hard'],
}
