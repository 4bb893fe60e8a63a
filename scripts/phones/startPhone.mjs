import { fork } from 'node:child_process'
import { once } from 'node:events'
import { mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

import { environment, portsOf } from '../../e2e/environment.mjs'
import { linkedModules } from './linkedModules.mjs'

/** The settings of the build, with the addresses of a service that runs here. */
const settingsFor = (service) =>
  Object.fromEntries(
    Object.entries({ ...environment, NODE_ENV: 'development' }).map(([name, value]) => [
      name,
      Object.entries(portsOf(service)).reduce(
        (text, [known, port]) => text.replace(`localhost:${environment[known]}`, `localhost:${port}`),
        value,
      ),
    ]),
  )

const built = 'dist/phones'

/** What `npm test "phone bundles"` has built for one of the systems, and which service it asks. */
export function phoneOf(system, service = 0) {
  const folder = join(built, '_expo/static/js', system)
  const name = readdirSync(folder).find((file) => file.endsWith('.js'))
  return {
    system,
    settings: settingsFor(service),
    bundle: join(folder, name),
    assets: join(built, 'assets'),
    linked: linkedModules(system),
  }
}

/** In milliseconds. Only an answer that never comes takes a phone so long, also on a busy machine. */
const PATIENCE = 300_000

async function runApp(start, execArgv) {
  // A game that wasn't saved is longer than a command line may be.
  const folder = mkdtempSync(join(tmpdir(), 'phone-'))
  const startFile = join(folder, 'start.json')
  writeFileSync(startFile, JSON.stringify(start))
  const phone = fork('scripts/phones/phone.mjs', [startFile], { execArgv, timeout: PATIENCE })
  // Its last message may arrive after its end.
  const ended = Promise.all([once(phone, 'exit'), once(phone, 'disconnect')]).then(([[code, signal]]) => [
    { faults: [`It ended with ${code ?? signal}`] },
  ])
  const [outcome] = await Promise.race([once(phone, 'message'), ended])
  rmSync(folder, { recursive: true })
  return outcome
}

/**
 * Starts the app for one visit, and tells how that went: what failed, and how soon there was something to read. If the phone
 * ends it on the way, it starts once more, with all that it has left on the device.
 */
export async function startPhone(start, execArgv = []) {
  const { left, ...outcome } = await runApp(start, execArgv)
  if (!left || outcome.faults.length > 0) return outcome
  const { faults, snapshots } = await runApp({ ...start, ...left }, execArgv)
  return { ...outcome, faults, snapshots: [...outcome.snapshots, ...snapshots] }
}
