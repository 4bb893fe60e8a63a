import { spawn } from 'node:child_process'
import { once } from 'node:events'

import { environment, portsOf } from '../../e2e/environment.mjs'

/** The local service, for phones that are started here. */
export async function startService() {
  const service = spawn(process.execPath, ['--import', 'tsx', 'service/main.ts'], {
    env: { ...process.env, ...environment, ...portsOf(0) },
    stdio: ['ignore', 'ignore', 'inherit', 'ipc'],
  })
  await Promise.race([
    once(service, 'message'),
    once(service, 'exit').then(() => Promise.reject(new Error('The local service ended'))),
  ])
  return service
}
