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

test('a story that arrives while the app still zooms in keeps to the window', async ({
  page,
  service,
  signIn,
}) => {
  await signIn(page, 'tobias')
  await service.answerLate('ReadScreenGetAdventure', 400, 1)
  await page.goto('/adventure/kX3vLw9QaT/the-lighthouse-that-wasnt-there/read')
  const passage = page.getByText(/^The charts show nineteen fathoms here/).first()
  await expect(passage).toBeVisible()
  const rightEdge = () => passage.boundingBox().then((box) => box && box.x + box.width)
  await expect.poll(rightEdge).toBeLessThanOrEqual(390 - 24)
})
