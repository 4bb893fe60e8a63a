import { fork } from 'node:child_process'
import { once } from 'node:events'
import { join } from 'node:path'
import { isEmulatorUp } from './emulatorApi'

/** Starts the identity emulator, unless one answers already. It ends with this process. */
export async function startIdentity() {
  if (await isEmulatorUp()) return
  const emulator = fork(join(__dirname, 'emulator.ts'), { execArgv: ['--import', 'tsx'] })
  const failed = once(emulator, 'exit').then(() => Promise.reject(new Error('The identity emulator ended')))
  await Promise.race([once(emulator, 'message'), failed])
  failed.catch(() => process.exit(1))
}
