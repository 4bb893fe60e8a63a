import { createClient } from 'graphql-ws'
import { WebSocket } from 'ws'
import { config } from '../config'
import { startService } from '../startService'
import { switchesOf } from './switchesOf'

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
