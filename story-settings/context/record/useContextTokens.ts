import { useStoryVersionSettings } from '../../versionSettings/useStoryVersionSettings'
import { countTokens } from './tokenCounts'
import { useContextRecord } from './useContextRecord'

/** How the context of the latest action was filled, and how much of the next one is kept for the AI's answer. */
export function useContextTokens() {
  const record = useContextRecord()
  const { storyVersionSettings } = useStoryVersionSettings()
  return { ...countTokens(record), responseTokens: storyVersionSettings?.outputTokens ?? 0 }
}
