/*
 * Connects the page to the GraphQL service: `ask` posts one operation and returns its data,
 * `follow` listens over a shared web socket. Both take their credentials from `authorization`.
 */
import { createClient } from 'graphql-ws'
import { readSettings } from '../settings'
import { authorization } from './session'

const host = `${location.hostname}:${readSettings().ports.service}`
const isSecure = location.protocol === 'https:'

export const service = `${location.protocol}//${host}`

/** Sends an operation in the name of whoever is signed in. */
export async function ask<Answer>(query: string, variables: object = {}): Promise<Answer> {
  const response = await fetch(`${service}/graphql`, {
    method: 'POST',
    headers: { 'content-type': 'application/json', authorization: await authorization() },
    body: JSON.stringify({ query, variables }),
  })
  const { data, errors } = (await response.json()) as { data?: Answer; errors?: { message: string }[] }
  // An answer can carry data and errors together; one error is enough to drop the data.
  if (errors?.length || !data) throw new Error(errors?.[0].message ?? 'The service gave no answer')
  return data
}

const live = createClient({
  url: `${isSecure ? 'wss' : 'ws'}://${host}/graphql`,
  // As a function it runs for every new connection, so a reconnect after a long pause sends a
  // fresh token.
  connectionParams: async () => ({ Authorization: await authorization() }),
  retryAttempts: Infinity,
  // By default the library gives up on errors that are not a socket's closing.
  shouldRetry: () => true,
})

/** Hears of something until the returned function is called. */
export const follow = <Message>(
  query: string,
  variables: Record<string, unknown>,
  hear: (message: Message) => void,
) =>
  live.subscribe<Message>(
    { query, variables },
    { next: ({ data }) => data && hear(data), error: (error) => console.warn(error), complete: () => {} },
  )
