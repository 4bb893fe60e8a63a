import { config } from './config'
import { startIdentity } from './identity/startIdentity'
import { servePages } from './pages/servePages'
import { startService } from './startService'

Promise.all([startService(), servePages(), startIdentity()]).then(
  ([{ url }, pages]) =>
    console.log(`The service answers at ${url}, its mail is at ${url}/mail, its pages are at ${pages.url}`),
  (error: NodeJS.ErrnoException & { port?: number }) => {
    console.error(error.code === 'EADDRINUSE' ? `Port ${error.port} is taken` : error)
    process.exit(1)
  },
)
