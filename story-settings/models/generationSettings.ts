import type { AiVersion, GenerationSetting, SettingRange } from '../../ai-models/AiVersion'

interface SliderText {
  label: string
  description: string
  /** Of the event that tells of a change. */
  eventVariation: string
}

/** In the order of the sliders, each with the range for versions that give none. */
export const generationSettings: Record<GenerationSetting, SliderText & Required<SettingRange>> = {
  outputTokens: {
    label: 'Response Length',
    description: 'Sets the maximum number of tokens the AI model can return.',
    default: 75,
    min: 25,
    max: 100,
    step: 1,
    eventVariation: 'adventurePlay_settings_outputTokens',
  },
  temperature: {
    label: 'Temperature',
    description: 'Affects the randomness of the AI. Higher values mean more randomness.',
    default: 0.8,
    min: 0.1,
    max: 2,
    step: 0.01,
    eventVariation: 'adventurePlay_settings_temperature',
  },
  topK: {
    label: 'Top K',
    description: 'Focuses the AI’s output by limiting choices to the set most likely tokens.',
    default: 50,
    min: 1,
    max: 1000,
    step: 1,
    eventVariation: 'adventurePlay_settings_topK',
  },
  topP: {
    label: 'Top P',
    description: 'Affects the probability of tokens that could be chosen by the AI.',
    default: 0.95,
    min: 0.1,
    max: 1,
    step: 0.01,
    eventVariation: 'adventurePlay_settings_topP',
  },
  repetitionPenalty: {
    label: 'Repetition Penalty',
    description: 'Penalizes repetition at the sake of more random outputs.',
    default: 1,
    min: 0.1,
    max: 5,
    step: 0.01,
    // Spelt as the statistics know it.
    eventVariation: 'adventurePlay_settings_repititionPenalty',
  },
  presencePenalty: {
    label: 'Presence Penalty',
    description: 'Applies a fixed bias only to tokens that appeared at least once.',
    default: 0.5,
    min: 0,
    max: 2,
    step: 0.01,
    eventVariation: 'adventurePlay_settings_presencePenalty',
  },
  countPenalty: {
    label: 'Count Penalty',
    description: 'Applies a bias proportional to the number of times each token appeared before.',
    default: 0,
    min: 0,
    max: 5,
    step: 0.01,
    eventVariation: 'adventurePlay_settings_countPenalty',
  },
  frequencyPenalty: {
    label: 'Frequency Penalty',
    description: 'Same as count penalty, but divided by the total number of tokens in the text.',
    default: 0,
    min: 0,
    max: 2,
    step: 0.1,
    eventVariation: 'adventurePlay_settings_frequencyPenalty',
  },
}

export const contextLength: Required<SettingRange> = { default: 1000, min: 100, max: 2000, step: 10 }

/** A version's range for a setting. What it leaves out or gives as 0 is as usual. */
export const rangeOf = (own: SettingRange | undefined, usual: Required<SettingRange>) => ({
  default: own?.default || usual.default,
  min: own?.min || usual.min,
  max: own?.max || usual.max,
  step: own?.step || usual.step,
})

/** What is typed beside a slider of whole numbers is one, too: nobody sends a part of a token. */
export const wholeAsIn = ({ step }: Required<SettingRange>, value: number) =>
  Number.isInteger(step) ? Math.round(value) : value

/** The settings that the version's engine obeys. */
export function slidersOf({ aiSettings, engineNameEngine }: AiVersion) {
  const names = Object.keys(generationSettings) as GenerationSetting[]
  return names
    .filter((name) => engineNameEngine?.availableSettings?.includes(name))
    .map((name) => {
      const { label, description, eventVariation, ...usual } = generationSettings[name]
      return { name, label, description, eventVariation, range: rangeOf(aiSettings?.[name], usual) }
    })
}

/** Whether stories are remembered: as their person chose, or else as the model usually has it. */
export const hasMemoryBank = (chosen: boolean | undefined, version: AiVersion | undefined) =>
  chosen ?? version?.aiSettings?.longTermMemory ?? false

/** Outside of these a model may ramble. */
export const isRiskyTemperature = (temperature: number) => temperature < 0.7 || temperature > 1.5
