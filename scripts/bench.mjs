// Measures what has to stay quick. Every file in scripts/bench prints its figures beside the wanted ones.
import { readdirSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

import { runs } from './packages.mjs'

process.chdir(fileURLToPath(new URL('..', import.meta.url)))

const passed = readdirSync('scripts/bench')
  .filter((name) => name.endsWith('.ts'))
  .map((name) => runs('node', ['--expose-gc', '--import', 'tsx', `scripts/bench/${name}`]))
process.exitCode = passed.every(Boolean) ? 0 : 1
