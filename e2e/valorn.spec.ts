import type { Page } from '@playwright/test'

import type { GameState } from '../valorn/engine'
import { expect, test } from './journey'

const slot = (page: Page) => page.getByRole('button', { name: /^Slot 1: Wren/ })
const input = (page: Page) => page.getByRole('textbox', { name: 'What do you do?' })
const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).tap()

/** Plays a turn. The input comes back once it has been told. */
async function say(page: Page, text: string) {
  await input(page).fill(text)
  await tap(page, 'Submit')
  await expect(page.getByText(text).first()).toBeVisible()
  await expect(input(page)).toBeVisible({ timeout: 30_000 })
}

/** The menu hides while somebody reads on, or a passage comes, and shows again at the top of the page. */
async function openFromMenu(page: Page, name: string) {
  await expect(async () => {
    await page.mouse.move(200, 500)
    await page.mouse.wheel(0, -5000)
    await page.getByRole('button', { name, exact: true }).tap({ timeout: 2000 })
  }).toPass()
}

const closeModal = (page: Page) => tap(page, 'Close modal')

async function createCharacter(page: Page, name: string) {
  await tap(page, 'Randomize character')
  await page.getByRole('textbox', { name: 'Character name' }).fill(name)
  await tap(page, 'Start game')
  await expect(input(page)).toBeVisible({ timeout: 60_000 })
}

test('a hero sets out, travels, grows, comes back tomorrow, and leaves the world to the next', async ({
  page,
  service,
  signIn,
}) => {
  test.setTimeout(240_000)
  await signIn(page, 'mira')
  await page.goto('/valorn')
  await tap(page, 'New Character')
  await createCharacter(page, 'wren')
  await say(page, 'look around')
  await tap(page, 'Ask the DM')
  await expect(input(page)).toBeFocused()
  await say(page, 'Ask the DM: whose letter is this?')

  await page.getByRole('combobox', { name: 'Use Skill' }).tap()
  await page.getByRole('radio').first().tap()
  await expect(input(page)).toHaveValue(/^Use .* to $/)
  await expect(page.getByRole('radio').first()).toBeHidden()
  await expect(input(page)).toBeFocused()

  // By the map to the nearest place that shows.
  const place = page.getByText(/^CURRENT LOCATION: /)
  const start = await place.innerText()
  await openFromMenu(page, 'World Map')
  await page.getByLabel('Region map', { exact: true }).tap({ position: { x: 60, y: 60 } })
  await tap(page, 'Travel')
  await expect(input(page)).toBeVisible({ timeout: 30_000 })
  await expect(place).not.toHaveText(start)

  await input(page).fill('/add dock cutlass')
  await tap(page, 'Submit')
  await expect(page.getByText('You now have 1 dock cutlass(s)')).toBeVisible()
  await openFromMenu(page, 'Inventory')
  await page.getByRole('button', { name: /^(Equip|Swap) dock cutlass/i }).tap()
  await expect(page.getByRole('button', { name: /^Unequip dock cutlass/i })).toBeVisible()
  // By the arrow at the end of its row.
  const item = page.getByRole('button', { name: /^dock cutlass, 1 in inventory/ })
  await item.tap({ position: { x: (await item.boundingBox())!.width - 20, y: 24 } })
  await expect(page.getByRole('button', { name: 'Remove dock cutlass' })).toBeVisible()
  await closeModal(page)

  // A long life, in short: what the game would be after fifty turns.
  const saved = (await service.requests('ValornSaveGame')).at(-1)?.input as { gameState: GameState }
  const { gameState } = saved
  const summary = { ...gameState.summaries[0], summary: 'Wren held the sea wall.', tier: 0 }
  await service.change('valornGames', 'mira 1', {
    gameState: {
      ...gameState,
      engineState: { ...gameState.engineState, ticks: 60 },
      players: { wren: { ...gameState.players.wren, freePerks: 3 } },
      summaries: [summary, { ...summary, summary: 'The tide came back.' }],
    },
  })

  await page.reload()
  await slot(page).tap()
  await openFromMenu(page, 'Character')
  await tap(page, 'Available Perks')
  await page
    .getByRole('button', { name: /^Unlock .* perk$/ })
    .first()
    .tap()
  await expect(page.getByText('Perk Points Available to Spend: 3')).toBeHidden()

  // The sheet's own tab; the menu beneath it has the same word.
  await page.getByRole('button', { name: 'Character', exact: true }).last().tap()
  await tap(page, 'Retire and begin anew')
  await expect(page.getByText('Consequences and Legacy')).toBeVisible({ timeout: 30_000 })
  const next = page.getByRole('button', { name: 'Next consequence' })
  while (await next.isVisible()) await next.tap()
  await tap(page, 'Start a new character')
  await expect(page.getByText(/\+1 from New Game Plus/i)).toBeVisible({ timeout: 30_000 })
  await createCharacter(page, 'Tamsin')
  await expect(page.getByText(/^CHARACTER: Tamsin/)).toBeVisible()
})
