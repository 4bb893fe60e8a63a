// Runs the bundles that phones get, without a phone: every address of the app and what people do most, on both systems, as
// somebody signed in and as a stranger. Then a phone's engine has to take the same code.
import { execFile } from 'node:child_process'
import { readFileSync } from 'node:fs'
import { availableParallelism } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'

import { portsOf } from '../e2e/environment.mjs'
import { sessionOf } from '../e2e/session.ts'
import { startService } from './phones/service.mjs'
import { phoneOf, startPhone } from './phones/startPhone.mjs'
import { addresses, visits } from './phones/visits.mjs'
import { growthOf } from './startSize.mjs'

/** Each has a service of its own, since the same person uses both. */
const systems = ['android', 'ios']
const compilers = { linux: 'linux64-bin/hermesc', darwin: 'osx-bin/hermesc', win32: 'win64-bin/hermesc.exe' }

/** Only Expo's own app has ExpoGo, and its code is asked for only there. */
function findMissingModules({ bundle, linked }) {
  const wanted = readFileSync(bundle, 'utf8').matchAll(/requireNativeModule\)?\('(\w+)'/g)
  const names = new Set([...wanted].map(([, name]) => name))
  for (const name of [...linked, 'ExpoGo']) names.delete(name)
  return [...names].map((name) => `The code needs ${name}, which isn't linked`)
}

async function compile({ bundle }) {
  const compiler = join('node_modules/hermes-compiler/hermesc', compilers[process.platform])
  const options = ['-O0', '-w', '-emit-binary', '-out', `${bundle}.hbc`, bundle]
  return promisify(execFile)(compiler, options).then(
    () => [],
    ({ stderr }) => [`A phone's engine refuses the code: ${stderr}`],
  )
}

/** On tablets the pages are only opened, by those who see most of them. */
const visitsOf = (isMember) => [
  ...Object.keys(visits)
    .filter((name) => isMember || !visits[name].isForMembers)
    .map((visit) => ({ visit })),
  ...addresses.filter(() => isMember).map((visit) => ({ device: 'tablet', visit })),
]

/** Answers of the service may come in another order each time. What fails only once is told, but counts as passed. */
async function visit(start) {
  const { faults } = await startPhone(start)
  if (faults.length === 0) return []
  console.log(`Tried again: ${start.system}, ${start.visit}\n  ${faults[0].slice(0, 600)}`)
  return (await startPhone(start)).faults
}

async function measureStart(phone) {
  const { faults, start } = await startPhone({ ...phone, visit: '/settings', kept: [] })
  return start ? growthOf(`modules on ${phone.system}`, start.modules) : faults
}

async function planOf(system, service) {
  const phone = phoneOf(system, service)
  const sessions = { ines: await sessionOf('ines', portsOf(service).IDENTITY_PORT), 'a stranger': [] }
  return [
    { name: `${system}, the engine`, run: () => compile(phone) },
    { name: `${system}, linked modules`, run: () => findMissingModules(phone) },
    { name: `${system}, the start`, run: () => measureStart(phone) },
    ...Object.entries(sessions).flatMap(([person, kept]) =>
      visitsOf(kept.length > 0).map((start) => ({
        name: `${system} ${start.device ?? 'phone'}, ${person}, ${start.visit}`,
        run: () => visit({ ...phone, ...start, kept }),
      })),
    ),
  ]
}

/** Only what has this in its name, to look at it again: `node --import tsx scripts/phoneBundles.mjs /settings`. */
const chosen = process.argv[2] ?? ''

const services = await Promise.all(systems.map((_, number) => startService(number)))
let failed = 0
try {
  // Whoever is free takes the next one.
  const plans = await Promise.all(systems.map(planOf))
  const tasks = plans
    .flat()
    .filter(({ name }) => name.includes(chosen))
    .values()
  const work = async () => {
    for (const { name, run } of tasks) {
      for (const fault of await run()) {
        failed += 1
        console.error(`${name}\n  ${fault.slice(0, 600)}`)
      }
    }
  }
  await Promise.all(Array.from({ length: availableParallelism() }, work))
} finally {
  for (const service of services) service.kill()
}
process.exitCode = failed ? 1 : 0
