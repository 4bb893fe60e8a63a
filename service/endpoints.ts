import { config } from './config'
import { mailPage } from './identity/mailPage'
import { avatars, images, staticImages } from './images/endpoints'

/** `path` holds the segments after the endpoint's own name. */
export type Endpoint = (request: Request, path: string[]) => Response | Promise<Response>

const reportError: Endpoint = async (request, [token]) => {
  if (token !== config.ingestionToken) return new Response(null, { status: 403 })
  const { message, path } = (await request.json()) as { message?: string; path?: unknown }
  console.warn(`The client reports "${message}" at ${JSON.stringify(path)}`)
  return Response.json({ success: true })
}

const takeRetryChain: Endpoint = async (request) => {
  const { chain } = (await request.json()) as { chain?: unknown }
  return Response.json({ success: Array.isArray(chain) }, { status: Array.isArray(chain) ? 200 : 400 })
}

const checkForUpdate: Endpoint = () =>
  Response.json({
    manifest: { version: '1', createdAt: '2025-03-01T09:00:00.000Z' },
    updateAvailable: false,
  })

/** Everything the service answers besides /graphql, by the first segment of the path. */
export const endpoints: Record<string, Endpoint> = {
  images,
  avatars,
  static: staticImages,
  mail: mailPage,
  error: reportError,
  'retry-chain': takeRetryChain,
  updates: checkForUpdate,
}
