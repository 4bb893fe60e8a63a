import { createClient } from 'graphql-ws'
import { WebSocket } from 'ws'
import { config } from '../config'
import { startService } from '../startService'
import type { Behaviour, RecordedRequest } from './switches'

function taskAnswer(answer: string | number[] | object) {
  const isVector = Array.isArray(answer) && typeof answer[0] === 'number'
  const result = typeof answer === 'string' ? answer : JSON.stringify(answer)
  return { valornRunAITask: { success: true, ...(isVector ? { embeddings: answer } : { result }) } }
}

/** Turns the switches of a service that was started for tests. Operations go by their GraphQL names. */
function switchesOf(url: string) {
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

interface Answer {
  data?: any
  errors?: { message: string }[]
}

/** Sends operations to a service, each in the name of whoever the authorization names. */
export const askersOf = (url: string) => ({
  async ask(query: string, from?: string, variables?: object): Promise<Answer> {
    const response = await fetch(`${url}/graphql`, {
      method: 'POST',
      headers: { 'content-type': 'application/json', ...(from && { authorization: from }) },
      body: JSON.stringify({ query, variables }),
    })
    return response.json()
  },
  /** The messages of a subscription. */
  follow<Message>(query: string, from?: string, variables?: Record<string, unknown>) {
    const client = createClient({
      url: `${url.replace('http', 'ws')}/graphql`,
      webSocketImpl: WebSocket,
      connectionParams: from ? { Authorization: from } : undefined,
      retryAttempts: 0,
    })
    return client.iterate<Message>({ query, variables })
  },
})

/** A service of the test's own, inside its process. */
export async function startTestService() {
  const service = await startService({ port: 0, testSwitches: true })
  return { ...service, ...switchesOf(service.url), ...askersOf(service.url) }
}

/** What the identity service would give this identity to show; made here because nobody signs it. */
export function authorization(
  uid: string,
  { email, expiresIn = 3600 }: { email?: string; expiresIn?: number } = {},
) {
  const part = (claims: object) => Buffer.from(JSON.stringify(claims)).toString('base64url')
  const claims = {
    aud: config.identityProject,
    iss: `https://securetoken.google.com/${config.identityProject}`,
    sub: uid,
    exp: Math.floor(Date.now() / 1000) + expiresIn,
    email,
  }
  return `firebase ${part({ alg: 'none' })}.${part(claims)}.`
}
