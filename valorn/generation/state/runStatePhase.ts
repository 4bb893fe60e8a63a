import type { Phase } from '../../engine/turn/phase'

/** Brings the world up to date with the story just told. Works on a copy. */
export const runStatePhase: Phase = async (gameState, worldState, runAITask, sendEvent) => {
  throw new Error('not built yet')
}
