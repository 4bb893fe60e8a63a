// A game of 2,000 messages: how the story's input, the modals and the state editor bear it.

import { portsOf } from '../../e2e/environment.mjs'

const modals = ['Character', 'Inventory', 'Journal', 'Party', 'World Map', 'Help', 'Settings']
const input = (page) => page.getByRole('textbox', { name: 'What do you do?' })
const button = (page, name) => page.getByRole('button', { name, exact: true })

/** From now on a game is loaded as if it had been played for long. */
async function ageGames(page) {
  await page.route('**/graphql', async (route) => {
    if (!route.request().postData()?.includes('ValornLoadGame')) return route.continue()
    // Outside the browser nobody leads the client's usual address to the service that runs here.
    const url = route
      .request()
      .url()
      .replace(':8001', `:${portsOf(0).SERVICE_PORT}`)
    const response = await route.fetch({ url })
    const answer = await response.json()
    const { gameState } = answer.data.valornLoadGame.savedGame
    const passage = `${gameState.messages[0].slice(0, 1000).padEnd(1000, ' And on it goes.')}`
    gameState.messages = Array.from(
      { length: 2001 },
      (_, turn) => `${turn}. ${turn % 2 ? 'walk on' : passage}`,
    )
    await route.fulfill({ response, json: answer })
  })
}

async function openLongGame(page, clientUrl) {
  page.setDefaultTimeout(120_000)
  await page.goto(`${clientUrl}/valorn`)
  await button(page, 'New Character').tap()
  await button(page, 'Randomize character').tap()
  await button(page, 'Start game').tap()
  await input(page).waitFor()
  // Its last save is on its way.
  await page.waitForTimeout(2000)
  await ageGames(page)
  await page.reload()
  await page.getByRole('button', { name: /^Slot 1/ }).tap()
  await input(page).waitFor()
  await page.waitForTimeout(1000)
}

/** Types, and gives the longest frame and how often the passage was drawn again. */
async function type(page, field) {
  await field.tap()
  await page.evaluate(() => {
    const seen = { longest: 0, redrawn: 0 }
    window.seen = seen
    const story = [...document.querySelectorAll('[dir=auto]')].find((text) =>
      text.textContent?.startsWith('2000.'),
    )
    if (story) {
      new MutationObserver(() => (seen.redrawn += 1)).observe(story.parentElement.parentElement, {
        subtree: true,
        childList: true,
        characterData: true,
        attributes: true,
      })
    }
    let last = performance.now()
    const frame = (now) => {
      seen.longest = Math.max(seen.longest, now - last)
      last = now
      requestAnimationFrame(frame)
    }
    requestAnimationFrame(frame)
  })
  await page.keyboard.type('I look for the way home, and then I sit down.', { delay: 60 })
  return page.evaluate(() => window.seen)
}

/** Milliseconds from a press to the first frame with the open modal. */
async function timeToModal(page, name) {
  const drawn = page.evaluate(
    () =>
      new Promise((resolve) => {
        let pressed = 0
        addEventListener('click', () => (pressed = performance.now()), { capture: true, once: true })
        const look = () => {
          if (pressed && document.querySelector('[aria-label="Close modal"]'))
            resolve(performance.now() - pressed)
          else requestAnimationFrame(look)
        }
        look()
      }),
  )
  await button(page, name).first().tap()
  const time = Math.round(await drawn)
  await page.waitForTimeout(600)
  await button(page, 'Close modal').last().tap()
  await page.waitForTimeout(800)
  return time
}

export async function longGame(page, clientUrl) {
  await openLongGame(page, clientUrl)
  const session = await page.context().newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  const typing = await type(page, input(page))
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  const lines = {
    'typing after 2,000 messages, slowed 4 times': `longest frame ${Math.round(typing.longest)} ms`,
    '  changes to the story meanwhile': typing.redrawn,
  }

  await page.mouse.move(200, 500)
  await page.mouse.wheel(0, -100_000)
  await page.waitForTimeout(600)
  for (const name of modals) {
    lines[`  "${name}" opened on that game`] = `${await timeToModal(page, name)} ms`
  }

  await input(page).fill('/state')
  await input(page).press('Enter')
  await button(page, 'Save Section').waitFor()
  await page.getByRole('combobox', { name: 'Select state section' }).tap()
  await page.getByRole('radio', { name: 'All Sections' }).tap()
  await page.waitForTimeout(1500)
  const { longest } = await type(page, page.getByRole('textbox').first())
  lines['typing into the state editor, with all of that game'] = `longest frame ${Math.round(longest)} ms`
  return lines
}
