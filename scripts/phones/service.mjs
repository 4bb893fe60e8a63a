import { spawn } from 'node:child_process'
import { once } from 'node:events'

import { environment, portsOf } from '../../e2e/environment.mjs'

/** The local service, for phones that are started here. Several stand side by side, each with ports of its own. */
export async function startService(number = 0) {
  const service = spawn(process.execPath, ['--import', 'tsx', 'service/main.ts'], {
    env: { ...process.env, ...environment, ...portsOf(number) },
    stdio: ['ignore', 'ignore', 'inherit', 'ipc'],
  })
  await Promise.race([
    once(service, 'message'),
    once(service, 'exit').then(() => Promise.reject(new Error('The local service ended'))),
  ])
  return service
}
