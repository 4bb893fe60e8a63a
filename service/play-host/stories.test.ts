/*
 * Exercises stories both through the play functions called directly and through a live
 * subscription on a test service. One service serves the whole file and is reset before each test.
 * The live tests open a subscription first, then call `addActions` or `changeActions`, and read
 * what `publish` sends out.
 */
import { adventures, scenarios } from '../content/stories'
import { people } from '../foundation/people'
import { authorization, startTestService } from '../testing/testService'
import { startAdventure } from './play'
import { actionsOf, addActions, changeActions, storyOf } from './storylines'

let service: Awaited<ReturnType<typeof startTestService>>

beforeAll(async () => {
  service = await startTestService()
})
beforeEach(() => service.reset())
afterAll(() => service.close())

const LIVE = 'subscription Live($shortId: String) { actions(shortId: $shortId) { text undoneAt } }'
const listen = (shortId: string, uid: string) =>
  service.follow<{ actions: { text: string; undoneAt: string | null }[] }>(LIVE, authorization(uid), {
    shortId,
  })

test('every story that was played before is whole', () => {
  for (const adventure of adventures.all().filter(({ id }) => !id.startsWith('night-'))) {
    const actions = actionsOf(adventure)
    expect([adventure.id, actions.length]).toEqual([adventure.id, adventure.actionCount])
    // Ids are compared as numbers, since as text "10" would sort before "9". The sorted copy
    // without duplicates differs from the list if an id repeats or stands out of order.
    const ids = actions.map(({ id }) => Number(id))
    expect(ids).toEqual([...new Set(ids)].sort((one, other) => one - other))
    expect(actions.filter(({ text }) => /[[\]{}]|undefined/.test(text))).toEqual([])
  }
  expect(adventures.all().filter(({ actionCount }) => actionCount >= 200).length).toBeGreaterThanOrEqual(15)
})

test('a new adventure opens with the prompt, and is what its player continues', () => {
  const scenario = scenarios.get('aisle-nine')!
  // Read before the start, because `startAdventure` raises the counter on this same record.
  const plays = scenario.adventuresPlayed
  const mira = people.get('mira')!
  const adventure = startAdventure(scenario, mira)

  expect(storyOf(adventure).map(({ text }) => text)).toEqual([scenario.prompt])
  expect(adventure).toMatchObject({ userId: 'mira', published: false, actionCount: 1 })
  expect([mira.continueAdventureId, scenario.adventuresPlayed]).toEqual([adventure.id, plays + 1])
})

test('new and undone steps reach the players at once', async () => {
  const campfire = adventures.get('campfire')!
  const before = campfire.actionCount
  const messages = listen(campfire.shortId, 'firebase-ines')
  const first = messages.next()
  // The first message is asked for but not awaited yet, as nothing arrives until a step is added.
  // Adding it before the service has noted the subscription could lose the message.
  while ((await service.requests('Live')).length < 1);

  const [step] = addActions(campfire, [{ type: 'do', text: '> You knock.' }])
  expect((await first).value.data.actions).toEqual([{ text: '> You knock.', undoneAt: null }])
  expect(campfire.actionCount).toBe(before + 1)

  const second = messages.next()
  // Undoing keeps the action and sets a time on it. `actionCount` counts visible steps, so it
  // falls back to its earlier value.
  changeActions(campfire, [step.id], { undoneAt: new Date().toISOString() })
  expect((await second).value.data.actions[0].undoneAt).not.toBeNull()
  expect(campfire.actionCount).toBe(before)
  await messages.return!()
})

test('strangers hear nothing of a game', async () => {
  // The refusal arrives as a first message with errors, not as a rejected promise.
  const { value } = await listen('dJ5sYb8WfU', 'firebase-mira').next()
  expect(value.errors).toMatchObject([{ message: 'Not authorized' }])
})
