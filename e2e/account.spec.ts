import { environment } from './environment.mjs'
import { expect, test } from './journey'

test('signing in returns to the page that asked, as the person who signed in', async ({ page }) => {
  await page.goto('/signin?redirect=/settings')
  await page.getByRole('textbox', { name: 'Email' }).fill('tobias@quillmere.test')
  await page.getByLabel('Password').fill('storyteller')
  await page.keyboard.press('Enter')
  await page.waitForURL('/settings')
  await page.goto('/')
  await expect(page.getByRole('button', { name: 'User Menu' })).toBeVisible()
  await expect(page.getByText('Recently Played')).toBeVisible()
})

test('a story found by its words can be bookmarked and commented on', async ({ page, signIn }) => {
  await signIn(page, 'tobias')
  await page.goto('/search')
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
  const field = page.getByRole('textbox', { name: 'Comment input field' })
  await field.fill('The beam came round twice.')
  await page.getByRole('button', { name: 'Send' }).tap()
  await expect(field).toHaveValue('')
  await expect(page.getByText('The beam came round twice.')).toBeVisible()
})

test('the link in the mail verifies a new account, which may then vote', async ({ page, context }) => {
  const email = 'robin@quillmere.test'
  await page.goto('/create-account?redirect=/discover')
  await page.getByRole('textbox', { name: 'Email' }).fill(email)
  await page.getByLabel('Password').fill('storyteller')
  await page.getByRole('checkbox', { name: 'Agree Terms of Service' }).tap()
  await page.getByRole('button', { name: 'Create account' }).tap()
  await page
    .getByRole('heading', { name: /^scenario/i })
    .first()
    .tap()
  await page.getByRole('button', { name: /^upvote/ }).tap()
  await page.getByText('Send Email').tap()
  await expect(page.getByText(/^Verification email sent/)).toBeVisible()

  const mail = await context.newPage()
  await mail.goto(`${environment.SERVICE_URL}/mail`)
  await mail.getByRole('link', { name: email }).first().tap()
  await expect(mail.getByText('You Successfully Verified your Email')).toBeVisible()

  await page.bringToFront()
  await page.getByText('Check Verification').tap()
  await page.getByText('Close', { exact: true }).tap()
  await page.getByRole('button', { name: /^upvote/ }).tap()
  await expect(page.getByRole('button', { name: /^remove upvote/ })).toBeVisible()
})

test('a forgotten password gives way to a new one', async ({ page }) => {
  await page.goto('/signin')
  await page.getByRole('link', { name: 'Forgot password' }).tap()
  // The page of the sign-in waits below.
  await page.getByRole('textbox', { name: 'Email' }).last().fill('mira@quillmere.test')
  await page.getByRole('button', { name: 'Submit' }).tap()
  await expect(page.getByText(/^Password reset email was sent/)).toBeVisible()

  await page.goto(`${environment.SERVICE_URL}/mail`)
  await page.getByRole('link', { name: 'mira@quillmere.test' }).first().tap()
  await page.getByLabel('New Password').fill('endings')
  await page.getByLabel('Confirm Password').fill('endings')
  await page.keyboard.press('Enter')
  await expect(page.getByText('You Successfully Reset Your Password')).toBeVisible()

  await page.goto('/signin?redirect=/settings')
  await page.getByRole('textbox', { name: 'Email' }).fill('mira@quillmere.test')
  await page.getByLabel('Password').fill('endings')
  await page.keyboard.press('Enter')
  await expect(page.getByText('MiraOakes')).toBeVisible()
})

test('an address changes once its new inbox has agreed', async ({ page, signIn }) => {
  await signIn(page, 'tobias')
  await page.goto('/settings')
  await page.getByRole('link', { name: /^Change Email/ }).tap()
  await page.getByLabel('New email').fill('tobias@elsewhere.test')
  await page.getByLabel('Current password').fill('storyteller')
  await page.getByRole('button', { name: 'Submit' }).tap()
  await expect(page.getByText('Verification email sent!')).toBeVisible()

  await page.goto(`${environment.SERVICE_URL}/mail`)
  await page.getByRole('link', { name: 'tobias@elsewhere.test' }).tap()
  await page.getByText('Sign In', { exact: true }).tap()
  await page.getByRole('textbox', { name: 'Email' }).fill('tobias@elsewhere.test')
  await page.getByLabel('Password').fill('storyteller')
  await page.keyboard.press('Enter')
  await page.waitForURL('/')
  await page.goto('/settings')
  await expect(page.getByText('tobias@elsewhere.test')).toBeVisible()
})
