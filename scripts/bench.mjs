// Prints what the client costs on this machine: `npm run bench`, or `npm run bench engine` for the rules alone.
import { spawn } from 'node:child_process'
import { resolve } from 'node:path'
import { setTimeout as pause } from 'node:timers/promises'
import { fileURLToPath } from 'node:url'

import { barePort, clientPort, clientUrl, environment, portsOf } from '../e2e/environment.mjs'
import { benchBrowser } from './bench/browser.mjs'
import { benchPhone } from './bench/phone.mjs'
import { runs } from './packages.mjs'

// The paths below are relative to the folder above this one, wherever the command was started.
process.chdir(fileURLToPath(new URL('..', import.meta.url)))

/**
 * `engine` skips the client and `client` skips the engine; without a word both run.
 */
const only = process.argv[2]
/**
 * Absolute, because one of the exports runs in another folder.
 */
const expo = resolve('node_modules/expo/bin/cli')

/** The build for releases: it takes longer and sends less. */
const release = {
  ...environment,
  HALVORN_RELEASE_STAGE: 'production',
  CI: '1',
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1',
  EXPO_UNSTABLE_TREE_SHAKING: '1',
}

/** Readable, so that its modules can be counted. */
const builtForPhone = () =>
  runs(
    process.execPath,
    [expo, 'export', '-p', 'android', '--no-bytecode', '--no-minify', '--output-dir', 'dist/phones'],
    { CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
  )

const serve = (folder, port) => [
  'npx',
  ['sirv', folder, '--single', '--no-ignores', '--port', port, '--quiet'],
]

/**
 * Asks again every 200 ms until the server gives a good status; a refused connection counts as no
 * answer yet. The static servers pass too, since `--single` answers unknown paths with the index
 * page.
 */
async function answers(port) {
  while (!(await fetch(`http://localhost:${port}/updates/check`).catch(() => undefined))?.ok) await pause(200)
}

async function client() {
  const exportTo = (folder, cwd) =>
    runs(process.execPath, [expo, 'export', '-p', 'web', '--output-dir', folder], release, cwd)
  // One after another; the first export that fails stops the rest, and nothing is measured.
  const built = exportTo('dist/bench') && exportTo('dist', 'scripts/bench/bare') && builtForPhone()
  if (!built) process.exit(1)
  const ports = portsOf(0)
  // Each server is detached and so leads a process group of its own, which lets the end of this
  // function stop it together with its children.
  const servers = [
    [process.execPath, ['--import', 'tsx', 'service/main.ts']],
    serve('dist/bench', clientPort),
    serve('scripts/bench/bare/dist', barePort),
  ].map(([command, args]) =>
    spawn(command, args, {
      detached: true,
      env: { ...process.env, ...environment, ...ports },
      stdio: 'ignore',
    }),
  )
  try {
    await Promise.all([ports.SERVICE_PORT, clientPort, barePort].map(answers))
    for (const [name, value] of Object.entries(await benchPhone())) console.log(`${name.padEnd(54)} ${value}`)
    await benchBrowser(clientUrl, `http://localhost:${barePort}`)
  } finally {
    // The negative number addresses the whole group: `npx` starts the real server as a child,
    // which would otherwise live on and keep its port.
    for (const server of servers) process.kill(-server.pid)
  }
}

if (only !== 'client') runs(process.execPath, ['--expose-gc', '--import', 'tsx', 'scripts/bench/engine.ts'])
if (only !== 'engine') await client()
