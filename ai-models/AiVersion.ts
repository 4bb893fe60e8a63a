import type { UseAiVersionsAiVersionFragment } from '../foundation/graphql/operations'

/** What the service says of one setting; the client has values of its own for what is missing. */
export interface SettingRange {
  min?: number
  max?: number
  step?: number
  default?: number
}

/** The settings of how a model writes, each with its range. */
export type GenerationSetting =
  | 'outputTokens'
  | 'temperature'
  | 'topK'
  | 'topP'
  | 'repetitionPenalty'
  | 'presencePenalty'
  | 'countPenalty'
  | 'frequencyPenalty'

interface AiDetails {
  /** May end in a part in parentheses. */
  title?: string
  shortDescription?: string
  /** An address. */
  image?: string
  /** Its name among the versions of its engine. */
  versionTitle?: string
  versionOrder?: number
  engineOrder?: number
}

interface AiSettings extends Partial<Record<GenerationSetting, SettingRange>> {
  /** For people who have chosen none. */
  isDefaultFree?: boolean
  /** The latest one, offered in place of a model that can't do what is asked. */
  isDefaultPromo?: boolean
  /** The usual choice for the stricter safety modes. */
  isSafe?: boolean
  /** Can't be used in the mature safety mode. */
  isSafeModel?: boolean
  customInstructionsDisabled?: boolean
  isExperimental?: boolean
  isDeprecatedModel?: boolean
  isDeprecatedVersion?: boolean
  isFreeModel?: boolean
  /** How long the story's context may be; from the length `rangeThreshold` on `rangeWarning` shows. */
  contextTokens?: SettingRange & { rangeWarning?: string; rangeThreshold?: number }
  /** Whether the memory is on for people who haven't decided. */
  longTermMemory?: boolean
  /** What one picture costs. */
  generationCredits?: { cost?: number }
}

/** One version of a model that writes stories (type "text") or draws pictures ("image"). */
export interface AiVersion extends Omit<UseAiVersionsAiVersionFragment, 'aiDetails' | 'aiSettings'> {
  aiDetails: AiDetails | null
  aiSettings: AiSettings | null
}
