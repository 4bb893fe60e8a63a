import { expect, test } from './journey'

test('after a reload, the first step back stays in the running app', async ({ page }) => {
  await page.goto('/')
  await page
    .getByRole('button', { name: /^scenario The Inn That/ })
    .first()
    .tap()
  await expect(page).toHaveURL(/\/scenario\//)
  await page.reload()
  await expect(page.getByRole('button', { name: 'play', exact: true })).toBeVisible()
  await expect(page.getByLabel('Splash Screen', { exact: true })).toBeHidden()

  await page.goBack()
  await expect(page.getByRole('link', { name: 'Start here' })).toBeVisible()
  await expect(page.getByLabel('Splash Screen', { exact: true })).toBeHidden({ timeout: 1 })
})
