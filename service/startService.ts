/*
 * Starts one HTTP server for GraphQL, the plain endpoints, subscriptions and, if wanted, the test
 * switches. `answer` routes each request by the first part of its path, and the server's handler
 * adds the shared headers to whatever comes back. The promise resolves once the server listens and
 * subscriptions are attached, with the address and a way to stop.
 */
import { once } from 'node:events'
import { createServer } from 'node:http'
import type { IncomingMessage } from 'node:http'
import type { AddressInfo } from 'node:net'
import { createServerAdapter } from '@whatwg-node/server'
import { createYoga } from 'graphql-yoga'
import { whoAsks } from './account/departures'
import { config } from './config'
import { endpoints } from './endpoints'
import type { Context } from './graphql/context'
import { buildSchema } from './graphql/schema'
import { serveSubscriptions } from './graphql/subscriptions'
import { identityOf } from './identity/idToken'
import { createSwitches } from './testing/switches'

/**
 * Put on the responses by the handler below, which is why Yoga's own `cors` is off.
 */
const crossOrigin = {
  'access-control-allow-origin': '*',
  'access-control-allow-headers': 'authorization, content-type, x-gql-operation-name',
  'access-control-max-age': '600',
}

export async function startService({ port = config.port, testSwitches = config.testSwitches } = {}) {
  const schema = buildSchema()
  const switches = testSwitches ? createSwitches(schema) : undefined
  const yoga = createYoga<Pick<Context, 'disconnect'>, Context>({
    schema,
    context: ({ request, params, disconnect }) => ({
      person: whoAsks(identityOf(request.headers.get('authorization')), params.query),
      disconnect,
    }),
    plugins: [switches?.plugin ?? {}],
    cors: false,
    landingPage: false,
    logging: 'warn',
  })

  async function answer(request: Request, disconnect: () => void) {
    // "/graphql" splits into an empty text and "graphql"; the slice drops the empty one.
    const [name, ...path] = new URL(request.url).pathname.split('/').slice(1)
    // Preflights are answered before routing, so they reach neither an endpoint nor a switch.
    if (request.method === 'OPTIONS') return new Response(null, { status: 204 })
    if (name === 'graphql') return yoga.fetch(request, { disconnect })
    if (name === 'test' && switches) return switches.endpoint(request, path)
    // Looks at own keys, so that a path such as "/toString" is not taken for an endpoint.
    if (!Object.hasOwn(endpoints, name)) return new Response('Not found', { status: 404 })
    // Wrapped in a function so that the switches can decide when, or whether, the work runs.
    const run = async () => endpoints[name](request, path)
    return switches ? switches.aroundEndpoint(name, request, disconnect, run) : run()
  }

  const server = createServer(
    { keepAliveTimeout: config.keepAliveTimeout },
    createServerAdapter<{ req: IncomingMessage }>(async (request, { req }) => {
      const response = await answer(request, () => req.socket.destroy())
      for (const [name, value] of Object.entries(crossOrigin)) response.headers.set(name, value)
      // What is lost on a connection that served before, a browser sends again by itself.
      if (testSwitches) response.headers.set('connection', 'close')
      return response
    }),
  )
  server.listen(port, config.host)
  // The port is known only after this: port 0 lets the system choose one, and the url below
  // reports it.
  await once(server, 'listening')
  const stopSubscriptions = serveSubscriptions(server, schema, switches)

  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    async close() {
      await stopSubscriptions()
      server.close()
      // Kept-alive connections would otherwise hold the server open.
      server.closeAllConnections()
    },
  }
}
