import { existsSync } from 'node:fs'
import { availableParallelism } from 'node:os'

import { defineConfig } from '@playwright/test'

import { clientPort, clientUrl, portsOf } from './e2e/environment.mjs'
import { findBrowser } from './scripts/browser.mjs'

if (!existsSync('dist/web/index.html')) {
  throw new Error('The journeys walk through a built client. Build it with: npm test "browser bundle"')
}

/** Each keeps two thirds of a core busy. */
const workers = Math.ceil(availableParallelism() * 0.75)
const identityPorts = Array.from({ length: workers }, (_, worker) => portsOf(worker).IDENTITY_PORT)

export default defineConfig({
  testDir: 'e2e',
  timeout: 90_000,
  expect: { timeout: 15_000 },
  fullyParallel: true,
  workers,
  // The report names what passed only the second time.
  retries: 1,
  reporter: 'list',
  use: {
    baseURL: clientUrl,
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    screenshot: 'only-on-failure',
    trace: 'retain-on-failure',
    launchOptions: { executablePath: findBrowser() },
  },
  webServer: [
    { command: `npx sirv dist/web --single --no-ignores --quiet --port ${clientPort}`, port: clientPort },
    // For all workers at once: the services find theirs running.
    {
      command: `node --import tsx service/identity/emulator.ts ${identityPorts.join(' ')}`,
      port: identityPorts.at(-1),
    },
  ],
})
