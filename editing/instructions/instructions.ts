import type { AiVersion } from '../../ai-models/AiVersion'
import type { AiInstructions } from '../../story-record/editFields'

type InstructionType = NonNullable<AiInstructions['type']>

/** The model's own instructions come with their line breaks written out. */
export const modelInstructions = ({ instructions }: Pick<AiVersion, 'instructions'>) =>
  (instructions ?? '').replaceAll('\\n', '\n')

interface Situation {
  /** The text belongs to a scenario, whose adventures may use it. */
  isCreateScenario: boolean
  /** Absent while it isn't known. */
  modelText?: string
}

/** What a story uses that has been given instructions, but not told which. */
export function firstType(
  { type, scenario }: AiInstructions,
  { isCreateScenario, modelText }: Situation,
): InstructionType | undefined {
  if (type) return undefined
  if (scenario) return isCreateScenario ? undefined : 'scenario'
  if (modelText === undefined) return undefined
  if (!modelText) return 'none'
  return isCreateScenario ? undefined : 'default'
}

/** Choosing a text that was emptied means to have none. */
export const chosenType = (type: InstructionType, instructions: AiInstructions): InstructionType =>
  (type === 'custom' || type === 'scenario') && instructions[type] === '' ? 'none' : type

/** The text that is shown. A scenario has only one. */
export function shownText(
  instructions: AiInstructions,
  { isCreateScenario, modelText = '' }: Situation,
): string {
  const { type, scenario, custom } = instructions
  if (isCreateScenario || type === 'scenario') return scenario ?? ''
  if (type === 'default') return modelText
  return (type === 'custom' && custom) || ''
}

/** An empty text can be filled with an example. */
export function offersExample({ type, scenario, custom }: AiInstructions, isCreateScenario: boolean) {
  if (isCreateScenario) return !scenario
  return (type === 'custom' || type === 'none') && !custom
}
