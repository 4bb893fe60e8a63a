// A scenario with 300 story cards and 100 options: how its editor bears it, and how the covers scroll.
import { changeAnswers, slowed, timeToPress, type, watchFrames } from './measures.mjs'

const press = (page, name) => page.getByRole('button', { name, exact: true }).last().tap()
const field = (page, name) => page.getByRole('textbox', { name, exact: true })

async function signIn(page, clientUrl) {
  await page.goto(`${clientUrl}/signin`)
  await page.getByRole('textbox').nth(0).fill('mira@quillmere.test')
  await page.getByRole('textbox').nth(1).fill('storyteller')
  await page.getByRole('textbox').nth(1).press('Enter')
  await page.waitForURL((url) => url.pathname !== '/signin')
}

/** From now on every scenario has grown. */
const growScenarios = (page) =>
  changeAnswers(page, 'GetScenario', ({ scenario }) => {
    const card = { ...scenario.storyCards[0], value: 'Known at every table of the town. '.repeat(20) }
    scenario.storyCards = Array.from({ length: 300 }, (_, n) => ({
      ...card,
      id: `grown-${n}`,
      title: `Person ${n}`,
    }))
    const option = { __typename: 'Scenario', userId: scenario.options[0].userId, deletedAt: null }
    scenario.options = scenario.options.concat(
      Array.from({ length: 100 }, (_, n) => ({
        ...option,
        id: `${9_000_000 + n}`,
        shortId: `grown${n}`,
        title: `Choice ${n}`,
        prompt: 'The road goes on. '.repeat(40),
        parentScenarioId: n < 4 ? scenario.id : `${9_000_000 + Math.floor(n / 4)}`,
      })),
    )
  })

async function writeScenario(page, clientUrl) {
  await page.goto(`${clientUrl}/scenario/template`)
  await press(page, 'Mystery')
  await press(page, 'Story Cards')
  await press(page, 'Add a Story Card')
  await field(page, 'Enter a name.').fill('Inspector Heron')
  await press(page, 'Finish')
  await page.waitForTimeout(1500)
  await press(page, 'Finish')
  await page.getByRole('button', { name: 'Edit' }).waitFor()
  await growScenarios(page)
  await page.reload()
  await page.getByRole('button', { name: 'Edit' }).waitFor()
  // The rest of the client arrives.
  await page.waitForTimeout(4000)
}

const title = '[aria-label="Scenario title"]'

async function timeToEditor(page) {
  const times = []
  for (let run = 0; run < 5; run++) {
    times.push(await timeToPress(page, page.getByRole('button', { name: 'Edit' }), title))
    await page.waitForTimeout(1000)
    await press(page, 'Finish')
    await page.waitForTimeout(1500)
  }
  return times
}

export async function writing(page, clientUrl) {
  page.setDefaultTimeout(20_000)
  await signIn(page, clientUrl)
  await writeScenario(page, clientUrl)
  const [first, ...later] = await timeToEditor(page)
  const lines = {
    'from a press on Edit to the editor, out of the cache': `${first} ms, later ${later.join(', ')} ms`,
  }
  await press(page, 'Edit')
  await page.waitForTimeout(1500)
  await page.mouse.move(200, 500)
  for (const [tab, name] of [
    ['Plot', 'Story opening'],
    ['Details', 'Description input'],
  ]) {
    await press(page, tab)
    await page.waitForTimeout(1000)
    await field(page, name).fill('The rain had been falling since noon. '.repeat(100))
    await page.waitForTimeout(2500)
    lines[`typing into "${name}", slowed 4 times`] = await slowed(page, () => type(page, field(page, name)))
    await page.waitForTimeout(2500)
    await page.mouse.wheel(0, -100_000)
    await page.waitForTimeout(500)
  }
  await press(page, 'Change cover')
  await page.getByRole('radio').first().waitFor()
  const scroll = async () => {
    for (let step = 0; step < 120; step++) {
      await page.mouse.wheel(0, 300)
      await page.waitForTimeout(25)
    }
  }
  await scroll()
  await page.mouse.wheel(0, -100_000)
  await page.waitForTimeout(800)
  lines['the covers scroll, slowed 4 times'] = await slowed(page, () => watchFrames(page, scroll))
  return lines
}
