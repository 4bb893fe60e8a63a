import { expect, test } from './journey'

test('from a cold start to a played turn, and back to the story on the home tab', async ({ page }) => {
  await page.goto('/')
  await page
    .getByRole('button', { name: /^scenario The Inn That/ })
    .first()
    .tap()
  await expect(page).toHaveURL(/\/scenario\/[^/]+\/the-inn-that-wasnt-there-yesterday$/)

  await page.getByRole('button', { name: 'play', exact: true }).tap()
  const story = page.frameLocator('iframe')
  await expect(story.getByText('The crossroads was empty yesterday.')).toBeVisible({ timeout: 30_000 })
  await expect(page.getByText('Loading the adventure')).toBeHidden()

  await story.getByRole('textbox').last().fill('knock on the blue door')
  await story.getByRole('button', { name: 'Send' }).tap()
  await expect(story.getByText(/knock on the blue door/i).first()).toBeInViewport({ ratio: 1 })

  await story.getByRole('button', { name: 'Leave the game' }).tap()
  await expect(page.getByText('Recently Played')).toBeVisible()
  await expect(page.getByRole('button', { name: /^adventure The Inn That/ }).first()).toBeVisible()
})
