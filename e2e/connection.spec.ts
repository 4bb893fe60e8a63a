import { expect, test } from '@playwright/test'

import { serviceUrl } from './environment.mjs'

const graphql = `${serviceUrl}/graphql`

test('home fills by itself once the connection is back', async ({ page }) => {
  let isInTunnel = false
  const sockets: (() => Promise<void>)[] = []
  await page.routeWebSocket(graphql.replace('http', 'ws'), (socket) => {
    const leave = () => socket.close({ code: 1012 })
    if (isInTunnel) return void leave()
    socket.connectToServer()
    sockets.push(leave)
  })
  await page.route(graphql, async (route) => {
    const { operationName } = route.request().postDataJSON()
    if (operationName === 'GetCarousels') {
      isInTunnel = true
      await Promise.all(sockets.splice(0).map((leave) => leave()))
    }
    await (isInTunnel ? route.abort() : route.continue())
  })
  await page.goto('/')
  const story = page.getByRole('button', { name: /^scenario/ }).first()
  await page.waitForTimeout(5000)
  await expect(story).toBeHidden()

  await page.unroute(graphql)
  isInTunnel = false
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
  const before = await story.boundingBox()
  deliverNews()
  await expect(page.getByText('A thousand nights at the inn')).toBeVisible()
  expect(await story.boundingBox()).toEqual(before)
})
