/*
 * Plays whole turns through the service's GraphQL interface and checks the story that can be read
 * afterwards. One service is started for all tests and reset before each, so a test relies on
 * nothing but the adventure it begins itself. Changes go through `play`, which fails the test on
 * any GraphQL error, while `read` fetches the texts anew instead of relying on a mutation's
 * answer.
 */
import { authorization, startTestService } from '../testing/testService'

let service: Awaited<ReturnType<typeof startTestService>>

beforeAll(async () => {
  service = await startTestService()
})
beforeEach(() => service.reset())
afterAll(() => service.close())

const mira = authorization('firebase-mira')
const INN = 'Y8VyXNkANJ'

const PLAYED = '{ success message adventure { shortId title } actions { id text undoneAt deletedAt } }'

async function play(mutation: string, from = mira) {
  // The alias `played` lets one helper read the result of whichever mutation it is given.
  const { data, errors } = await service.ask(`mutation { played: ${mutation} ${PLAYED} }`, from)
  expect(errors).toBeUndefined()
  return data.played
}

const begin = async () => (await play(`startAdventure(input: { shortId: "${INN}" })`)).adventure.shortId
/**
 * The text is pasted into a quoted GraphQL string, so it must not hold double quotes or
 * backslashes.
 */
const turn = (shortId: string, text: string, type = 'do') =>
  play(`takeTurn(input: { shortId: "${shortId}", type: "${type}", text: "${text}" })`)

/** The story as anybody who opens it now would read it. */
async function read(shortId: string): Promise<string[]> {
  const { data } = await service.ask(
    `{ adventure(shortId: "${shortId}") { read { actions { text } } } }`,
    mira,
  )
  return data.adventure.read.actions.map(({ text }: { text: string }) => text)
}

test('a turn is kept by the service, with what came of it', async () => {
  const shortId = await begin()
  const { actions } = await turn(shortId, 'Open the green door')
  const story = await read(shortId)

  // The opening, the player's input and the continuation. The mutation returns just the last two,
  // hence the slice below.
  expect(story).toHaveLength(3)
  expect(story.slice(1)).toEqual(actions.map(({ text }: { text: string }) => text))
  expect(story[1]).toBe('> You open the green door.')
})

test('a question is said, whatever the player chose', async () => {
  const shortId = await begin()
  await turn(shortId, 'Who are you?')
  expect((await read(shortId))[1]).toBe('> You say "Who are you?"')
})

test('undone turns return one by one, until the story goes on without them', async () => {
  const shortId = await begin()
  await turn(shortId, 'eat the stew')
  await turn(shortId, 'go to bed')
  // Five texts: the opening and two for each turn. Each undo takes two off the end.
  const whole = await read(shortId)

  await play(`undoTurn(shortId: "${shortId}")`)
  await play(`undoTurn(shortId: "${shortId}")`)
  expect(await read(shortId)).toEqual(whole.slice(0, 1))
  // The opening belongs to no turn, so a third undo finds nothing to take back.
  expect((await play(`undoTurn(shortId: "${shortId}")`)).success).toBe(false)

  await play(`redoTurn(shortId: "${shortId}")`)
  // The turn undone last is the later one in the story, yet the earlier one, about the stew, has
  // to return first.
  expect(await read(shortId)).toEqual(whole.slice(0, 3))
  await play(`redoTurn(shortId: "${shortId}")`)
  expect(await read(shortId)).toEqual(whole)

  await play(`undoTurn(shortId: "${shortId}")`)
  await turn(shortId, 'dance')
  // Dancing dropped the undone turn for good. What remains is the opening, the stew and the dance,
  // with two texts for each turn.
  expect((await play(`redoTurn(shortId: "${shortId}")`)).success).toBe(false)
  expect(await read(shortId)).toHaveLength(5)
})

test('a retry tells what came of the same words in another way', async () => {
  const shortId = await begin()
  await turn(shortId, 'open the green door')
  const [opening, input, first] = await read(shortId)
  await play(`retryTurn(shortId: "${shortId}")`)
  const again = await read(shortId)

  expect(again.slice(0, 2)).toEqual([opening, input])
  expect(again).toHaveLength(3)
  expect(again[2]).not.toBe(first)
})

test('a rewound story ends where the cursor stood', async () => {
  const shortId = await begin()
  const { actions } = await turn(shortId, 'open the green door')
  await turn(shortId, 'go in')
  // `actions[1]` is the continuation of the first turn; the whole second turn comes after it and
  // has to disappear.
  const edit = `{ shortId: "${shortId}", actionId: "${actions[1].id}", text: "It opens." }`
  await play(`rewindStory(input: ${edit})`)
  expect((await read(shortId)).slice(1)).toEqual(['> You open the green door.', 'It opens.'])
})

test('nobody plays in the adventures of strangers', async () => {
  const shortId = await begin()
  const stranger = authorization('firebase-tobias')
  // The refusal comes as an ordinary answer, not as a GraphQL error, or `play` would fail here.
  expect(await play(`takeTurn(input: { shortId: "${shortId}", type: "continue" })`, stranger)).toMatchObject({
    success: false,
    actions: null,
  })
  expect(await read(shortId)).toHaveLength(1)
})

test('a game that somebody joins is the latest they played, and the latest edited', async () => {
  await begin()
  await service.ask('mutation { joinMultiplayerAdventure(shortCode: "PICNIC42") { success } }', mira)
  const { data } = await service.ask('{ recentlyPlayed { title editedAt } }', mira)
  const [latest, ...others] = data.recentlyPlayed
  expect(latest.title).toBe('A Very Long Picnic')
  for (const { editedAt } of others) expect(latest.editedAt >= editedAt).toBe(true)
})
