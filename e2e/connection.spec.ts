import { environment } from './environment.mjs'
import { expect, test } from './journey'

const graphql = `${environment.SERVICE_URL}/graphql`

test('home fills by itself once the connection is back', async ({ page, tunnel }) => {
  await page.route(graphql, async (route) => {
    if (route.request().postDataJSON().operationName === 'GetCarousels') await tunnel.enter()
    await route.fallback()
  })
  await page.goto('/')
  const story = page.getByRole('button', { name: /^scenario/ }).first()
  await page.waitForTimeout(5000)
  await expect(story).toBeHidden()

  await page.unroute(graphql)
  tunnel.leave()
  await expect(story).toBeVisible()
})

test('a search that found no connection finds its stories once there is one', async ({ page, context }) => {
  await page.goto('/search')
  const field = page.getByRole('searchbox', { name: 'Search' })
  await field.fill('lighthouse')
  await context.setOffline(true)
  await field.press('Enter')
  await expect(page.getByText(/No connection/)).toBeVisible()
  await context.setOffline(false)
  await expect(page.getByRole('heading', { name: /^scenario .*lighthouse/i }).first()).toBeVisible()
  await expect(page.getByText(/No connection/)).toBeHidden()
})

test('news that come late push nothing away', async ({ page }) => {
  let deliverNews = () => {}
  const isDue = new Promise<void>((resolve) => (deliverNews = resolve))
  await page.route(graphql, async (route) => {
    if (route.request().postDataJSON().operationName === 'GetBanners') await isDue
    await route.continue()
  })
  await page.goto('/')
  const story = page.getByRole('button', { name: /^scenario/ }).first()
  await expect(story).toBeVisible()
  await page.waitForTimeout(3000)
  // In whole pixels: the app's zoom at the start takes long over the last hundredths.
  const top = async () => Math.round((await story.boundingBox())!.y)
  const before = await top()
  deliverNews()
  await expect(page.getByText('A thousand nights at the inn')).toBeVisible()
  expect(await top()).toBe(before)
})

test('a comment whose answer was lost is written once', async ({ page, service, signIn }) => {
  await signIn(page, 'tobias')
  await page.goto('/scenario/Y8VyXNkANJ/the-inn-that-wasnt-there-yesterday')
  await service.dropAfterWork('CommentInputCreateComment')
  await page.getByRole('button', { name: /^Comments/ }).tap()
  const field = page.getByRole('textbox', { name: 'Comment input field' })
  await field.fill('The door was blue.')
  await page.getByRole('button', { name: 'Send' }).tap()
  const sent = () => service.requests('CommentInputCreateComment')
  await expect.poll(sent).toHaveLength(1)
  // It is done once the comment itself has arrived.
  await expect(field).toHaveValue('')
  await expect(page.getByText(/No answer came/)).toBeHidden()
  expect(await sent()).toHaveLength(1)
})

test('the service hears once of each failure that nobody caught', async ({ page, service }) => {
  const reports = async () =>
    (await service.requests('/error')).map(({ input }) => (input as { message: string }).message).sort()
  const failures = ['RangeError', 'TypeError']
  await page.goto('/')
  await page.evaluate(() => {
    setInterval(() => {
      throw new TypeError('No such lantern')
    })
    void Promise.reject(new RangeError('Too many lanterns'))
  })
  await expect.poll(reports).toEqual(failures)
  await page.waitForTimeout(500)
  expect(await reports()).toEqual(failures)
})
