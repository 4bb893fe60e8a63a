// Draws pages as phones do, and lists what is wrong with them (scripts/phones/README.md).
import { existsSync, mkdirSync, readdirSync, statSync } from 'node:fs'
import { join } from 'node:path'

import { chromium } from '@playwright/test'

import { hostRules, portsOf } from '../e2e/environment.mjs'
import { sessionOf } from '../e2e/session.ts'
import { findBrowser } from './browser.mjs'
import { htmlOf } from './phones/page/html.mjs'
import { startService } from './phones/service.mjs'
import { phoneOf, startPhone } from './phones/startPhone.mjs'

const words = process.argv.slice(2)
const options = {
  systems: ['android', 'ios'],
  devices: ['phone', 'small', 'tablet', 'upright'],
  letters: ['large'],
  people: ['ines', 'mira', 'tobias', 'pip', 'stranger'],
}
const chosen = (known) => words.filter((word) => known.includes(word))
const [device] = chosen(options.devices)
const [person = 'ines'] = chosen(options.people)
const size = chosen(options.letters)
/** How many times larger each system sets the largest letters that it offers. */
const letters = size.length > 0 ? { android: 2, ios: 3.571 } : {}
const systems = chosen(options.systems)
const pages = words.filter((word) => !Object.values(options).flat().includes(word))
const folder = 'dist/pictures'

/** When a file of the app was last changed. */
function newestCode() {
  const others = /^(\.|node_modules|dist|e2e|scripts|service)/
  const folders = readdirSync('.', { withFileTypes: true }).filter(
    (each) => each.isDirectory() && !others.test(each.name),
  )
  return folders
    .flatMap(({ name }) => readdirSync(name, { recursive: true }).map((file) => join(name, file)))
    .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
    .reduce((newest, file) => Math.max(newest, statSync(file).mtimeMs), 0)
}

function checkBundles() {
  const built = 'dist/phones/metadata.json'
  const howTo = 'Build it with: npm test "phone bundles"'
  if (!existsSync(built)) throw new Error(`There is no code for phones. ${howTo}`)
  if (statSync(built).mtimeMs < newestCode())
    console.warn(`The code for phones is older than the app's. ${howTo}`)
}

async function draw(browser, snapshot, path) {
  const page = await browser.newPage({ viewport: snapshot.frame, deviceScaleFactor: 2 })
  await page.setContent(htmlOf(snapshot), { waitUntil: 'networkidle' })
  await page.screenshot({ path })
  await page.close()
  console.log(path)
}

if (pages.length === 0) throw new Error('Name a page, such as: npm run draw /settings')
checkBundles()
mkdirSync(folder, { recursive: true })
const service = await startService()
const browser = await chromium.launch({ executablePath: findBrowser(), args: [hostRules(0)] })
try {
  const kept = person === 'stranger' ? [] : await sessionOf(person, portsOf(0).IDENTITY_PORT)
  for (const system of systems.length > 0 ? systems : options.systems)
    for (const visit of pages) {
      const start = { ...phoneOf(system), device, letters: letters[system], kept, visit, isDrawn: true }
      const { faults, snapshots = [] } = await startPhone(start)
      for (const snapshot of snapshots) {
        const about = [visit, snapshot.name, system, device ?? 'phone', ...size]
        const name = about.join(' ').match(/\w+/g).join('-')
        await draw(browser, snapshot, `${folder}/${name}.png`)
        for (const doubt of snapshot.doubts) console.log(`  Perhaps: ${doubt}`)
      }
      for (const fault of faults) console.log(`  ${fault}`)
    }
} finally {
  await browser.close()
  service.kill()
}
