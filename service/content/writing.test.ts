/*
 * Checks the writing of scenarios and adventures through GraphQL, against one service that is
 * reset before each test. The helpers ask, create and update fail on a GraphQL error, so a refusal
 * must arrive as an answer with success false. The rating test also calls the service directly,
 * since its last request has to end in an error.
 */
import { authorization, startTestService } from '../testing/testService'

let service: Awaited<ReturnType<typeof startTestService>>

beforeAll(async () => {
  service = await startTestService()
})
beforeEach(() => service.reset())
afterAll(() => service.close())

const mira = authorization('firebase-mira')
const tobias = authorization('firebase-tobias')

async function ask(query: string, variables?: object, from = mira) {
  const { data, errors } = await service.ask(query, from, variables)
  expect(errors).toBeUndefined()
  return data
}

const SCENARIO = `success message scenario { shortId type title image prompt memory authorsNote contentRating published details }`

const create = async (input: object) =>
  (
    await ask(`mutation Create($input: ScenarioInput) { createScenario(input: $input) { ${SCENARIO} } }`, {
      input,
    })
  ).createScenario.scenario

const update = async (input: object, from = mira) =>
  (
    await ask(
      `mutation Save($input: ScenarioInput) { updateScenario(input: $input) { ${SCENARIO} } }`,
      { input },
      from,
    )
  ).updateScenario

test('a partial input changes what it names and nothing else', async () => {
  const { shortId, ...first } = await create({ title: 'Fantasy', prompt: 'You are a knight.' })
  expect(first).toMatchObject({ type: 'simple', contentRating: 'Unrated', published: false })

  await update({ shortId, memory: 'The king is a goose.', details: { storySummary: 'So far, so good.' } })
  // null empties the title, while prompt and memory aren't named and stay. The details are merged
  // by key, so the summary from the save before survives the new instructions.
  const { scenario } = await update({ shortId, title: null, details: { instructions: { type: 'none' } } })
  expect(scenario).toMatchObject({
    title: '',
    prompt: 'You are a knight.',
    memory: 'The king is a goose.',
    details: { storySummary: 'So far, so good.', instructions: { type: 'none' }, storyCardInstructions: '' },
  })
})

test('a new scenario has a cover from the start, by its title', async () => {
  // An image of null has to count as no choice, or no cover would be picked. "Zombie" reaches
  // zombies as a part of that name, and an empty title has no word to go by.
  const coverOf = async (title: string) => (await create({ title, image: null })).image
  expect(await coverOf('Mystery')).toContain('/cover-mystery-')
  expect(await coverOf('Zombie')).toContain('/cover-zombies-')
  expect(await coverOf('')).toMatch('/cover-magic-openbook')
})

test('only its author writes a scenario, and only what a scenario can be', async () => {
  const { shortId } = await create({ title: 'Mine' })
  expect(await update({ shortId, title: 'Yours' }, tobias)).toMatchObject({ success: false, scenario: null })
  expect(await update({ shortId, type: 'sonnet' })).toMatchObject({ success: false })
  // Naming only the shortId changes none of the fields compared here, so this reads back what the
  // two refused saves left.
  expect((await update({ shortId })).scenario).toMatchObject({ title: 'Mine', type: 'simple' })
})

test('an adventure and its state are one record', async () => {
  const LIGHTHOUSE = 'kX3vLw9QaT'
  const { updateAdventureState } = await ask(
    `mutation { updateAdventureState(input: { shortId: "${LIGHTHOUSE}", details: { storySummary: "Fog." } }) {
      adventure { id } } }`,
    {},
    tobias,
  )
  const data = await ask(
    `{ adventureState(shortId: "${LIGHTHOUSE}") { __typename id details } adventure(shortId: "${LIGHTHOUSE}") { id } }`,
    {},
    tobias,
  )
  // Both queries must give the same id, and the state the type Adventure, because it is the
  // adventure itself under another name.
  expect(data.adventureState).toEqual({
    __typename: 'Adventure',
    id: data.adventure.id,
    details: expect.objectContaining({ storySummary: 'Fog.', instructions: {} }),
  })
  expect(updateAdventureState.adventure).toEqual({ id: data.adventure.id })
})

test('authors have their own scenarios rated, as often as a day allows', async () => {
  const { shortId } = await create({ title: 'The Haunted Quiz' })
  const rate = (from: string) =>
    service.ask(`mutation { aiModerateScenario(input: { shortId: "${shortId}" }) { success rating } }`, from)
  expect((await rate(tobias)).data.aiModerateScenario.success).toBe(false)

  const usage = async () =>
    (await ask('{ getAiModerationUsageOfUser { remaining limit } }')).getAiModerationUsageOfUser
  const { limit } = await usage()
  expect((await rate(mira)).data.aiModerateScenario).toEqual({ success: true, rating: 'Teen' })
  expect(await usage()).toEqual({ remaining: limit - 1, limit })
  // One rating is used by now, so limit - 1 are left: with a limit of 3 the loop rates twice more,
  // and the fourth request is the first one over it.
  for (let left = limit - 1; left > 0; left--) await rate(mira)
  expect((await rate(mira)).errors?.[0].message).toBe('Daily limit reached')
})
