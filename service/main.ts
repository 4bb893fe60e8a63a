import { config } from './config'
import { startIdentity } from './identity/startIdentity'
import { startService } from './startService'

Promise.all([startService(), startIdentity()]).then(
  ([{ url }]) => console.log(`The service answers at ${url}, its mail is at ${url}/mail`),
  (error: NodeJS.ErrnoException) => {
    console.error(error.code === 'EADDRINUSE' ? `Port ${config.port} is taken` : error)
    process.exit(1)
  },
)
