import type { Phase } from './phase'

/** Settles everything the story will tell: memories, skill checks, triggers, places, people and damage. */
export const runPlanningPhase: Phase = async (gameState, worldState, runAITask, sendEvent) => {
  throw new Error('not built yet')
}
