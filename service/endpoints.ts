import { checkout } from './account/checkout'
import { ago } from './clock'
import { config } from './config'
import { pictureUploads } from './covers/uploads'
import { mailPage } from './identity/mailPage'
import { avatars, images, staticImages } from './images/endpoints'
import { Table } from './table'
import { music } from './valorn/sounds'

/** `path` holds the segments after the endpoint's own name. */
export type Endpoint = (request: Request, path: string[]) => Response | Promise<Response>

const reportError: Endpoint = async (request, [token]) => {
  if (token !== config.ingestionToken) return new Response(null, { status: 403 })
  const { message, path } = (await request.json()) as { message?: string; path?: unknown }
  console.warn(`The client reports "${message}" at ${JSON.stringify(path)}`)
  return Response.json({ success: true })
}

const takeRetryChain: Endpoint = async (request, [token]) => {
  if (token !== config.ingestionToken) return new Response(null, { status: 403 })
  const { chain } = (await request.json()) as { chain?: unknown }
  return Response.json({ success: Array.isArray(chain) }, { status: Array.isArray(chain) ? 200 : 400 })
}

/** The newest over-the-air update. There is none to download unless a test says so. */
const updates = new Table('updates', () => [
  { id: 'latest', version: '1', createdAt: ago({ days: 6 }), updateAvailable: false },
])

const checkForUpdate: Endpoint = () => {
  const { version, createdAt, updateAvailable } = updates.get('latest')!
  return Response.json({ manifest: { version, createdAt }, updateAvailable })
}

/** Everything the service answers besides /graphql, by the first segment of the path. */
export const endpoints: Record<string, Endpoint> = {
  images,
  avatars,
  static: staticImages,
  uploads: pictureUploads,
  music,
  mail: mailPage,
  checkout,
  error: reportError,
  'retry-chain': takeRetryChain,
  updates: checkForUpdate,
}
