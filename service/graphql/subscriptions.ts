/*
 * Attaches a WebSocket server to the HTTP server at /graphql and runs GraphQL operations over it.
 * The result of the handshake, a person or a refusal, is kept in the connection's extra, from
 * which the later callbacks read it.
 */
import type { Server } from 'node:http'
import { execute, subscribe } from 'graphql'
import type { ExecutionArgs, GraphQLError, GraphQLSchema } from 'graphql'
import { useServer as serve } from 'graphql-ws/use/ws'
import { WebSocketServer } from 'ws'
import { whoAsks } from '../account/departures'
import type { Person } from '../foundation/people'
import { identityOf } from '../identity/idToken'
import type { createSwitches } from '../testing/switches'

/** Speaks GraphQL over WebSocket. The token is checked once, when the connection opens. */
export function serveSubscriptions(
  server: Server,
  schema: GraphQLSchema,
  switches?: ReturnType<typeof createSwitches>,
) {
  const sockets = new WebSocketServer({ server, path: '/graphql' })
  const serving = serve<{ Authorization?: unknown }, { person?: Person; refusal?: GraphQLError }>(
    {
      schema,
      onConnect: ({ connectionParams, extra }) => {
        try {
          extra.person = whoAsks(identityOf(connectionParams?.Authorization))
        } catch (error) {
          // Keeping the error instead of throwing lets the connection open, so the client receives
          // it as a GraphQL error on each operation.
          extra.refusal = error as GraphQLError
        }
      },
      onSubscribe: ({ extra }) => extra.refusal && [extra.refusal],
      context: ({ extra }) => ({ person: extra.person, disconnect: () => extra.socket.terminate() }),
      ...(switches && {
        // around gets the real graphql function as its second argument.
        execute: (args: ExecutionArgs) => switches.around(args, execute),
        subscribe: (args: ExecutionArgs) => switches.around(args, subscribe),
      }),
    },
    sockets,
  )
  return () => serving.dispose()
}
