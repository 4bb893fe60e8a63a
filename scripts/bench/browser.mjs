// The client in Chromium: how soon it shows, how much it sends, how it scrolls and what it keeps.
import { gzipSync } from 'node:zlib'

import { chromium } from '@playwright/test'

import { hostRules } from '../../e2e/environment.mjs'
import { findBrowser } from '../browser.mjs'
import { longGame } from './longGame.mjs'
import { slowed, timeToPress, watchFrames } from './measures.mjs'
import { writing } from './writing.mjs'

const phone = { viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true }
const routes = ['/discover', '/search', '/signin', '/settings', '/notifications', '/rewards', '/valorn']

const kilobytes = (bytes) => `${(bytes / 1024).toFixed(1)} KB`
const megabytes = (bytes) => `${(bytes / 1024 / 1024).toFixed(1)} MB`
/**
 * The median, from a sorted copy: of five values the third. With an even count it takes the upper
 * of the two in the middle.
 */
const middle = (values) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)]

/** Hands a fresh visitor's page to `visit`, with the compressed sizes of the scripts that it loads. */
async function withPage(browser, visit) {
  // A new context has an empty cache and storage, so every script is loaded anew.
  const context = await browser.newContext(phone)
  const page = await context.newPage()
  const scripts = new Map()
  page.on('response', async (response) => {
    if (!/\.js(\?|$)/.test(response.url())) return
    const text = await response.text().catch(() => '')
    // Kept by address, so a script that is fetched twice counts once.
    scripts.set(response.url(), gzipSync(text).length)
  })
  const answer = await visit(page, scripts)
  await context.close()
  return answer
}

async function memory(page) {
  const session = await page.context().newCDPSession(page)
  // Without this, garbage that waits for collection would count as memory in use.
  await session.send('HeapProfiler.collectGarbage')
  const { usedSize } = await session.send('Runtime.getHeapUsage')
  return usedSize
}

/** Milliseconds from opening the page to the first frame that shows what `selector` finds. */
async function timeTo(page, url, selector) {
  // Returns once the answer begins to arrive, so that the look-out below starts before the page is
  // drawn.
  await page.goto(url, { waitUntil: 'commit' })
  // The page itself looks, at each frame: a wait from outside looks twice a second.
  return page.evaluate(
    (selector) =>
      new Promise((resolve) => {
        const look = () => {
          // The clock of the page starts with its navigation, so no start time has to be handed
          // in. An element that is there but hidden doesn't count.
          if (document.querySelector(selector)?.checkVisibility()) resolve(Math.round(performance.now()))
          else requestAnimationFrame(look)
        }
        look()
      }),
    selector,
  )
}

const text = '[dir=auto]'
const card = '[aria-label^="Play "]'
const tab = '[role=tab][aria-label=Home]'

async function starts(browser, clientUrl, bareUrl) {
  const measure = (url, selector) => withPage(browser, (page) => timeTo(page, url, selector))
  const runs = async (url, selector) => {
    const times = []
    // Each run has a fresh visitor and waits for the one before, so that they don't slow each
    // other.
    for (let run = 0; run < 5; run++) times.push(await measure(url, selector))
    return `${middle(times)} ms`
  }
  return {
    'bare Expo page drawn': await runs(bareUrl, text),
    'home tab drawn with its bars': await runs(clientUrl, tab),
    'first card on the home tab': await runs(clientUrl, card),
  }
}

async function scriptsOf(browser, url) {
  return withPage(browser, async (page, scripts) => {
    await page.goto(url)
    // Leaves time for the scripts that load after the page has been drawn.
    await page.waitForTimeout(5000)
    return scripts
  })
}

async function sizes(browser, clientUrl) {
  const first = await withPage(browser, async (page, scripts) => {
    await timeTo(page, clientUrl, card)
    // A copy, because the original map goes on growing while later scripts arrive.
    return new Map(scripts)
  })
  // With the other pages, which come while nobody waits.
  const home = await scriptsOf(browser, clientUrl)
  const total = (scripts) => [...scripts.values()].reduce((sum, size) => sum + size, 0)
  const lines = {
    'JavaScript before the first card': kilobytes(total(first)),
    '  more when the browser is idle': kilobytes(total(home) - total(first)),
  }
  for (const route of routes) {
    const scripts = await scriptsOf(browser, `${clientUrl}${route}`)
    // What the home page has loaded already costs this route nothing; only the remaining addresses
    // are summed.
    for (const url of home.keys()) scripts.delete(url)
    lines[`  more for ${route}`] = kilobytes(total(scripts))
  }
  return lines
}

