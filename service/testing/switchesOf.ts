import type { Behaviour, RecordedRequest } from './switches'

function taskAnswer(answer: string | number[] | object) {
  const isVector = Array.isArray(answer) && typeof answer[0] === 'number'
  const result = typeof answer === 'string' ? answer : JSON.stringify(answer)
  return { valornRunAITask: { success: true, ...(isVector ? { embeddings: answer } : { result }) } }
}

/** Turns the switches of a service that was started for tests. Operations go by their GraphQL names. */
export function switchesOf(url: string) {
  async function send<Result = null>(command: string, details: object = {}): Promise<Result> {
    const response = await fetch(`${url}/test/${command}`, { method: 'POST', body: JSON.stringify(details) })
    if (!response.ok) throw new Error(`The service refused "${command}": ${await response.text()}`)
    return (await response.json()) as Result
  }
  const behave = (operation: string, behaviour: Behaviour, times = Number.MAX_SAFE_INTEGER, task?: string) =>
    send('behave', { operation, behaviour, times, task })
  const requests = (operation: string) => send<RecordedRequest[]>('requests', { operation })

  return {
    /** What was asked under this name so far, oldest first. */
    requests,
    answerLate: (operation: string, ms: number, times?: number) =>
      behave(operation, { kind: 'late', ms }, times),
    /** Answers `success` false with this message. */
    refuse: (operation: string, message: string, times?: number) =>
      behave(operation, { kind: 'refused', message }, times),
    /** Answers a GraphQL error with this message. */
    fail: (operation: string, message: string, times?: number) =>
      behave(operation, { kind: 'failed', message }, times),
    dropBeforeWork: (operation: string, times?: number) =>
      behave(operation, { kind: 'droppedBefore' }, times),
    dropAfterWork: (operation: string, times?: number) => behave(operation, { kind: 'droppedAfter' }, times),
    /** A gateway answers 503, and the service never hears of it. */
    beUnavailable: (operation: string, times?: number) => behave(operation, { kind: 'unavailable' }, times),
    /** A gateway answers 504 when the service has done its work. */
    timeOut: (operation: string, times?: number) => behave(operation, { kind: 'timedOut' }, times),
    /** The next requests to the AI for this task get these answers: texts, vectors, or records sent as JSON. */
    answerTask: (task: string, ...answers: (string | number[] | object)[]) =>
      behave('ValornRunAITask', { kind: 'given', answers: answers.map(taskAnswer) }, answers.length, task),
    failTask: (task: string, message: string, times?: number) =>
      behave('ValornRunAITask', { kind: 'refused', message }, times, task),
    /** What the AI was asked for this task so far, oldest first. */
    taskRequests: async (task: string) =>
      (await requests('ValornRunAITask'))
        .map(({ input }) => (input as { params: Record<string, unknown> }).params)
        .filter((params) => params.task === task),
    /** Sends everybody who is subscribed a message, such as { accessibleFeatures: ['dev'] }. */
    push: (operation: string, message: object) => send('push', { operation, message }),
    /** Changes a record, such as the flag "tribute" or the person "mira". */
    change: (table: string, id: string, fields: object) => send('change', { table, id, fields }),
    /** Back to the data and the good behaviour of the start. */
    reset: () => send('reset'),
    /** Forgets every identity but the accounts of the start. Everybody on this identity emulator notices. */
    resetAccounts: () => send('resetAccounts'),
  }
}
