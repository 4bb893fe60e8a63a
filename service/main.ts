import { startLife } from './community/life'
import { config } from './config'
import { startIdentity } from './identity/startIdentity'
import { servePages } from './pages/servePages'
import { startService } from './startService'

/** Identities come first: whoever finds the service answering may sign in. */
async function start() {
  await startIdentity()
  const [{ url }, pages] = await Promise.all([startService(), servePages()])
  console.log(`The service answers at ${url}, its mail is at ${url}/mail, its pages are at ${pages.url}`)
  if (!config.testSwitches) startLife()
  process.send?.('ready')
}

// Whoever started this as a part of their own takes it along.
process.on('disconnect', () => process.exit())

start().catch((error: NodeJS.ErrnoException & { port?: number }) => {
  console.error(error.code === 'EADDRINUSE' ? `Port ${error.port} is taken` : error)
  process.exit(1)
})
