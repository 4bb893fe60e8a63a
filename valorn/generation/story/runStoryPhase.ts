import type { Phase } from '../../engine/turn/phase'

/** Tells what the turn has decided, and appends it to the story. */
export const runStoryPhase: Phase = async (gameState, worldState, runAITask) => {
  throw new Error('not built yet')
}
