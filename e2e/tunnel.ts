import type { BrowserContext, WebSocketRoute } from '@playwright/test'

import { environment } from './environment.mjs'

const graphql = `${environment.SERVICE_URL}/graphql`

/** Between the client and its service: in a tunnel nothing gets through, and the device doesn't say so. */
export async function digTunnel(context: BrowserContext) {
  let isInside = false
  const sockets = new Set<WebSocketRoute>()
  const cut = (socket: WebSocketRoute) => socket.close({ code: 1012 })

  await context.routeWebSocket(graphql.replace('http', 'ws'), (socket) => {
    if (isInside) return void cut(socket)
    socket.connectToServer()
    sockets.add(socket)
  })
  await context.route(graphql, (route) => (isInside ? route.abort() : route.fallback()))

  return {
    async enter() {
      isInside = true
      await Promise.all([...sockets].map(cut))
      sockets.clear()
    },
    leave: () => void (isInside = false),
  }
}
