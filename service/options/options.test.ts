import { authorization, startTestService } from '../testing/testService'

let service: Awaited<ReturnType<typeof startTestService>>

beforeAll(async () => {
  service = await startTestService()
})
beforeEach(() => service.reset())
afterAll(() => service.close())

const mira = authorization('firebase-mira')
const tobias = authorization('firebase-tobias')

async function ask(query: string, from = mira) {
  const { data, errors } = await service.ask(query, from)
  expect(errors).toBeUndefined()
  return data
}

interface Option {
  id: string
  shortId: string
  title: string
  parentScenarioId: string | null
}

const OPTION = 'id shortId title parentScenarioId'

async function create() {
  const { createScenario } = await ask(
    `mutation { createScenario(input: { title: "Doors", type: "multipleChoice" }) { scenario { ${OPTION} } } }`,
  )
  return createScenario.scenario as Option
}

const addTo = async ({ shortId }: Option, details = 'count: 2', from = mira) =>
  (
    await ask(
      `mutation { createScenarioOptions(shortId: "${shortId}", ${details}) { success scenarios { ${OPTION} } } }`,
      from,
    )
  ).createScenarioOptions

const look = async (shortId: string, from = mira) =>
  (await ask(`{ scenario(shortId: "${shortId}") { id type options { ${OPTION} } } }`, from)).scenario

const remove = ({ shortId }: Option) => ask(`mutation { deleteScenario(shortId: "${shortId}") { success } }`)

test('a scenario lists its whole tree, numbered in the order in which it grew', async () => {
  const root = await create()
  const { scenarios: doors } = await addTo(root)
  const { scenarios: rooms } = await addTo(doors[0])
  const { scenarios: third } = await addTo(root, 'title: "Trapdoor"')
  expect([doors, rooms, third].flat().map(({ title }) => title)).toEqual([
    'Choice 1',
    'Choice 2',
    'Choice 1',
    'Choice 2',
    'Trapdoor',
  ])
  expect(await addTo(root, 'count: 2', tobias)).toEqual({ success: false, scenarios: null })

  const { options } = await look(root.shortId)
  expect(options).toHaveLength(6)
  expect(options).toEqual(expect.arrayContaining([root, ...doors, ...rooms, ...third]))
  const numbers = [doors, rooms, third].flat().map(({ id }) => Number(id))
  expect(numbers).toEqual([...numbers].sort((a, b) => a - b))
})

test('an option asks as long as it has choices, whatever a late save says', async () => {
  const root = await create()
  const [door] = (await addTo(root)).scenarios
  const rooms = (await addTo(door)).scenarios
  await ask(`mutation { updateScenario(input: { shortId: "${door.shortId}", type: "simple" }) { success } }`)
  expect(await look(door.shortId)).toMatchObject({ type: 'multipleChoice' })
  for (const room of rooms) await remove(room)
  expect(await look(door.shortId)).toMatchObject({ type: 'simple' })
})

test('a tree is published, copied and destroyed as a whole', async () => {
  const root = await create()
  const [door] = (await addTo(root)).scenarios
  const [room] = (await addTo(door)).scenarios
  expect(await look(room.shortId, tobias)).toBeNull()
  await ask(`mutation { scenarioVisibility(shortId: "${root.shortId}", visibility: "unlisted") { success } }`)
  expect(await look(room.shortId, tobias)).toMatchObject({ id: room.id })

  const { duplicateScenario } = await ask(
    `mutation { duplicateScenario(shortId: "${root.shortId}") { scenario { shortId } } }`,
  )
  const copy = await look(duplicateScenario.scenario.shortId)
  expect(copy.options).toHaveLength(5)
  const ids = new Set(copy.options.map(({ id }: Option) => id))
  expect(ids).not.toContain(room.id)
  expect(copy.options.slice(1).every((option: Option) => ids.has(option.parentScenarioId!))).toBe(true)

  await remove(root)
  await ask(`mutation { destroyScenario(shortId: "${root.shortId}") { success } }`)
  expect(await look(room.shortId)).toBeNull()
  expect((await look(duplicateScenario.scenario.shortId)).options).toHaveLength(5)
})

test('an adventure begins where the last choice led, with the plot and cards written there', async () => {
  const root = await create()
  const [door] = (await addTo(root)).scenarios
  const [room] = (await addTo(door)).scenarios
  await ask(`mutation { updateScenario(input: {
    shortId: "${room.shortId}", title: "The Cellar", prompt: "It is wet.", memory: "The wine is a person." }) { success } }`)
  const { startAdventure } = await ask(
    `mutation { startAdventure(input: { shortId: "${room.shortId}" }) {
      adventure { title memory scenario { title } } actions { text } } }`,
  )
  expect(startAdventure).toMatchObject({
    adventure: {
      title: 'Doors: Choice 1: The Cellar',
      memory: 'The wine is a person.',
      scenario: { title: 'Doors' },
    },
    actions: [{ text: 'It is wet.' }],
  })
})
