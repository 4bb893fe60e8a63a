import { act, fireEvent, renderHook, screen } from '@testing-library/react-native'
import { router } from 'expo-router'

import type { CardScenario } from '../discovery/card/CardSearchable'
import { adventure, scenario } from '../discovery/card/fakeStories'
import { useAutosave } from '../foundation/saving/autosave'
import { press, renderScreen, wait } from '../foundation/testing/renderScreen'
import { scriptedService } from '../foundation/testing/scriptedService'
import { scenarioSaver } from '../story-record/savers'
import { comment } from './comments/testComment'
import { ContentViewScreen } from './ContentViewScreen'

// A phone on which each item is 100 high.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => ({
  ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
  measureParentSize: () => ({ x: 0, y: 0, width: 390, height: 800 }),
  measureFirstChildLayout: () => ({ x: 0, y: 0, width: 390, height: 800 }),
  measureItemLayout: () => ({ x: 0, y: 0, width: 390, height: 100 }),
}))

const PAGE = 50

interface SetUp {
  story?: Partial<CardScenario> | null
  comments?: number
  adventures?: number
}

/** The inn's page, with this many comments and adventures below it. */
async function openInn({ story = {}, comments = 0, adventures = 0 }: SetUp = {}) {
  const inn = {
    ...scenario({ title: 'The Inn', ...story }),
    prompt: 'A door.',
    type: 'simple',
    allowComments: true,
    showComments: true,
  }
  const page = <Item,>(count: number, offset: unknown, make: (index: number) => Item) =>
    Array.from({ length: count }, (_, index) => make(index)).slice(
      Number(offset ?? 0),
      Number(offset ?? 0) + PAGE,
    )

  const app = await renderScreen(<ContentViewScreen />, {
    path: '/scenario/short1/the-inn',
    answers: {
      GetScenario: () => ({ scenario: story && inn }),
      GetComments: ({ offset }) => ({
        comments: { ...inn, comments: page(comments, offset, (age) => comment(comments - age)) },
      }),
      GetContentAdventures: ({ input }) => ({
        searchHourCache: page(adventures, (input as { offset?: number }).offset, (index) =>
          adventure({ id: `night-${index}`, shortId: `night-${index}`, title: `Night ${index}` }),
        ),
      }),
    },
  })
  return {
    ...app,
    choose: async (tab: string) => {
      await press(tab)
      await wait(2000)
    },
    scrollTo: async (item: string, offset: number) => {
      fireEvent.scroll(screen.getByText(item), { nativeEvent: { contentOffset: { x: 0, y: offset } } })
      await wait(2000)
    },
  }
}

test('authors see what they wrote while it is still on its way', async () => {
  const save = () => new Promise<never>(() => {})
  const { result } = renderHook(
    () => useAutosave(scenarioSaver('short1'), { save, refusal: null }),
    scriptedService(),
  )
  act(() => result.current.change({ title: 'The Inn at Night' }, { after: 0 }))
  await openInn({ story: { published: false } })
  screen.getAllByText('The Inn at Night')
})

test('an adventure opens from its tab, and the way back leads to the details', async () => {
  const { choose, sent, path } = await openInn({ adventures: 1 })
  expect(sent('GetComments')).toHaveLength(1)
  expect(sent('GetContentAdventures')).toEqual([])
  await choose('Adventures')
  await press('Night 0')
  expect(path()).toBe('/adventure/night-0/night-0')
  act(() => router.back())
  await wait()
  screen.getByText('A door.')
})

test('the next comments are on their way before they run out', async () => {
  const { choose, sent, scrollTo } = await openInn({ comments: 400 })
  const asked = () => sent('GetComments').map(({ offset }) => offset)
  await choose('Comments')
  expect(asked()).toEqual([undefined, 50])
  await scrollTo('Day 400', 2500)
  expect(asked()).toEqual([undefined, 50])
  await scrollTo('Day 370', 4500)
  expect(asked()).toEqual([undefined, 50, 100])
})

test.each([
  ['Comments', 'No comments have been posted yet. Be the first!'],
  [
    'Adventures',
    'No adventures played using this scenario have been published yet. Play now and publish your own!',
  ],
])('%s that nobody has written yet are asked for', async (tab, text) => {
  const { choose } = await openInn()
  await choose(tab)
  screen.getByText(text)
})

test('a removed story is seen until its page has left', async () => {
  const { client } = await openInn()
  act(() => void client.cache.evict({ id: 'Scenario:1' }))
  await wait()
  screen.getByText('A door.')
})

test('a page that turns to another story shows nothing of the last one', async () => {
  await openInn()
  act(() => router.setParams({ shortId: 'short2' }))
  expect(screen.queryByText('A door.')).toBeNull()
})

test('a draft has no tabs but a way back', async () => {
  await openInn({ story: { published: false } })
  screen.getByText('A door.')
  expect(screen.queryByText('Details')).toBeNull()
  screen.getByLabelText('back')
})

test('a story that is gone, and one that is lost on its way, say so and can be asked for again', async () => {
  const { answers, path } = await openInn({ story: null })
  screen.getByText("This story isn't here")
  answers.GetScenario = () => {
    throw new TypeError('Failed to fetch')
  }
  await press('Try again')
  screen.getByText("This story couldn't be loaded")
  await press('Go back')
  expect(path()).toBe('/')
})
