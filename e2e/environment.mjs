import { readFileSync } from 'node:fs'

/** The journeys have a service and a build of their own, so that they can run beside `npm start`. */
const ports = { 8001: 8101, 8002: 8102, 9099: 9199, 4810: 4910 }

const moved = (value) => value.replace(/\b(8001|8002|9099|4810)\b/g, (port) => ports[port])

export const clientUrl = `http://localhost:${ports[4810]}`
export const serviceUrl = `http://localhost:${ports[8001]}`

export const environment = Object.fromEntries(
  readFileSync(new URL('../.env.example', import.meta.url), 'utf8')
    .split('\n')
    .filter((line) => /^[A-Z]/.test(line) && !line.startsWith('NODE_ENV'))
    .map((line) => [line.slice(0, line.indexOf('=')), moved(line.slice(line.indexOf('=') + 1))]),
)
