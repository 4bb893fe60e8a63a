import { expect, test } from './journey'

test('a keyboard opens a story, its author and its menu, which gives the focus back', async ({
  page,
  signIn,
}) => {
  await signIn(page, 'mira')
  await page.goto('/discover')
  const story = page.getByRole('link', { name: /^scenario/ }).first()
  const author = page.getByRole('link', { name: /^View .* profile$/ }).first()
  const more = page.getByRole('button', { name: 'More options' }).first()

  await story.focus()
  await page.keyboard.press('Tab')
  await expect(author).toBeFocused()
  await page.keyboard.press('Tab')
  await page.keyboard.press('Enter')
  await expect(page.getByRole('button', { name: 'Share' })).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(more).toBeFocused()

  await author.press('Enter')
  await expect(page).toHaveURL(/\/profile/)
  await page.goBack()
  await story.press('Enter')
  await expect(page).toHaveURL(/\/scenario\/[^/]+\/[^/]+$/)
})

test('the tabs of a story come back for the keyboard after the page has scrolled them away', async ({
  page,
}) => {
  await page.goto('/scenario/Y8VyXNkANJ/the-inn-that-wasnt-there-yesterday')
  await page.getByRole('button', { name: 'Show more' }).focus()
  await page.keyboard.press('Enter')
  await page.getByText('Story cards').scrollIntoViewIfNeeded()

  const comments = page.getByRole('button', { name: /^Comments/ })
  await comments.focus()
  await comments.click({ trial: true, timeout: 5000 })
})

test.describe('in a small window', () => {
  for (const viewport of [
    { width: 320, height: 568 },
    { width: 844, height: 390 },
  ]) {
    test(`a menu higher than ${viewport.height} scrolls to its end`, async ({ page }) => {
      await page.setViewportSize(viewport)
      await page.goto('/discover')
      await page.getByRole('button', { name: 'Filters' }).click()
      await page.getByRole('checkbox', { name: '3rd Person' }).press('Space')
      const reset = page.getByRole('button', { name: 'Reset filters' })
      await reset.focus()
      await expect(reset).toBeInViewport({ ratio: 1 })
      await reset.click()
      await expect(reset).toBeHidden()
    })
  }
})

test('nothing that was opened from a page stays above the next one', async ({ page }) => {
  await page.goto('/discover')
  // Until the splash has gone the page shrinks into place, and a card's buttons come under the finger.
  await expect(page.getByLabel('Splash Screen', { exact: true })).toBeHidden()
  await page
    .getByRole('heading', { name: /^scenario/ })
    .first()
    .tap()
  await page.getByRole('button', { name: 'share' }).tap()
  await expect(page.getByRole('alertdialog', { name: 'Share' })).toBeInViewport()
  await page.goBack()
  await expect(page.getByRole('button', { name: 'Filters' })).toBeVisible()
  await expect(page.getByRole('alertdialog')).toHaveCount(0)
})

test('the emblem leads home, also from the page of sign-in', async ({ page }) => {
  for (const path of ['/discover', '/signin']) {
    await page.goto(path)
    await page.getByRole('link', { name: 'Quillmere' }).press('Enter')
    await expect(page).toHaveURL(/\/$/)
  }
})

test('a dialog higher than the window scrolls to its buttons', async ({ page }) => {
  await page.setViewportSize({ width: 844, height: 390 })
  await page.goto('/discover')
  await page.getByRole('button', { name: 'Filters' }).click()
  // As the menu opens it moves the focus there, and a key pressed on the way is lost.
  await expect(page.getByRole('checkbox', { name: 'Everyone' })).toBeFocused()
  await page.getByRole('checkbox', { name: 'Mature' }).press('Space')
  await page.setViewportSize({ width: 844, height: 160 })
  const last = page.getByRole('button', { name: "I'M UNDER 18" })
  await last.focus()
  await expect(last).toBeInViewport({ ratio: 1 })
})
