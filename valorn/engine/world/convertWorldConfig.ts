import type { AITaskParams, AITaskResult } from '../ai/aiTask'
import type { WorldConfig } from '../records/worldConfig'

/** `context` is the caller's own; it comes back with each request. */
export type RunAITaskInContext = (params: AITaskParams, context?: unknown) => Promise<AITaskResult>

/** Brings a world of version "V20" to "V23" to the current one; a current one comes back as it is. */
export async function convertToCurrentWorldConfig(
  config: unknown,
  runAITask: RunAITaskInContext,
  context?: unknown,
): Promise<WorldConfig> {
  throw new Error('not built yet')
}
