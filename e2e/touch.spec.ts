import type { Page } from '@playwright/test'

import { expect, test } from './journey'

/** A finger goes down on a place of the window, moves down from there, up or sideways, and lifts. */
async function drag(page: Page, x: number, y: number, down: number, right = 0) {
  const finger = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove', part: number) =>
    finger.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: [{ x: x + right * part, y: y + down * part }],
    })
  await touch('touchStart', 0)
  for (let step = 1; step <= 8; step++) await touch('touchMove', step / 8)
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

test('a long text in a sheet follows a finger back to its first line', async ({ page, signIn }) => {
  await signIn(page, 'tobias')
  await page.goto('/discover')
  await page.getByRole('button', { name: 'More options' }).first().tap()
  await page.getByRole('button', { name: 'Report' }).tap()
  await page.getByRole('button', { name: 'NEXT' }).tap()
  const notes = page.getByRole('textbox', { name: 'Provide more details' })
  await notes.fill('A line.\n'.repeat(40))
  await notes.evaluate((field) => field.scrollTo(0, 200))
  // The sheet has risen once a trial press finds the field at rest.
  await notes.tap({ trial: true })

  const { x, y } = (await notes.boundingBox())!
  await drag(page, x + 50, y + 10, 80)

  await expect.poll(() => notes.evaluate((field) => field.scrollTop)).toBeLessThan(170)
})

test('the settings of a story scroll under a finger, and go down with it', async ({ page, signIn }) => {
  await signIn(page, 'tobias')
  await page.goto('/trial/adventure/kX3vLw9QaT')
  await page.getByRole('button', { name: 'Settings' }).tap()
  await page.getByRole('button', { name: 'details' }).tap()
  const rating = page.getByRole('combobox', { name: 'Content Rating' })
  await expect(rating).not.toBeInViewport()
  await drag(page, 30, 700, -500)
  await expect(rating).toBeInViewport()
  const gameplay = page.getByRole('tab', { name: 'Gameplay' })
  await drag(page, 30, 300, 300)
  await expect(gameplay).toBeVisible()

  // A tap that stops the rolling page presses nothing.
  await expect(async () => {
    await gameplay.tap()
    await expect(page.getByRole('button', { name: 'Story Generator' })).toBeVisible({ timeout: 1000 })
  }).toPass()
  await drag(page, 30, 300, 300)
  await expect(gameplay).toBeHidden()
})

test('a finger sets a slider sideways or by a tap, and scrolls past it otherwise', async ({
  page,
  signIn,
}) => {
  await signIn(page, 'tobias')
  await page.goto('/trial/adventure/kX3vLw9QaT')
  await page.getByRole('button', { name: 'Settings' }).tap()
  await page.getByRole('tab', { name: 'Gameplay' }).tap()
  await page.getByRole('button', { name: 'Model Settings' }).tap()
  await page.getByRole('button', { name: 'Got it' }).tap()
  const thumb = page.getByRole('slider', { name: 'Response Length' })
  const value = async () => Number(await thumb.getAttribute('aria-valuenow'))
  const place = async () => {
    const { x, y, width, height } = (await thumb.boundingBox())!
    return { x: x + width / 2, y: y + height / 2 }
  }

  // Above the slider. For a moment after a dialog the page takes no touch, and what unfolds there still moves.
  const box = page.getByRole('textbox', { name: 'Response Length' })
  await box.tap({ trial: true })
  const before = { ...(await place()), value: await value() }
  await drag(page, before.x + 60, before.y, -200)
  await expect.poll(async () => (await place()).y).toBeLessThan(before.y - 100)
  expect(await value()).toBe(before.value)

  const { x } = before
  // The page rolls on after a quick finger, and a tap on what still scrolls only stops it.
  await expect(async () => {
    await box.scrollIntoViewIfNeeded()
    await page.touchscreen.tap(x + 60, (await place()).y)
    await expect.poll(async () => (await place()).x, { timeout: 1000 }).toBeCloseTo(x + 60, -1)
  }).toPass()
  await drag(page, x + 60, (await place()).y, 0, 80)
  await expect.poll(async () => (await place()).x).toBeCloseTo(x + 140, -1)
  const slid = await value()
  await page.keyboard.press('ArrowLeft')
  await expect.poll(value).toBe(slid - 1)
})

test('the settings go down by their handle while a text has the focus', async ({ page, signIn }) => {
  await signIn(page, 'tobias')
  await page.goto('/trial/adventure/kX3vLw9QaT')
  const settings = page.getByRole('tabpanel', { name: 'Settings' })
  await page.getByRole('button', { name: 'Settings' }).tap()
  await page.getByRole('button', { name: 'Add Plot Component' }).tap()
  await page.getByRole('button', { name: 'Add Plot Essentials' }).tap()
  await settings.getByRole('textbox').tap()
  await expect(settings.getByRole('textbox')).toBeFocused()
  await drag(page, 195, 70, 400)
  await expect(settings).toBeHidden()
})
