import { expect, test } from './journey'

test('a long text in a sheet follows a finger back to its first line', async ({ page, context, signIn }) => {
  await signIn(page, 'tobias')
  await page.goto('/discover')
  await page.getByRole('button', { name: 'More options' }).first().tap()
  await page.getByRole('button', { name: 'Report' }).tap()
  await page.getByRole('button', { name: 'NEXT' }).tap()
  const notes = page.getByRole('textbox', { name: 'Provide more details' })
  await notes.fill('A line.\n'.repeat(40))
  await notes.evaluate((field) => field.scrollTo(0, 200))
  // The sheet has risen once a trial press finds the field at rest.
  await notes.tap({ trial: true })

  const { x, y } = (await notes.boundingBox())!
  const finger = await context.newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove', distance: number) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: x + 50, y: y + 10 + distance }] })
  await touch('touchStart', 0)
  for (let distance = 10; distance <= 80; distance += 10) await touch('touchMove', distance)
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })

  await expect.poll(() => notes.evaluate((field) => field.scrollTop)).toBeLessThan(170)
})
