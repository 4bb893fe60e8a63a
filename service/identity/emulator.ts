import { AuthEmulator, SingleProjectMode } from 'firebase-tools/lib/emulator/auth'
import { config } from '../config'
import { resetAccounts } from './emulatorApi'

/** The identity emulator, in a process of its own because it takes seconds to load. */
async function run() {
  const emulator = new AuthEmulator({
    host: config.host,
    port: config.identityPort,
    projectId: config.identityProject,
    singleProjectMode: SingleProjectMode.NO_WARNING,
  })
  await emulator.start()
  await resetAccounts()
  process.send?.('ready')
}

process.on('disconnect', () => process.exit())
run()
