import type { Page } from '@playwright/test'

/** Signs in as a player of the service's people, and arrives at `path`. */
export async function signIn(page: Page, path: string) {
  await page.goto(`/signin?redirect=${encodeURIComponent(path)}`)
  await page.getByRole('textbox', { name: /e-?mail/i }).fill('tobias@quillmere.test')
  await page
    .getByLabel(/password/i)
    .first()
    .fill('storyteller')
  await page.keyboard.press('Enter')
  await page.waitForURL((url) => url.pathname === path)
}
