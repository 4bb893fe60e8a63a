import { answerVector, user, type AITaskParams, type AITaskResult, type RunAITask } from '../ai/aiTask'
import { newShortId } from '../host'

const vectorLength = 768

/** The id under which a new vector is stored. */
export const getEmbeddingUUID = newShortId

/** The request for a text's vector. */
export function askForEmbedding(text: string): AITaskParams {
  return { task: 'embedText', type: 'embedding', instructions: '', messages: [user(text)] }
}

/** The vector in an answer; empty when there is none. */
export function readVector(answer: AITaskResult): number[] {
  const vector = answerVector(answer)
  return vector?.every(Number.isFinite) ? vector : []
}

/** The vector of a text; all zeros, which resembles nothing, when the service gives none. */
export async function generateEmbedding(text: string, runAITask: RunAITask) {
  try {
    const vector = readVector(await runAITask(askForEmbedding(text)))
    if (vector.length === 0) throw new Error('The service gave no vector')
    return vector
  } catch (error) {
    console.error('Failed to generate embedding:', error)
    return new Array<number>(vectorLength).fill(0)
  }
}
