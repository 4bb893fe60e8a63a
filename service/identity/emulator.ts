import { AsyncLocalStorage } from 'node:async_hooks'
import { once } from 'node:events'
import { createServer } from 'node:http'
import { createApp } from 'firebase-tools/lib/emulator/auth/server'
import { config } from '../config'
import { resetAccounts } from './emulatorApi'

/** The accounts behind the port that is being asked. */
const accounts = new AsyncLocalStorage<Map<string, object>>()

/**
 * The identity emulator, in a process of its own because it takes seconds to get ready. With ports as arguments it
 * is several at once, which know nothing of each other.
 */
async function run() {
  const answer = await createApp(config.identityProject, undefined, {
    get: (project) => accounts.getStore()!.get(project),
    set: (project, state) => accounts.getStore()!.set(project, state),
  })
  const ports = process.argv.slice(2)
  for (const port of ports.length > 0 ? ports : [config.identityPort]) {
    const own = new Map<string, object>()
    const server = createServer({ keepAliveTimeout: config.keepAliveTimeout }, (request, response) =>
      accounts.run(own, () => answer(request, response)),
    )
    await once(server.listen(Number(port), config.host), 'listening')
  }
  if (ports.length === 0) await resetAccounts()
  process.send?.('ready')
}

process.on('disconnect', () => process.exit())
void run()
