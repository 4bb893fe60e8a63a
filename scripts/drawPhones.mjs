// Draws pages as phones do, and lists what is wrong with them (scripts/phones/README.md).
import { execFileSync } from 'node:child_process'
import { existsSync, mkdirSync, statSync } from 'node:fs'

import { chromium } from '@playwright/test'

import { hostRules, portsOf } from '../e2e/environment.mjs'
import { sessionOf } from '../e2e/session.ts'
import { findBrowser } from './browser.mjs'
import { pageOf } from './phones/paint.mjs'
import { startService } from './phones/service.mjs'
import { phoneOf, startPhone } from './phones/startPhone.mjs'

const words = process.argv.slice(2)
const options = {
  systems: ['android', 'ios'],
  devices: ['phone', 'tablet'],
  people: ['ines', 'mira', 'tobias', 'pip', 'stranger'],
}
const chosen = (known) => words.filter((word) => known.includes(word))
const [device = 'phone'] = chosen(options.devices)
const [person = 'ines'] = chosen(options.people)
const systems = chosen(options.systems)
const pages = words.filter((word) => !Object.values(options).flat().includes(word))
const folder = 'dist/pictures'

function checkBundles() {
  const howTo = 'Build them with: npm test "phone bundles"'
  if (!existsSync('dist/phones/metadata.json')) throw new Error(`The phones' code isn't built. ${howTo}`)
  const code = ['*.ts', '*.tsx', ':!*.test.*', ':!service', ':!e2e', ':!scripts']
  const files = execFileSync('git', ['ls-files', ...code], { encoding: 'utf8' })
    .trim()
    .split('\n')
  const built = statSync('dist/phones/metadata.json').mtime
  const newer = files.find((file) => existsSync(file) && statSync(file).mtime > built)
  if (newer) console.warn(`The phones' code is older than ${newer}. ${howTo}`)
}

async function draw(browser, picture, path) {
  const page = await browser.newPage({ viewport: picture.frame, deviceScaleFactor: 2 })
  await page.setContent(pageOf(picture), { waitUntil: 'networkidle' })
  await page.screenshot({ path })
  await page.close()
  console.log(path)
}

checkBundles()
mkdirSync(folder, { recursive: true })
const service = await startService()
const browser = await chromium.launch({ executablePath: findBrowser(), args: [hostRules(0)] })
try {
  const kept = person === 'stranger' ? [] : await sessionOf(person, portsOf(0).IDENTITY_PORT)
  for (const system of systems.length > 0 ? systems : options.systems)
    for (const visit of pages) {
      const start = { ...phoneOf(system), device, kept, visit, isDrawn: true }
      const { faults, pictures = [] } = await startPhone(start)
      for (const picture of pictures) {
        const name = `${visit} ${picture.name} ${system} ${device}`.replace(/\W+/g, '-')
        await draw(browser, picture, `${folder}/${name}.png`)
      }
      for (const fault of faults) console.log(`  ${fault}`)
    }
} finally {
  await browser.close()
  service.kill()
}
