// Prints what the client costs on this machine: `npm run bench`, or `npm run bench engine` for the rules alone.
import { spawn } from 'node:child_process'
import { mkdirSync } from 'node:fs'
import { resolve } from 'node:path'
import { setTimeout as pause } from 'node:timers/promises'
import { fileURLToPath } from 'node:url'

import { clientUrl, environment, serviceUrl } from '../e2e/environment.mjs'
import { benchBrowser } from './bench/browser.mjs'
import { runs } from './packages.mjs'

process.chdir(fileURLToPath(new URL('..', import.meta.url)))

const only = process.argv[2]
const cache = resolve('node_modules/.cache/e2e')
const expo = resolve('node_modules/expo/bin/cli')
const bareUrl = 'http://localhost:4920'

/** The build for releases: it takes longer and sends less. */
const release = {
  ...environment,
  CI: '1',
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: '1',
  EXPO_UNSTABLE_TREE_SHAKING: '1',
  TMPDIR: cache,
}

const serve = (folder, url) => ['npx', ['sirv', folder, '--single', '--port', new URL(url).port, '--quiet']]

async function answers(url) {
  while (!(await fetch(url).catch(() => undefined))?.ok) await pause(200)
}

async function client() {
  mkdirSync(cache, { recursive: true })
  const exportTo = (folder, cwd) =>
    runs(process.execPath, [expo, 'export', '-p', 'web', '--output-dir', folder], release, cwd)
  const built = exportTo('dist/bench') && exportTo('dist', 'scripts/bench/bare')
  if (!built) process.exit(1)
  const servers = [
    [process.execPath, ['--import', 'tsx', 'service/main.ts']],
    serve('dist/bench', clientUrl),
    serve('scripts/bench/bare/dist', bareUrl),
  ].map(([command, args]) =>
    spawn(command, args, { detached: true, env: { ...process.env, ...environment }, stdio: 'ignore' }),
  )
  try {
    await Promise.all([`${serviceUrl}/updates/check`, clientUrl, bareUrl].map(answers))
    await benchBrowser(clientUrl, bareUrl)
  } finally {
    for (const server of servers) process.kill(-server.pid)
  }
}

if (only !== 'client') runs(process.execPath, ['--expose-gc', '--import', 'tsx', 'scripts/bench/engine.ts'])
if (only !== 'engine') await client()
