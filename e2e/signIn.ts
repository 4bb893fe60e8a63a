import type { Page } from '@playwright/test'

type Person = 'mira' | 'tobias' | 'ines' | 'pip'

/** Signs in as one of the service's people, and arrives at `path`. */
export async function signIn(page: Page, path: string, person: Person = 'tobias') {
  await page.goto(`/signin?redirect=${encodeURIComponent(path)}`)
  await page.getByRole('textbox', { name: 'Email' }).fill(`${person}@quillmere.test`)
  await page.getByLabel('Password').fill('storyteller')
  await page.keyboard.press('Enter')
  await page.waitForURL((url) => url.pathname === path)
}
