import type { Page } from '@playwright/test'

import { expect, test } from './journey'

/** Plays a story from its page. */
async function play(page: Page) {
  await page.goto('/')
  await page
    .getByRole('button', { name: /^scenario The Inn That/ })
    .first()
    .tap()
  await page.getByRole('button', { name: 'play', exact: true }).tap()
  // The overlay takes presses meant for the story, and may itself take a moment to come.
  const overlay = page.getByText('Loading the adventure')
  await expect(overlay).toBeVisible()
  await expect(overlay).toBeHidden({ timeout: 30_000 })
  return page.frameLocator('iframe')
}

test('who is asked about the app gets to say what could be better', async ({ page }) => {
  const game = await play(page)
  await game
    .locator('body')
    .evaluate(() =>
      (window as unknown as { ReactNativeWebView: Window }).ReactNativeWebView.postMessage(
        '{"message":"promptReview"}',
      ),
    )
  await page.getByRole('button', { name: 'COULD BE BETTER' }).tap()
  await page.getByRole('textbox', { name: 'Your feedback matters' }).fill('More goats, please.')
  const feedback = page.waitForRequest((request) => request.postData()?.includes('More goats') ?? false)
  await page.getByRole('button', { name: 'SUBMIT FEEDBACK' }).tap()
  await feedback
})

test('a story can be written into, in sight, and goes on from there', async ({ page }) => {
  const game = await play(page)
  await game.getByRole('button', { name: 'Edit' }).tap()
  const done = page.getByRole('button', { name: 'Done' })
  await expect(done).toBeVisible()
  await page.keyboard.type(' A goat looks in.')
  const text = game.getByText('A goat looks in.')
  await expect(text).toBeInViewport()
  const [written, bar] = await Promise.all([text.boundingBox(), done.boundingBox()])
  expect(written!.y + written!.height).toBeLessThanOrEqual(bar!.y)

  await done.tap()
  await game.getByRole('button', { name: 'Continue' }).tap()
  await expect(game.getByText('A goat looks in.')).toBeAttached()
  await expect(game.getByRole('button', { name: 'Undo' })).toBeEnabled()

  // Also into the newest turn, whose words are still appearing.
  await game.getByRole('button', { name: 'Edit' }).tap()
  await page.keyboard.type(' It bleats.')
  await game.getByText('It bleats.').tap()
  await expect(game.getByText('It bleats.')).toBeVisible()
})

test('a double tap on a way into a story begins one adventure', async ({ page }) => {
  let begun = 0
  page.on('request', (request) => {
    if (request.postData()?.includes('startAdventure')) begun++
  })
  await page.goto('/scenario/1r0T3TXT/choose-a-world/play')
  const game = page.frameLocator('iframe')
  await game.getByRole('button', { name: 'The Knight' }).evaluate((way: HTMLElement) => {
    way.click()
    way.click()
  })
  await expect(game.getByRole('button', { name: 'Continue' })).toBeVisible()
  expect(begun).toBe(1)
})

test('a story that is gone says so, and lets go', async ({ page }) => {
  await page.goto('/adventure/nobody/nowhere/play')
  const leave = page.frameLocator('iframe').getByRole('button', { name: 'Leave the game' })
  await expect(leave).toBeVisible({ timeout: 30_000 })
  await expect(page.getByText('Loading the adventure')).toBeHidden()
  await leave.tap()
  await expect(page).toHaveURL('/')
})
