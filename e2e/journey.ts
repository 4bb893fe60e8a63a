import { fork } from 'node:child_process'
import { once } from 'node:events'

import { test as base, type Page } from '@playwright/test'

import { switchesOf } from '../service/testing/switchesOf'
import { environment, hostRules, portsOf } from './environment.mjs'

export { expect } from '@playwright/test'

type Service = ReturnType<typeof switchesOf>

interface Stage {
  /** The journey's own service, as new, and its switches. */
  service: Service
  /** Opens a window for somebody else: nothing that this one keeps is known there. */
  openWindow: () => Promise<Page>
}

export const test = base.extend<Stage, { ownService: Service }>({
  ownService: [
    // Playwright wants this written as a pattern.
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
  openWindow: async ({ browser }, provide) => {
    const contexts: { close(): Promise<void> }[] = []
    await provide(async () => {
      const context = await browser.newContext()
      contexts.push(context)
      return context.newPage()
    })
    await Promise.all(contexts.map((context) => context.close()))
  },
})
