import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'

/** Ends here what an older Node would only fail at later, after minutes of installing. */
export function refuseOldNode() {
  const [, wanted] = /(\d+\.\d+)/.exec(JSON.parse(readFileSync('package.json', 'utf8')).engines.node)
  const [major, minor] = process.versions.node.split('.').map(Number)
  const [wantedMajor, wantedMinor] = wanted.split('.').map(Number)
  if (major > wantedMajor || (major === wantedMajor && minor >= wantedMinor)) return
  console.error(`This is Node ${process.versions.node}. Quillmere needs ${wanted} or newer.`)
  process.exit(1)
}

const packagesIn = (file) => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {})

/** Whether an install is due: nothing is installed yet, or the lock file has moved on. */
export function packagesAreMissing() {
  const installed = packagesIn('node_modules/.package-lock.json')
  return Object.entries(packagesIn('package-lock.json')).some(
    ([path, { version, optional }]) => path && !optional && installed[path]?.version !== version,
  )
}

/** Runs a command in this terminal; says whether it went well. */
export function runs(command, args, env = {}, cwd = process.cwd()) {
  const { status } = spawnSync(command, args, {
    cwd,
    env: { ...process.env, ...env },
    shell: process.platform === 'win32',
    stdio: 'inherit',
  })
  return status === 0
}
