// What several of the browser's measurements share.
import { portsOf } from '../../e2e/environment.mjs'

/** From now on the service's answers to `operation` reach the page as `change` leaves them. */
export async function changeAnswers(page, operation, change) {
  await page.route('**/graphql', async (route) => {
    if (route.request().postDataJSON()?.operationName !== operation) return route.fallback()
    // Outside the browser nobody leads the client's usual address to the service that runs here.
    const url = route
      .request()
      .url()
      .replace(':8001', `:${portsOf(0).SERVICE_PORT}`)
    const response = await route.fetch({ url })
    const answer = await response.json()
    change(answer.data)
    await route.fulfill({ response, json: answer })
  })
}

/** What `measure` finds on a processor a quarter as fast. */
export async function slowed(page, measure) {
  const session = await page.context().newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  const found = await measure()
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  return found
}

/** How many frames take over 50 ms while `act` runs, and the longest. */
export async function watchFrames(page, act) {
  await page.evaluate(() => {
    const seen = { longest: 0, slow: 0 }
    window.seen = seen
    let last = performance.now()
    const frame = (now) => {
      if (window.seen !== seen) return
      seen.longest = Math.max(seen.longest, Math.round(now - last))
      if (now - last > 50) seen.slow += 1
      last = now
      requestAnimationFrame(frame)
    }
    requestAnimationFrame(frame)
  })
  await act()
  const { longest, slow } = await page.evaluate(() => window.seen)
  return `${slow} frames over 50 ms, the longest ${longest} ms`
}

export async function type(page, field) {
  await field.tap()
  return watchFrames(page, () =>
    page.keyboard.type('I look for the way home, and then I sit down.', { delay: 60 }),
  )
}

/** Milliseconds from a press on `button` to the first frame that shows what `selector` finds. */
export async function timeToPress(page, button, selector) {
  const drawn = page.evaluate(
    (selector) =>
      new Promise((resolve) => {
        let pressed = 0
        addEventListener('click', () => (pressed = performance.now()), { capture: true, once: true })
        const look = () => {
          if (pressed && document.querySelector(selector)) resolve(performance.now() - pressed)
          else requestAnimationFrame(look)
        }
        look()
      }),
    selector,
  )
  await button.tap()
  return Math.round(await drawn)
}
