import type { Server } from 'node:http'
import { GraphQLError } from 'graphql'
import type { GraphQLSchema } from 'graphql'
import { useServer as serve } from 'graphql-ws/use/ws'
import { WebSocketServer } from 'ws'
import { personOf } from '../foundation/people'
import type { Person } from '../foundation/people'
import { identityOf } from '../identity/idToken'

/** Speaks GraphQL over WebSocket. The token is checked once, when the connection opens. */
export function serveSubscriptions(server: Server, schema: GraphQLSchema) {
  const sockets = new WebSocketServer({ server, path: '/graphql' })
  const serving = serve<{ Authorization?: unknown }, { person?: Person; refusal?: GraphQLError }>(
    {
      schema,
      onConnect: ({ connectionParams, extra }) => {
        try {
          extra.person = personOf(identityOf(connectionParams?.Authorization))
        } catch (error) {
          extra.refusal = error as GraphQLError
        }
      },
      onSubscribe: ({ extra }) => extra.refusal && [extra.refusal],
      context: ({ extra }) => ({ person: extra.person }),
    },
    sockets,
  )
  return () => serving.dispose()
}
