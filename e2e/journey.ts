import { fork } from 'node:child_process'
import { once } from 'node:events'

import { test as base, type Page } from '@playwright/test'

import { switchesOf } from '../service/testing/switchesOf'
import { environment, hostRules, portsOf } from './environment.mjs'
import { keepSession, type Person } from './session'
import { digTunnel } from './tunnel'

export { expect } from '@playwright/test'

type Service = ReturnType<typeof switchesOf>

interface Stage {
  /** The journey's own service, as new, and its switches. */
  service: Service
  /** Makes one of the service's people known to a page that is about to be opened. */
  signIn: (page: Page, person: Person) => Promise<void>
  /** Opens a window for somebody else, on another device. */
  openWindow: (person?: Person) => Promise<Page>
  /** Where the connection gets lost, and nothing tells the client. */
  tunnel: Awaited<ReturnType<typeof digTunnel>>
}

/** Playwright reads from the patterns of the functions below what each of them needs. */
export const test = base.extend<Stage, { ownService: Service }>({
  ownService: [
    // eslint-disable-next-line no-empty-pattern
    async ({}, provide, { parallelIndex }) => {
      const ports = portsOf(parallelIndex)
      const service = fork('service/main.ts', {
        execArgv: ['--import', 'tsx'],
        env: { ...process.env, ...environment, ...ports, SERVICE_TEST_SWITCHES: 'on' },
        stdio: ['ignore', 'ignore', 'inherit', 'ipc'],
      })
      await Promise.race([
        once(service, 'message'),
        once(service, 'exit').then(() => Promise.reject(new Error('The service ended'))),
      ])
      await provide(switchesOf(`http://localhost:${ports.SERVICE_PORT}`))
      service.disconnect()
      await once(service, 'exit')
    },
    { scope: 'worker', timeout: 120_000 },
  ],
  launchOptions: [
    ({ launchOptions }, provide, { parallelIndex }) =>
      provide({ ...launchOptions, args: [hostRules(parallelIndex)] }),
    { scope: 'worker' },
  ],
  service: [
    async ({ ownService }, provide) => {
      await Promise.all([ownService.reset(), ownService.resetAccounts()])
      await provide(ownService)
    },
    { auto: true },
  ],
  // eslint-disable-next-line no-empty-pattern
  signIn: async ({}, provide, { parallelIndex }) =>
    provide((page, person) => keepSession(page, person, portsOf(parallelIndex).IDENTITY_PORT)),
  openWindow: async ({ browser, signIn }, provide) => {
    const windows: Page[] = []
    await provide(async (person) => {
      const page = await browser.newContext().then((context) => context.newPage())
      windows.push(page)
      if (person) await signIn(page, person)
      return page
    })
    await Promise.all(windows.map((page) => page.context().close()))
  },
  tunnel: async ({ context }, provide) => provide(await digTunnel(context)),
})
