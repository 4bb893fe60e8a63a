/*
 * Starts one service inside the test process and sends it story card mutations over GraphQL, as
 * Mira or as Tobias. Tests check the mutation's own answer through `change`, then mostly ask the
 * scenario again through `titles`, so that what was stored is checked apart from what was
 * answered. The reset before each test lets them all use card id 7 afresh.
 */
import { shortIdOf } from '../content/records'
import { authorization, startTestService } from '../testing/testService'

let service: Awaited<ReturnType<typeof startTestService>>
beforeAll(async () => {
  service = await startTestService()
})
beforeEach(() => service.reset())
afterAll(() => service.close())

const mira = authorization('firebase-mira')
const tobias = authorization('firebase-tobias')

const draft = { shortId: shortIdOf('keeper-of-small-hours'), contentType: 'scenario' }
const card = {
  ...{ ...draft, id: '7', type: 'character', title: 'Maud', description: '', keys: '', value: '' },
  useForCharacterCreation: false,
}
const wishes = { instructions: '', storyInformation: '', temperature: 1, includeStorySummary: false }

/**
 * The input type is derived from the mutation's name: `updateStoryCard` asks for
 * `UpdateStoryCardInput!`. The alias `answer` lets the same line read the result of each mutation.
 */
async function change(name: string, input: object, from = mira) {
  const type = `${name[0].toUpperCase()}${name.slice(1)}Input!`
  const fields = 'success storyCard { id type title keys value }'
  const query = `mutation ($input: ${type}) { answer: ${name}(input: $input) { ${fields} } }`
  const { data } = await service.ask(query, from, { input })
  return data.answer
}

async function titles() {
  const query = 'query ($shortId: String) { scenario(shortId: $shortId) { storyCards { title } } }'
  const { data } = await service.ask(query, mira, draft)
  return data.scenario.storyCards.map(({ title }: { title: string }) => title)
}

test('a card comes with its first change, and creating it again answers the one that is there', async () => {
  await change('updateStoryCard', card)
  // The title differs from the stored one on purpose, so that the answer shows which of the two
  // was kept.
  const again = { ...card, ...wishes, title: 'Pell', autoGenerate: false }
  expect(await change('createStoryCard', again)).toMatchObject({
    success: true,
    storyCard: { title: 'Maud' },
  })
  expect(await titles()).toEqual(['Maud'])
})

test('a late change doesn’t bring a deleted card back', async () => {
  await change('updateStoryCard', card)
  await change('deleteStoryCard', { ...draft, id: card.id })
  expect(await change('updateStoryCard', card)).toMatchObject({ success: false })
  expect(await titles()).toEqual([])
})

test('only the author writes cards', async () => {
  expect(await change('updateStoryCard', card, tobias)).toMatchObject({ success: false })
  expect(await titles()).toEqual([])
})

test('the AI writes of the card it is asked for, names a nameless one, and changes nothing by itself', async () => {
  const named = await change('generateStoryCard', { ...card, ...wishes, keys: 'landlady' })
  expect(named.storyCard).toMatchObject({ id: '7', title: 'Maud', keys: 'landlady' })
  // Without a title the given keys don't count either, and both are made up.
  const { storyCard } = await change('generateStoryCard', { ...card, ...wishes, title: '', type: 'location' })
  expect(storyCard.title).not.toBe('')
  // Keys leave out a leading article, so it is taken off the title before comparing.
  expect(storyCard.keys).toContain(storyCard.title.replace('The ', ''))
  // Braces, brackets or bars left in the text would mean that a template was not filled in
  // completely.
  expect(storyCard.value).not.toMatch(/[{}[\]|]/)
  expect(await titles()).toEqual([])
})
