import type { Page } from '@playwright/test'

import { expect, test } from './journey'

/** A finger goes down on a place of the window, moves up or down from there, and lifts. */
async function drag(page: Page, x: number, y: number, distance: number) {
  const finger = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove', moved: number) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x, y: y + moved }] })
  await touch('touchStart', 0)
  for (let part = 1; part <= 8; part++) await touch('touchMove', (distance * part) / 8)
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

  await gameplay.tap()
  await expect(page.getByRole('button', { name: 'Story Generator' })).toBeVisible()
  await drag(page, 30, 300, 300)
  await expect(gameplay).toBeHidden()
})
