import type { Page } from '@playwright/test'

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
  await expect(page.getByText(/only on this device/)).toBeVisible({ timeout: 30_000 })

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

test('an opening that could not be saved before the app ended is there at the next start, and gets saved', async ({
  page,
  signIn,
  tunnel,
  openWindow,
}) => {
  const words = 'You wake below the lake, and the bell still rings.'
  const opening = async (window: Page) => {
    await window.getByRole('button', { name: 'Plot' }).tap()
    return window.getByRole('textbox', { name: 'Story opening' })
  }
  await signIn(page, 'mira')
  await page.goto('/scenario/template')
  await page.getByRole('button', { name: 'Empty' }).tap()
  const field = await opening(page)
  await field.waitFor()
  await tunnel.enter()
  await field.fill(words)
  await page.reload()

  tunnel.leave()
  await page.reload()
  await expect(await opening(page)).toHaveValue(words)
  const elsewhere = await openWindow('mira')
  await elsewhere.goto(page.url())
  await expect(await opening(elsewhere)).toHaveValue(words)
})

test('a title that waited while the phone slept asks before it takes the place of a newer one', async ({
  page,
  signIn,
  tunnel,
  openWindow,
}) => {
  const title = (window: Page) => window.getByRole('textbox', { name: 'Scenario title' })
  await signIn(page, 'mira')
  await page.goto('/scenario/template')
  await page.getByRole('button', { name: 'Empty' }).tap()
  await title(page).waitFor()
  await tunnel.enter()
  await title(page).fill('The Bell of the Phone')
  await page.evaluate(() => {
    Object.defineProperty(document, 'visibilityState', { value: 'hidden', configurable: true })
    document.dispatchEvent(new Event('visibilitychange'))
  })

  const elsewhere = await openWindow('mira')
  await elsewhere.goto(page.url())
  await title(elsewhere).fill('The Bell of the Tablet')
  await elsewhere.getByRole('button', { name: 'Finish' }).tap()
  await expect(elsewhere.getByRole('heading', { name: 'The Bell of the Tablet' })).toBeVisible()

  tunnel.leave()
  await page.evaluate(() => {
    const { now } = Date
    Date.now = () => now() + 3_600_000
    Object.defineProperty(document, 'visibilityState', { value: 'visible' })
    document.dispatchEvent(new Event('visibilitychange'))
  })
  await page.getByRole('button', { name: 'Keep newer' }).tap()
  await expect(title(page)).toHaveValue('The Bell of the Tablet')
})

test('a story is written from a template, published, found, and played down one of its branches', async ({
  page,
  signIn,
  openWindow,
}) => {
  test.slow()
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().tap()
  const write = (name: string, text: string) => page.getByRole('textbox', { name, exact: true }).fill(text)
  await signIn(page, 'mira')
  await page.goto('/scenario/template')
  await press('Mystery')

  await press('Story Cards')
  await press('Add a Story Card')
  await write('Enter a name.', 'Inspector Heron')
  await write('Value', 'Inspector Heron never blinks first.')
  await press('Finish')
  await press('Add a Story Card')
  await press('Generate New Entry with AI')
  await expect(page.getByRole('textbox', { name: 'Value' })).not.toHaveValue('')
  await press('Finish')
  await press('Add a Story Card')
  await write('Enter a name.', 'Nobody')
  await press('More')
  await press('Delete')
  await press('Confirm')
  await expect(page.getByText('Inspector Heron', { exact: true })).toBeVisible()
  await expect(page.getByText('Nobody', { exact: true })).toHaveCount(0)

  // A tap that had to look for its target may have scrolled, and the tabs away with it. For a moment after a dialog the page
  // doesn't scroll back.
  await page.mouse.move(200, 400)
  await expect(async () => {
    await page.mouse.wheel(0, -500)
    await page.getByRole('button', { name: 'Plot', exact: true }).last().tap({ timeout: 1000 })
  }).toPass()
  await press('Configure scenario type')
  await page.getByRole('menuitem', { name: 'Multiple Choice' }).tap()
  await write('Name of Choice 1', 'Ask the lamplighter')
  await press('Change Ask the lamplighter')
  await page.getByRole('button', { name: /^Configure "/ }).tap()
  await write('Story opening', 'The lamplighter has no lamp.')
  await press('back')

  await press('Details')
  await press('Change cover')
  // Its page rises from below, and on a busy machine away from under the finger.
  const cover = page.getByRole('radio').first()
  await expect(async () => {
    await cover.tap()
    await expect(cover).toBeChecked({ timeout: 1000 })
  }).toPass()
  await press('Select')
  await write('Scenario title', 'A Heron at Midnight')
  await write('Description input', 'Two ways into one crime.')
  // What nobody has rated is in no search.
  await page.getByRole('combobox', { name: 'Content Rating' }).tap()
  await page.getByRole('radio', { name: 'Everyone' }).tap()
  await page.getByRole('combobox', { name: 'Visibility' }).tap()
  await page.getByRole('radio', { name: 'Published' }).tap()
  await press('Publish')
  await press('Finish')
  await expect(page.getByRole('heading', { name: 'A Heron at Midnight' })).toBeVisible()

  const reader = await openWindow('tobias')
  await reader.goto('/search')
  await reader.getByRole('searchbox', { name: 'Search' }).fill('heron midnight')
  await reader.getByRole('searchbox', { name: 'Search' }).press('Enter')
  await reader.getByText('A Heron at Midnight').tap()
  await reader.getByRole('button', { name: 'play', exact: true }).tap()
  const game = reader.frameLocator('iframe')
  const choice = game.getByRole('button', { name: 'Ask the lamplighter' })
  await expect(choice).toBeVisible()
  // What the page shows can't be pressed before the tip above it has gone.
  await expect(reader.getByAltText('Discover Tip')).toHaveCount(0)
  await choice.click()
  await expect(game.getByText('The lamplighter has no lamp.')).toBeVisible()
})
