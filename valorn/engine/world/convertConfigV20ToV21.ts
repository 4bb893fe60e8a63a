import type { RunAITaskInContext } from './convertWorldConfig'

/** Adds vectors to lore and triggers, and the tables of tiers, slots and item types that V20 had none of. */
export async function convertConfigV20ToV21(
  config: unknown,
  runAITask: RunAITaskInContext,
  context?: unknown,
): Promise<unknown> {
  throw new Error('not built yet')
}
