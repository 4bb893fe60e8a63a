import { expect, test } from './journey'

test('words typed while the connection is lost are all there once it is back', async ({
  page,
  signIn,
  tunnel,
}) => {
  await signIn(page, 'mira')
  await page.goto('/scenario/template')
  await page.getByRole('button', { name: 'Empty' }).tap()
  const title = page.getByRole('textbox', { name: 'Scenario title' })
  await title.pressSequentially('The Bell ')
  await tunnel.enter()
  await title.pressSequentially('Under the Lake')
  await page.getByRole('textbox', { name: 'Description' }).fill('It rings on Sundays.')
  await expect(page.getByText(/Keep the app open/)).toBeVisible({ timeout: 30_000 })

  await page.getByRole('button', { name: 'Finish' }).tap()
  await expect(page).toHaveURL(/\/scenario\/\w+\/[\w-]+$/)
  tunnel.leave()
  await expect(page.getByText('Everything is saved')).toBeVisible({ timeout: 30_000 })

  await page.reload()
  await expect(page.getByRole('heading', { name: 'The Bell Under the Lake' })).toBeVisible()
  await page.getByRole('button', { name: 'Edit' }).tap()
  await expect(title).toHaveValue('The Bell Under the Lake')
  await expect(page.getByRole('textbox', { name: 'Description' })).toHaveValue('It rings on Sundays.')
})
