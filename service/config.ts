import { existsSync } from 'node:fs'

if (existsSync('.env')) process.loadEnvFile('.env')

const text = (name: string, otherwise: string) => process.env[name] || otherwise
const whole = (name: string, otherwise: number) => Number(process.env[name] || otherwise)

const port = whole('SERVICE_PORT', 8001)
const clientUrls = text('CLIENT_URL', 'http://localhost:4810').split(',')
const identityPort = whole('IDENTITY_PORT', 9099)
const address = text('SERVICE_URL', `http://localhost:${port}`)
const identityAddress = text('FIREBASE_AUTH_EMULATOR', `http://localhost:${identityPort}`)

/** The service's settings. Those the client shares have the client's names and defaults. */
export const config = {
  port,
  /** The ports that the client asks, which may lead to others: journeys have several services. */
  knownPorts: { service: new URL(address).port, identity: new URL(identityAddress).port },
  /** Only this machine may connect: the identity emulator's tokens carry no signature. */
  host: text('SERVICE_HOST', '127.0.0.1'),
  /** In milliseconds. Up to 10 s of silence Android takes a connection to be open, and a change goes out only once. */
  keepAliveTimeout: 20_000,
  /** The switches of service/testing answer only when this is on. */
  testSwitches: process.env.SERVICE_TEST_SWITCHES === 'on',
  clientUrl: clientUrls[0],
  serviceUrl: address,
  /** The web app, whose addresses links and payments lead back to. */
  appUrl: text('QUILLMERE_APP_URL', `http://localhost:${whole('PAGES_PORT', 8002)}`),

  /** The pages that the client hosts, an origin of their own. */
  pagesPort: whole('PAGES_PORT', 8002),
  /** Who may host them. */
  clientUrls,
  previewPort: whole('PREVIEW_PORT', 4811),

  identityPort,
  identityProject: text('FIREBASE_PROJECT_ID', 'demo-local'),

  ingestionToken: text('EVENTS_INGESTION_TOKEN', 'localingestiontoken0001'),
  imageDeliveryUrl: text('IMAGE_DELIVERY_URL', `${address}/images`),
  /** Takes the pictures that people send, and shows them. */
  uploadUrl: `${address}/uploads`,
  avatarImageUrl: text('AVATAR_IMAGE_URL', `${address}/avatars/`),
  defaultWorldId: text('VALORN_DEFAULT_WORLD_ID', 'longebb00091'),
  staticImageHost: text('STATIC_IMAGE_HOST', `${address}/static`),
}
