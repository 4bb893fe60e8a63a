// A game of 2,000 messages: how the story's input, the modals and the state editor bear it.

import { changeAnswers, slowed, timeToPress, type } from './measures.mjs'

const modals = ['Character', 'Inventory', 'Journal', 'Party', 'World Map', 'Help', 'Settings']
const input = (page) => page.getByRole('textbox', { name: 'What do you do?' })
const button = (page, name) => page.getByRole('button', { name, exact: true })

/** From now on a game is loaded as if it had been played for long. */
const ageGames = (page) =>
  changeAnswers(page, 'ValornLoadGame', ({ valornLoadGame }) => {
    const { gameState } = valornLoadGame.savedGame
    const passage = `${gameState.messages[0].slice(0, 1000).padEnd(1000, ' And on it goes.')}`
    gameState.messages = Array.from(
      { length: 2001 },
      (_, turn) => `${turn}. ${turn % 2 ? 'walk on' : passage}`,
    )
  })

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

/** From now on counts what changes around the last passage. */
const watchStory = (page) =>
  page.evaluate(() => {
    window.redrawn = 0
    const texts = [...document.querySelectorAll('span')]
    const story = texts.find(({ textContent }) => textContent.startsWith('2000.'))
    new MutationObserver(() => (window.redrawn += 1)).observe(story.parentElement.parentElement, {
      subtree: true,
      childList: true,
      characterData: true,
      attributes: true,
    })
  })

async function timeToModal(page, name) {
  const time = await timeToPress(page, button(page, name).first(), '[aria-label="Close modal"]')
  await page.waitForTimeout(600)
  await button(page, 'Close modal').last().tap()
  await page.waitForTimeout(800)
  return time
}

export async function longGame(page, clientUrl) {
  await openLongGame(page, clientUrl)
  await watchStory(page)
  const lines = {
    'typing after 2,000 messages, slowed 4 times': await slowed(page, () => type(page, input(page))),
    '  changes to the story meanwhile': await page.evaluate(() => window.redrawn),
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
  lines['typing into the state editor, with all of that game'] = await type(
    page,
    page.getByRole('textbox').first(),
  )
  return lines
}
