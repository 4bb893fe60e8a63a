import type { ScenarioFields } from '../../story-record/editFields'

const LETTERS_PER_TOKEN = 4

type Plot = Pick<ScenarioFields, 'authorsNote' | 'memory' | 'prompt' | 'storySummary' | 'instructions'>

/** An estimate of how much of the AI's attention a scenario's plot takes. */
export function plotTokens({ authorsNote, memory, prompt, storySummary, instructions }: Plot) {
  const texts = [authorsNote, memory, prompt, storySummary, instructions.scenario ?? '']
  return texts.join('').length / LETTERS_PER_TOKEN
}
