import { expect, test } from '@playwright/test'

import { serviceUrl } from './environment.mjs'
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

test('the link in the mail verifies a new account, which may then vote', async ({ page, context }) => {
  const email = `new-${Date.now()}@quillmere.test`
  await page.goto('/create-account?redirect=/discover')
  await page.getByRole('textbox', { name: 'Email' }).fill(email)
  await page.getByLabel('Password').fill('storyteller')
  await page.keyboard.press('Enter')
  await page
    .getByRole('heading', { name: /^scenario/i })
    .first()
    .tap()
  await page.getByRole('button', { name: /^upvote/ }).tap()
  await page.getByText('Send Email').tap()
  await expect(page.getByText(/^Verification email sent/)).toBeVisible()

  const mail = await context.newPage()
  await mail.goto(`${serviceUrl}/mail`)
  await mail.getByRole('link', { name: email }).first().tap()
  await mail.waitForURL('/')

  await page.bringToFront()
  await page.getByText('Check Verification').tap()
  await page.getByText('Close', { exact: true }).tap()
  await page.getByRole('button', { name: /^upvote/ }).tap()
  await expect(page.getByRole('button', { name: /^remove upvote/ })).toBeVisible()
})
