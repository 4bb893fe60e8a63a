import { readFileSync } from 'node:fs'

/** What the client is built with, and each service started with: the examples, whatever `.env` says here. */
export const environment = Object.fromEntries(
  readFileSync(new URL('../.env.example', import.meta.url), 'utf8')
    .split('\n')
    .filter((line) => /^[A-Z]/.test(line) && !line.startsWith('NODE_ENV'))
    .map((line) => [line.slice(0, line.indexOf('=')), line.slice(line.indexOf('=') + 1)]),
)

export const clientUrl = environment.CLIENT_URL

/** Several checkouts on one machine run their journeys side by side, each from a port of its own upwards. */
const firstPort = Number(process.env.JOURNEYS_PORT || Number(process.env.SERVICE_PORT || 8001) + 20)

export const clientPort = firstPort
/** The page that the bench compares the client with. */
export const barePort = firstPort + 1

/** Where the servers of one worker listen, under the names that the service has for its settings. */
export const portsOf = (worker) => ({
  SERVICE_PORT: firstPort + worker * 3 + 2,
  PAGES_PORT: firstPort + worker * 3 + 3,
  IDENTITY_PORT: firstPort + worker * 3 + 4,
})

/** Chromium's argument that leads the addresses which the client was built with to the ports of one worker. */
export const hostRules = (worker) => {
  const ports = { CLIENT_PORT: clientPort, ...portsOf(worker) }
  const rules = Object.entries(ports).map(
    ([name, port]) => `MAP localhost:${environment[name]} localhost:${port}`,
  )
  return `--host-resolver-rules=${rules.join(', ')}`
}
