import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'

/**
 * Ends here what would only fail later, after minutes of installing: the tools that make the types load modules as
 * Node can since these versions.
 */
export function refuseOldNode() {
  if (process.features.require_module) return
  console.error(`This is Node ${process.versions.node}. Quillmere needs 20.19, or 22.12 and newer.`)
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
