export interface AIMessage {
  role: 'user' | 'assistant' | 'system'
  content: string
}

/** One request to the AI. It reaches the service whole. */
export interface AITaskParams {
  /** A key of the task catalogue, or a name of the play client's own. */
  task: string
  type?: 'text' | 'embedding' | 'image'
  instructions: string
  /** In the order the model reads them. */
  messages: AIMessage[]
  /** The game's `gameSettings.devModels`. */
  devMode?: boolean
  /** Gives each player a log record of its own for the tasks that run once a player. */
  player?: string
  model?: string
  imageParams?: { caption: string; modelSource: string }
}

export type AITaskResult =
  | {
      type: 'text'
      result: string
      /** Nobody knows the answer: the connection broke. */
      isLost?: boolean
    }
  | { type: 'embedding'; result: number[] }

/** Never fails: a task that did answers the empty text. */
export type RunAITask = (params: AITaskParams) => Promise<AITaskResult>

export function user(content: string): AIMessage {
  return { role: 'user', content }
}

/** The text of an answer; empty when the task failed. */
export function answerText({ result }: AITaskResult) {
  return typeof result === 'string' ? result : ''
}

/** The vector of an answer, or none when the task failed. */
export function answerVector({ result }: AITaskResult) {
  return Array.isArray(result) && result.length > 0 ? result : undefined
}
