import { expect, test } from './journey'

test('each model tells a story the way it was set, also after a reload', async ({ page, signIn }) => {
  const unfold = (name: string) => page.getByRole('button', { name, exact: true }).tap()
  const box = (name: string) => page.getByRole('textbox', { name, exact: true })
  const choose = async (list: string, item: string) => {
    await page.getByRole('combobox', { name: list, exact: true }).first().tap()
    await page.getByRole('radio', { name: item, exact: true }).tap()
  }
  const openSettings = async () => {
    await page.getByRole('button', { name: 'Settings' }).tap()
    await page.getByRole('tab', { name: 'Gameplay' }).tap()
  }

  await signIn(page, 'tobias')
  await page.goto('/trial/adventure/kX3vLw9QaT')
  await openSettings()
  await choose('Select an AI model', 'Second Folio')
  await choose('Select AI version', 'First Folio')
  await unfold('Model Settings')
  await page.getByRole('button', { name: 'Got it' }).tap()
  await box('Temperature').fill('1.2')
  await unfold('Memory System')
  // The context length waits longest.
  const saved = page.waitForResponse(
    (response) => response.request().postDataJSON()?.variables?.settings?.contextTokens === 6000,
  )
  await box('Context Length').fill('6000')
  await box('Context Length').press('Enter')
  await saved

  await page.reload()
  await openSettings()
  await expect(page.getByRole('combobox', { name: 'Select AI version' })).toContainText('First Folio')
  await unfold('Memory System')
  await expect(box('Context Length')).toHaveValue('6000')
  await unfold('Model Settings')
  await expect(box('Temperature')).toHaveValue('1.2')

  await choose('Select an AI model', 'Brother Clement')
  await unfold('Model Settings')
  await expect(box('Temperature')).toHaveValue('0.8')
})

test('a story card that was written from the settings leads back to them', async ({ page, signIn }) => {
  await signIn(page, 'tobias')
  await page.goto('/trial/adventure/kX3vLw9QaT')
  await page.getByRole('button', { name: 'Settings' }).tap()
  await page.getByRole('button', { name: 'Story Cards' }).tap()
  await page.getByRole('button', { name: 'Add a Story Card' }).tap()
  await page.getByRole('textbox', { name: 'Enter a name.' }).fill('The eleventh keeper')
  await page.getByRole('button', { name: 'Finish' }).tap()
  await expect(page.getByRole('tabpanel').getByText('The eleventh keeper')).toBeVisible()
})

test('a deprecated model gives way once when such models are hidden again', async ({
  page,
  signIn,
  service,
}) => {
  const settings = { storyAiVersionName: 'sprocket', showDeprecatedModels: true }
  await service.change('people', 'tobias', { settings })
  await signIn(page, 'tobias')
  await page.goto('/trial/adventure/kX3vLw9QaT')
  await page.getByRole('button', { name: 'Settings' }).tap()
  await page.getByRole('tab', { name: 'Gameplay' }).tap()
  await page.getByRole('button', { name: 'Safety' }).tap()
  await page.getByRole('button', { name: 'Testing & Feedback' }).tap()
  await page.getByRole('switch', { name: 'Show Deprecated Models' }).tap()
  await expect(page.getByLabel('AI Model: Old Barnaby')).toBeVisible()
  const saves = await service.requests('useSettingsSaveSettings')
  expect(saves.map(({ input }) => input)).toEqual([
    { settings: { showDeprecatedModels: false } },
    { settings: { storyAiVersionName: 'barnaby' } },
  ])
})
