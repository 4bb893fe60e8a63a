import { expect, test } from '@playwright/test'

import { signIn } from './signIn'

test('signing in returns to the page that asked, as the person who signed in', async ({ page }) => {
  await signIn(page, '/settings')
  await page.goto('/')
  await expect(page.getByRole('button', { name: 'User Menu' })).toBeVisible()
  await expect(page.getByText('Recently Played')).toBeVisible()
})

test('a story found by its words can be bookmarked and commented on', async ({ page }) => {
  await signIn(page, '/search')
  await page.getByRole('searchbox', { name: 'Search' }).fill('lighthouse')
  await page.keyboard.press('Enter')
  await page
    .getByRole('heading', { name: /^scenario .*lighthouse/i })
    .first()
    .tap()

  await page.getByRole('button', { name: /^bookmark \d+/ }).tap()
  await expect(page.getByRole('button', { name: /^remove bookmark \d+/ })).toBeVisible()

  // The tabs hide from somebody who has scrolled down.
  await page.mouse.move(195, 600)
  await page.mouse.wheel(0, -1000)
  await page.getByRole('button', { name: /^Comments/ }).tap()
  const remark = `The beam came round twice (${Date.now()})`
  await page
    .getByPlaceholder(/comment/i)
    .first()
    .fill(remark)
  await page
    .getByRole('button', { name: /post|send|submit|add comment/i })
    .last()
    .tap()
  await expect(page.getByText(remark).first()).toBeVisible()
})
