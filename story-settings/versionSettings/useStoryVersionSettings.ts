import { createContext, useContext } from 'react'

import type { GenerationSetting } from '../../ai-models/AiVersion'

/** How a model version writes one story. What is missing is as the version has it; the service may send more. */
export interface StoryVersionSettings extends Partial<Record<GenerationSetting, number>> {
  /** How much of the story the model is given to read. */
  contextTokens?: number
  /** Show what the model wrote before it was tidied. */
  rawModelOutput?: boolean
  [key: string]: unknown
}

interface StoryVersionSettingsContext {
  /** The model version whose settings these are. */
  currentAiVersionName?: string
  storyVersionSettings?: StoryVersionSettings
  /** These are the settings of the chosen model, as the service has them. */
  isLoaded: boolean
  /** Shows the changed settings at once, and saves them when no more follow. */
  setStoryVersionSettings: (changes: StoryVersionSettings) => void
  /** Loads them again. */
  refetch: () => void
}

const doNothing = () => {}

export const VersionSettingsContext = createContext<StoryVersionSettingsContext>({
  isLoaded: false,
  setStoryVersionSettings: doNothing,
  refetch: doNothing,
})

/** The settings of the story that is played around the caller, for the model version that writes it. */
export const useStoryVersionSettings = () => useContext(VersionSettingsContext)
