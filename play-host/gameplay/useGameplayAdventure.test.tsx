/*
 * Runs useGameplayAdventure against a faked service and checks paging, live changes, retries and
 * the way out when a story can't be played. load() mounts a probe that keeps the hook's newest
 * result, and adds helpers that read the visible ids and the offsets asked for. The service's
 * story is an array, oldest first, which it serves newest first in pages of 100. Time is faked, so
 * pauses pass only through settle().
 */
import { throwError } from 'rxjs'

import { playedStory, player, renderPlayedStory, settle, step } from './renderPlayedStory'
import { useGameplayAdventure } from './useGameplayAdventure'

const events: { message: string }[] = []
jest.mock('../../foundation/telemetry/sendErrorEvent', () => ({
  sendErrorEvent: (event: { message: string }) => events.push(event),
}))

const QUERY = 'GetGameplayAdventure'
/**
 * Both ends are included: range(31, 130) has 100 numbers.
 */
const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => from + index)
const undone = { undoneAt: '2026-01-02T00:00:00Z' }

beforeEach(() => {
  // Emptied in place, because the mocked sendErrorEvent pushes into this same array.
  events.length = 0
})

async function load(setUp?: Parameters<typeof renderPlayedStory>[1]) {
  const seen = {} as { story: ReturnType<typeof useGameplayAdventure> }
  function Probe() {
    seen.story = useGameplayAdventure({ shortId: 'short1' })
    return null
  }
  const app = await renderPlayedStory(<Probe />, setUp)
  return {
    ...app,
    seen,
    ids: () => seen.story.actions?.map(({ id }) => Number(id)),
    // The first request carries no offset and counts as 0.
    offsets: () => app.sent(QUERY).map(({ offset }) => offset ?? 0),
    loadOlder: () => settle(() => seen.story.paginate()),
  }
}

test('the latest steps come first, older ones on demand, until there are none', async () => {
  const { seen, ids, offsets, loadOlder } = await load({ steps: range(1, 130).map((id) => step(id)) })
  expect(ids()).toEqual(range(31, 130))
  await loadOlder()
  expect(ids()).toEqual(range(1, 130))
  expect(seen.story.noMoreResults).toBe(false)
  // Offset 100 brought only 30 steps, yet a short page isn't taken for the end. It takes the empty
  // page at offset 130 to set noMoreResults, and the call after that sends nothing.
  await loadOlder()
  await loadOlder()
  expect(seen.story.noMoreResults).toBe(true)
  expect(offsets()).toEqual([0, 100, 130])
})

test('a page that overlaps the held steps repeats none', async () => {
  const steps = range(1, 120).map((id) => step(id))
  const { ids, loadOlder } = await load({ steps })
  // Two new steps shift the service's window: offset 100 now gives 22 down to 1, of which 21 and
  // 22 are already held.
  steps.push(step(121), step(122))
  await loadOlder()
  expect(ids()).toEqual(range(1, 120))
})

test('where most was undone, older steps come by themselves', async () => {
  // The first page holds 51 to 150, but only 51 to 55 are visible. Five are too few to fill a
  // screen, so the hook asks for offset 100 unprompted.
  const steps = range(1, 150).map((id) => step(id, id > 55 ? undone : {}))
  const { ids, offsets } = await load({ steps })
  expect(ids()).toEqual(range(1, 55))
  expect(offsets()).toEqual([0, 100])
})

test('a page that fails to come is asked for again after a pause, not at once', async () => {
  // The first page holds 2 to 101, of which four are visible, so the hook asks at once for the
  // page with step 1, and that request fails.
  const steps = range(1, 101).map((id) => step(id, id > 5 ? undone : {}))
  let isDown = true
  const { ids, offsets } = await load({
    answers: {
      [QUERY]: ({ offset }) => {
        if (offset && isDown) throw new Error('down')
        return playedStory(steps)
      },
    },
  })
  expect(ids()).toEqual([2, 3, 4, 5])
  expect(offsets()).toEqual([0, 100])
  isDown = false
  // 9 seconds are within the pause of 10, so no third request yet; 2 more pass its end.
  await settle(() => {}, 9000)
  expect(offsets()).toHaveLength(2)
  await settle(() => {}, 2000)
  expect(ids()).toEqual([1, 2, 3, 4, 5])
})

test('others change the story while it is open', async () => {
  const { seen, ids, answer } = await load({ facts: { allPlayers: [player('2', 'Maud')] } })
  // One push both adds and removes: step 3 is new, and step 2 comes back as undone and leaves the
  // list.
  await answer('Actions', { actions: [step(3), step(2, undone)] })
  expect(ids()).toEqual([1, 3])
  await answer('Players', { players: [player('10', 'Ned'), player('2', 'Maud the Bold')] })
  expect(seen.story.adventure?.allPlayers?.map(({ characterName }) => characterName)).toEqual([
    'Ned',
    'Maud the Bold',
  ])
  // The push has no title, and the check below makes sure that the held one survives.
  await answer('Memory', {
    memory: { __typename: 'Adventure', id: '1', memory: 'A key.', authorsNote: 'Dry.' },
  })
  expect(seen.story.adventure).toMatchObject({
    memory: 'A key.',
    authorsNote: 'Dry.',
    title: 'The Last Lamp',
  })
})

test('subscriptions that fail are opened again, after growing pauses', async () => {
  const refuse = (message: string) => () => throwError(() => new Error(message))
  const { sent } = await load({
    answers: {
      Actions: refuse('Not authorized'),
      Players: refuse('broken'),
      Memory: refuse('Not authorized'),
    },
  })
  expect(sent('Actions')).toHaveLength(1)
  // A refused Actions subscription goes unreported, while the same refusal of Memory is reported.
  // All of them are opened again.
  expect(events.map(({ message }) => message)).toEqual([
    'Error subscribing to players Error: broken',
    'Error subscribing to memory Error: Not authorized',
  ])
  await settle(() => {}, 1000)
  expect(sent('Actions')).toHaveLength(2)
  await settle(() => {}, 1000)
  expect(sent('Memory')).toHaveLength(2)
  await settle(() => {}, 1000)
  expect(sent('Memory')).toHaveLength(3)
})

// The last column is the number of error reports: a message that the hook recognizes gets its own
// text and no report, an unknown one gets the general text and one report.
test.each([
  ['Not authorized: no account', 'Please log in to view this adventure.', 0],
  ['Adventure not found', 'Adventure not found or has been deleted.', 0],
  ['Gateway timeout', 'Connection timeout. Please try again.', 0],
  ['no idea', 'Unable to load adventure. Please try again.', 1],
])('after "%s" the player is at home and knows why', async (message, text, reports) => {
  const { path } = await load({
    answers: {
      [QUERY]: () => {
        throw new Error(message)
      },
    },
  })
  // path() has no host, and URL needs a base to parse it; which one doesn't matter here.
  expect(new URL(path(), 'http://client').searchParams.get('error')).toBe(text)
  expect(path()).toMatch(/^\/\?/)
  expect(events).toHaveLength(reports)
})

test("a stranger's adventure leads to its page", async () => {
  // Overrides the isOwner: true that playedStory gives by default. The title becomes the "my-tale"
  // at the end of the path.
  const { path } = await load({ facts: { isOwner: false, title: 'My Tale!' } })
  const { pathname, searchParams } = new URL(path(), 'http://client')
  expect(pathname).toBe('/adventure/short1/my-tale')
  expect(searchParams.get('error')).toBe('You do not have access to play this adventure.')
})
