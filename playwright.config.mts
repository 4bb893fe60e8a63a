import { defineConfig } from '@playwright/test'

import { clientPort, clientUrl } from './e2e/environment.mjs'
import { findBrowser } from './scripts/browser.mjs'

export default defineConfig({
  testDir: 'e2e',
  timeout: 90_000,
  expect: { timeout: 15_000 },
  fullyParallel: true,
  workers: '50%',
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
  webServer: { command: `npx sirv dist/web --single --quiet --port ${clientPort}`, port: clientPort },
})
