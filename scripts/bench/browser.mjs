// The client in Chromium: how soon it shows, how much it sends, how it scrolls and what it keeps.
import { gzipSync } from 'node:zlib'

import { chromium } from '@playwright/test'

import { findBrowser } from '../browser.mjs'

const phone = { viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true }
const routes = ['/settings', '/notifications', '/rewards', '/search', '/profile/edit', '/signin', '/discover']

const kilobytes = (bytes) => `${Math.round(bytes / 1024)} KB`
const megabytes = (bytes) => `${(bytes / 1024 / 1024).toFixed(1)} MB`
const middle = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)]

async function withPage(browser, use) {
  const context = await browser.newContext(phone)
  const page = await context.newPage()
  const scripts = []
  page.on('response', async (response) => {
    if (!/\.js(\?|$)/.test(response.url())) return
    const body = await response.body().catch(() => Buffer.alloc(0))
    scripts.push(gzipSync(body).length)
  })
  const answer = await use(page, () => scripts.reduce((sum, size) => sum + size, 0))
  await context.close()
  return answer
}

async function memory(page) {
  const session = await page.context().newCDPSession(page)
  await session.send('HeapProfiler.collectGarbage')
  const { usedSize } = await session.send('Runtime.getHeapUsage')
  return usedSize
}

/** Milliseconds until something is drawn, from opening the page. */
const timeTo = async (page, url, target) => {
  const start = Date.now()
  await page.goto(url)
  await target(page).first().waitFor()
  return Date.now() - start
}

const card = (page) => page.getByRole('button', { name: /^(Play|Continue|Read) / })
const tab = (page) => page.getByRole('tab', { name: 'Home' })

async function starts(browser, clientUrl, bareUrl) {
  const measure = (url, target) => withPage(browser, (page) => timeTo(page, url, target))
  const runs = async (url, target) => {
    const times = []
    for (let run = 0; run < 5; run++) times.push(await measure(url, target))
    return `${middle(times)} ms`
  }
  return {
    'bare Expo page drawn': await runs(bareUrl, (page) => page.getByText('Bare')),
    'home tab drawn with its bars': await runs(clientUrl, tab),
    'first card on the home tab': await runs(clientUrl, card),
  }
}

const sizes = (browser, clientUrl) =>
  withPage(browser, async (page, sent) => {
    await timeTo(page, clientUrl, card)
    await page.waitForLoadState('networkidle')
    const lines = { 'JavaScript before the first screen': kilobytes(sent()) }
    for (const route of routes) {
      const before = sent()
      await open(page, route)
      await page.waitForLoadState('networkidle')
      lines[`  more for ${route}`] = kilobytes(sent() - before)
    }
    return lines
  })

/** Opens a route inside the running client, as a press would. */
const open = async (page, route) => {
  await page.evaluate((path) => {
    history.pushState(history.state, '', path)
    dispatchEvent(new PopStateEvent('popstate', { state: null }))
  }, route)
  await page.waitForTimeout(700)
}

const visits = (browser, clientUrl) =>
  withPage(browser, async (page) => {
    await timeTo(page, clientUrl, card)
    const pass = async () => {
      for (let visit = 0; visit < 20; visit++) {
        await open(page, routes[visit % routes.length])
        await page.goBack()
        await page.waitForTimeout(300)
      }
      return memory(page)
    }
    const start = await memory(page)
    return {
      'memory on the home tab': megabytes(start),
      '  after opening and closing 20 routes': megabytes(await pass()),
      '  after 20 more': megabytes(await pass()),
    }
  })

const press = (browser, clientUrl) =>
  withPage(browser, async (page) => {
    const times = []
    await timeTo(page, `${clientUrl}/discover`, card)
    for (let run = 0; run < 6; run++) {
      const story = page.getByRole('heading', { level: 1 }).nth(run)
      const title = (await story.textContent()) ?? ''
      const start = Date.now()
      await story.tap()
      await page.getByText(title).last().waitFor()
      await page.waitForURL(/\/(scenario|adventure)\//)
      times.push(Date.now() - start)
      await page.goBack()
      await page.waitForTimeout(600)
    }
    return { 'from a card to its page (code loaded)': `${middle(times.slice(1))} ms` }
  })

const scrolling = (browser, clientUrl) =>
  withPage(browser, async (page) => {
    await timeTo(page, `${clientUrl}/discover`, card)
    const session = await page.context().newCDPSession(page)
    const down = async () => {
      for (let step = 0; step < 400; step++) {
        await page.mouse.wheel(0, 400)
        await page.waitForTimeout(25)
      }
    }
    const up = () =>
      page.evaluate(() => document.querySelectorAll('*').forEach((box) => box.scrollTo?.(0, 0)))
    await page.mouse.move(200, 500)
    await down() // Brings the pictures in.
    const first = await memory(page)
    await up()
    await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
    await page.evaluate(() => {
      let last = performance.now()
      window.frames50 = []
      const frame = (now) => {
        if (now - last > 50) window.frames50.push(Math.round(now - last))
        last = now
        requestAnimationFrame(frame)
      }
      requestAnimationFrame(frame)
    })
    await down()
    const slow = await page.evaluate(() => window.frames50)
    await session.send('Emulation.setCPUThrottlingRate', { rate: 1 })
    return {
      'frames over 50 ms while scrolling, slowed 4 times': `${slow.length} (longest ${Math.max(0, ...slow)} ms)`,
      'memory after the first pass': megabytes(first),
      '  after the second': megabytes(await memory(page)),
    }
  })

export async function benchBrowser(clientUrl, bareUrl) {
  const browser = await chromium.launch({ executablePath: findBrowser() })
  for (const measure of [starts, sizes, visits, press, scrolling]) {
    const lines = await measure(browser, clientUrl, bareUrl)
    for (const [name, value] of Object.entries(lines)) console.log(`${name.padEnd(54)} ${value}`)
  }
  await browser.close()
}
