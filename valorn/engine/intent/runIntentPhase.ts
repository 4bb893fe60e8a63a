import type { Phase } from '../turn/phase'

/** What everybody means to do, in which order they act, and where a journey leads. Works on a copy. */
export const runIntentPhase: Phase = async (gameState, worldState, runAITask) => {
  throw new Error('not built yet')
}
