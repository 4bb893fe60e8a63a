import { getTaskConfig } from '../../generation/tasks/taskCatalogue'
import type { AITaskFailure, NetworkClient } from '../game/NetworkClient'
import { now } from '../host'
import { getEntry } from '../records/entries'
import type { AITaskParams, AITaskResult } from './aiTask'

/** Sends one request. An answer that fails, or that says nothing, becomes the empty text. */
export async function askAI(params: AITaskParams, networkClient: NetworkClient): Promise<AITaskResult> {
  try {
    const startTime = now()
    const answer: unknown = await networkClient.runAITask(params)
    const model = params.model || getEntry(getTaskConfig(params.devMode), params.task)?.model || ''
    console.info(`Model: ${model} Task: ${params.task} Duration: ${(now() - startTime) / 1000}s`)

    if (Array.isArray(answer) && answer.every(Number.isFinite)) return { type: 'embedding', result: answer }
    if (typeof answer !== 'string') throw new Error(`Unexpected result type from AI task: ${typeof answer}`)
    const result = removeFence(answer)
    if (!result.trim()) throw new Error('Empty result from AI task')
    return { type: 'text', result }
  } catch (error) {
    console.warn(`Failed to run AI task '${params.task}':`, error)
    return { type: 'text', result: '', isLost: (error as AITaskFailure | undefined)?.isLost }
  }
}

/** Models like to wrap their JSON in a block of code. */
function removeFence(answer: string) {
  return answer.replace('```json', '').replace('```', '')
}