const stories = (page) => page.getByRole('heading', { name: /^(scenario|adventure) / })

/** Opens the pages of ten stories and returns from each. */
async function visitStories(page) {
  // Takes the first four stories in turn: 0, 1, 2, 3, 0, 1, 2, 3, 0, 1.
  for (let visit = 0; visit < 10; visit++) {
    await stories(page)
      .nth(visit % 4)
      .tap()
    await page.waitForURL(/\/(scenario|adventure)\//)
    await page.waitForTimeout(700)
    await page.goBack()
    await page.waitForTimeout(700)
  }
  return memory(page)
}

const visits = (browser, clientUrl) =>
  withPage(browser, async (page) => {
    await timeTo(page, `${clientUrl}/discover`, card)
    const start = await memory(page)
    // These ten visits and the ten inside the returned object make the 20 of the second line. The
    // entries are awaited in order, so the third line stands after 40 visits; growth from the
    // second to the third hints at pages that are kept.
    await visitStories(page)
    return {
      'memory on Discover': megabytes(start),
      '  after opening and closing 20 pages': megabytes(await visitStories(page)),
      '  after 20 more': megabytes(await visitStories(page).then(() => visitStories(page))),
    }
  })

/** Milliseconds between a press on a story and the moment its page stands in the document. */
const press = (browser, clientUrl) =>
  withPage(browser, async (page) => {
    await timeTo(page, `${clientUrl}/discover`, card)
    const times = []
    for (let run = 0; run < 6; run++) {
      const story = stories(page).nth(run % 4)
      times.push(await timeToPress(page, story, '[aria-label="Content View"] [role=heading]'))
      await page.waitForTimeout(700)
      await page.goBack()
      await page.waitForTimeout(900)
    }
    // The first press also loads the code of the story's page, so it is dropped and the median
    // comes from the other five.
    return { 'from a press on a story to its page (code loaded)': `${middle(times.slice(1))} ms` }
  })

const scrolling = (browser, clientUrl) =>
  withPage(browser, async (page) => {
    await timeTo(page, `${clientUrl}/discover`, card)
    // 400 steps of 400 pixels, 160,000 in all, with a pause of 25 ms after each: a pass takes at
    // least ten seconds.
    const down = async () => {
      for (let step = 0; step < 400; step++) {
        await page.mouse.wheel(0, 400)
        await page.waitForTimeout(25)
      }
    }
    // Sends every element to its top, so it needn't know which box scrolls.
    const up = () =>
      page.evaluate(() => document.querySelectorAll('*').forEach((box) => box.scrollTo?.(0, 0)))
    // The wheel acts on what lies under the pointer, so the pointer must be over the list first.
    await page.mouse.move(200, 500)
    await down() // Brings the pictures in.
    const first = await memory(page)
    await up()
    const slow = await slowed(page, () => watchFrames(page, down))
    return {
      '1,000 cards scroll, slowed 4 times': slow,
      'memory after the first pass': megabytes(first),
      '  after the second': megabytes(await memory(page)),
    }
  })

export async function benchBrowser(clientUrl, bareUrl) {
  const browser = await chromium.launch({ executablePath: findBrowser(), args: [hostRules(0)] })
  // Gives a walk that needs only a page and the client's address the same shape as the other
  // measures, with a fresh visitor of its own.
  const alone = (walk) => () => withPage(browser, (page) => walk(page, clientUrl))
  // One at a time in one browser, so that no measure takes processor time from another; each
  // prints its lines when it is done.
  for (const measure of [starts, sizes, visits, press, scrolling, alone(longGame), alone(writing)]) {
    const lines = await measure(browser, clientUrl, bareUrl)
    for (const [name, value] of Object.entries(lines)) console.log(`${name.padEnd(54)} ${value}`)
  }
  await browser.close()
}
