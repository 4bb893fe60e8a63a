import { getEntry } from '../../engine/records/entries'
import type { GameState } from '../../engine/records/gameState'

/** What a major event of each kind asks of the story. */
export const consequencePatterns: Record<string, string> = {
  crime: 'This violation of law demands justice from authorities or victims.',
  treachery: 'This betrayal demands a response from those whose trust was broken.',
  sacrilege: 'This offense against sacred values demands atonement or retribution.',
  loseFace: 'This loss of honor demands efforts to restore reputation.',
  causeLossFace: 'This insult to status demands recognition or redress.',
  exposure: 'These revelations demand acknowledgment of uncomfortable truths.',
  corruption: 'This moral compromise demands a choice between principles and power.',
  revolution: 'This challenge to authority demands defense or transformation of the old order.',
  alliance: 'These new loyalties demand proof and test old ones.',
  vendetta: 'This blood debt demands satisfaction through honor or vengeance.',
}

/** The major events that have consequences. */
export const consequenceTypes = Object.keys(consequencePatterns)

/** For how many ticks an event weighs on the story. */
const weightTicks = 20

/** Reminds the storyteller of the last major event, if it is recent and of a kind that has consequences. */
export function getConsequenceMessage({ pastUpdates, engineState }: GameState) {
  const event = pastUpdates.majorEvents.at(-1)
  const pattern = getEntry(consequencePatterns, event?.type)
  if (!event || !pattern || event.tick < engineState.ticks - weightTicks) return undefined
  return `NARRATIVE WEIGHT - MAJOR EVENT
Type: ${event.type}
Event: ${event.description}

This event carries significant narrative weight. ${pattern}

Where it is appropriate, create consequences that fit the event. Do not resolve them quickly or easily.`
}
