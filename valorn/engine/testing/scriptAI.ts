import type { AITaskParams, AITaskResult, RunAITask } from '../ai/aiTask'

/** A text, a value that is answered as JSON, or a function that looks at the request first. */
export type ScriptedAnswer = string | object | ((request: AITaskParams) => string | object)

/** By task name. */
export type Script = Record<string, ScriptedAnswer | ScriptedAnswer[]>

/**
 * An AI that answers each task from a queue of its own. The last answer stays; a task without any fails, as
 * the engine's AI does, with the empty text. Texts are embedded by their words unless "embedText" is scripted.
 */
export function scriptAI(answers: Script = {}) {
  const requests: AITaskParams[] = []
  const queues = new Map<string, ScriptedAnswer[]>()

  /** Gives tasks new answers in place of their old ones. */
  function rescript(newAnswers: Script) {
    for (const [task, queue] of Object.entries(newAnswers)) queues.set(task, [queue].flat())
  }
  rescript(answers)

  const runAITask: RunAITask = async (request) => {
    requests.push(request)
    const queue = queues.get(request.task) ?? []
    const scripted = queue.length > 1 ? queue.shift() : queue[0]
    if (scripted === undefined && request.task === 'embedText') {
      return { type: 'embedding', result: embedWords(request.messages[0].content) }
    }
    return answer(typeof scripted === 'function' ? scripted(request) : scripted)
  }

  return {
    runAITask,
    rescript,
    /** Every request so far, in the order sent. */
    requests,
    requestsFor: (task: string) => requests.filter((request) => request.task === task),
  }
}

function answer(scripted: string | object = ''): AITaskResult {
  if (typeof scripted === 'string') return { type: 'text', result: scripted }
  const isVector = Array.isArray(scripted) && typeof scripted[0] === 'number'
  if (isVector) return { type: 'embedding', result: scripted }
  return { type: 'text', result: JSON.stringify(scripted) }
}

/** Texts that share words get vectors that point the same way. */
function embedWords(text: string) {
  const vector = new Array<number>(768).fill(0)
  for (const word of text.toLowerCase().match(/[a-z]+/g) ?? []) {
    const place = [...word].reduce((hash, letter) => (hash * 31 + letter.charCodeAt(0)) % 768, 7)
    vector[place] += 1
  }
  return vector
}
