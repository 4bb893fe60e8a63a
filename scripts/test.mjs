// Everything that must hold before a change lands, from a fresh checkout on. Each step also runs alone (README).
import { fileURLToPath } from 'node:url'

import { environment } from '../e2e/environment.mjs'
import { findBrowser } from './browser.mjs'
import { packagesAreMissing, refuseOldNode, runs } from './packages.mjs'
import { browserCode, growthOf } from './startSize.mjs'

process.chdir(fileURLToPath(new URL('..', import.meta.url)))
refuseOldNode()

const offline = { EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1' }

const bundle = (platforms, output, env = {}, options = []) =>
  runs(
    'npx',
    ['expo', 'export', ...platforms.flatMap((name) => ['-p', name]), '--output-dir', output, ...options],
    { ...offline, ...env },
  )

function startsAsFast() {
  const faults = growthOf('KB of code in a browser', browserCode('dist/web'))
  for (const fault of faults) console.error(fault)
  return faults.length === 0
}

function hasBrowser() {
  if (findBrowser()) return true
  const isDebianRoot = process.getuid?.() === 0 && runs('sh', ['-c', 'command -v apt-get > /dev/null'])
  return isDebianRoot
    ? runs('sh', ['-c', 'apt-get update -qq && apt-get install -y -qq chromium'], {
        DEBIAN_FRONTEND: 'noninteractive',
      })
    : runs('npx', ['playwright', 'install', 'chromium'])
}

const steps = {
  'installed packages': () => !packagesAreMissing() || runs('npm', ['ci', '--loglevel=error']),
  types: () => runs('npm', ['run', '--silent', 'types']),
  style: () => runs('npm', ['run', '--silent', 'lint']),
  'forgotten awaits': () =>
    runs('npx', ['eslint', '.', '--config', 'eslint.promises.config.js', '--no-inline-config']),
  'unit tests': () => runs('npx', ['jest', '--silent']),
  'phone projects': () => runs('node', ['scripts/phoneProjects.mjs']),
  'phone bundles': () =>
    bundle(['android', 'ios'], 'dist/phones', {}, ['--no-bytecode', '--no-minify']) &&
    runs('node', ['--import', 'tsx', 'scripts/phoneBundles.mjs']),
  'browser bundle': () => bundle(['web'], 'dist/web', environment) && startsAsFast(),
  'a browser': hasBrowser,
  journeys: () => runs('npx', ['playwright', 'test']),
}

/** Only the named steps, with what they all need. */
const chosen = process.argv.slice(2)
const unknown = chosen.find((name) => !Object.hasOwn(steps, name))
if (unknown) {
  console.error(`There is no step "${unknown}", only ${Object.keys(steps).join(', ')}`)
  process.exit(1)
}

for (const [name, step] of Object.entries(steps)) {
  if (chosen.length > 0 && !['installed packages', ...chosen].includes(name)) continue
  const start = Date.now()
  console.log(`\n── ${name}`)
  const passed = step()
  console.log(`── ${name}: ${passed ? 'fine' : 'failed'} after ${Math.round((Date.now() - start) / 1000)} s`)
  if (!passed) process.exit(1)
}
