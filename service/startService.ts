import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { once } from 'node:events'
import { createServerAdapter } from '@whatwg-node/server'
import { createYoga } from 'graphql-yoga'
import { config } from './config'
import { endpoints } from './endpoints'
import { personOf } from './foundation/people'
import type { Context } from './graphql/context'
import { buildSchema } from './graphql/schema'
import { serveSubscriptions } from './graphql/subscriptions'
import { identityOf } from './identity/idToken'

const crossOrigin = {
  'access-control-allow-origin': '*',
  'access-control-allow-headers': 'authorization, content-type, x-gql-operation-name',
  'access-control-max-age': '600',
}

export async function startService({ port = config.port } = {}) {
  const schema = buildSchema()
  const yoga = createYoga<object, Context>({
    schema,
    context: ({ request }) => ({ person: personOf(identityOf(request.headers.get('authorization'))) }),
    cors: false,
    logging: 'warn',
    landingPage: false,
  })

  const answer = async (request: Request) => {
    const [name, ...path] = new URL(request.url).pathname.split('/').slice(1).map(decodeURIComponent)
    if (name === 'graphql') return yoga.fetch(request)
    return endpoints[name]?.(request, path) ?? new Response('Not found', { status: 404 })
  }

  const server = createServer(
    createServerAdapter(async (request: Request) => {
      const response =
        request.method === 'OPTIONS' ? new Response(null, { status: 204 }) : await answer(request)
      for (const [name, value] of Object.entries(crossOrigin)) response.headers.set(name, value)
      return response
    }),
  )
  server.listen(port, config.host)
  await once(server, 'listening')
  const stopSubscriptions = serveSubscriptions(server, schema)

  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    async close() {
      await stopSubscriptions()
      server.close()
      server.closeAllConnections()
    },
  }
}
