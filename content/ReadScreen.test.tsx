import { act, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { AccessibilityInfo } from 'react-native'

import { adventure } from '../discovery/card/fakeStories'
import type { UserSettings } from '../foundation/settings/SettingsProvider'
import { press, renderScreen, wait } from '../foundation/testing/renderScreen'
import { ReadScreen } from './ReadScreen'

// Without a window of some size the list draws nothing.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => ({
  ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
  measureParentSize: () => ({ x: 0, y: 0, width: 400, height: 900 }),
  measureFirstChildLayout: () => ({ x: 0, y: 0, width: 400, height: 900 }),
  measureItemLayout: () => ({ x: 0, y: 0, width: 400, height: 100 }),
}))

const QUERY = 'ReadScreenGetAdventure'

interface Step {
  text: string
  type?: string
  imageUrl?: string
}

const action = ({ text, type = 'do', imageUrl }: Step, index: number) => ({
  id: `${index + 1}`,
  text,
  type,
  imageUrl,
})

const numbered = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ text: `Step ${index + 1}` }))

interface SetUp {
  steps?: Step[]
  address?: string
  settings?: UserSettings
  /** Holds an answer back. */
  hold?: (offset: number) => Promise<void> | undefined
}

async function read({ steps = numbered(250), address = '', settings = {}, hold }: SetUp = {}) {
  const app = await renderScreen(<ReadScreen />, {
    path: `/adventure/short1/the-last-lamp/read${address}`,
    settings,
    answers: {
      [QUERY]: async (variables) => {
        const { offset, pageSize } = variables as { offset: number; pageSize: number }
        await hold?.(offset)
        const read = { actions: steps.map(action).slice(offset, offset + pageSize) }
        return { adventure: { ...adventure({ actionCount: steps.length }), read } }
      },
    },
  })
  return { ...app, offsets: () => app.sent(QUERY).map(({ offset }) => offset) }
}

const isShown = (text: string) => screen.queryByText(text) !== null

test('a long story is read in pages, each asked for once', async () => {
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibility')
  const { offsets, path } = await read()
  expect(isShown('Step 1')).toBe(true)
  await press('Next page')
  await press('Next page')
  expect(isShown('Step 201')).toBe(true)
  expect(path()).toContain('page=3&size=100')
  expect(announce).toHaveBeenLastCalledWith('Page 3 of 3')
  await press('Previous page')
  await press('Previous page')
  expect(isShown('Step 1')).toBe(true)
  expect(offsets()).toEqual([0, 100, 200])
})

test('a link to a later page opens on the first', async () => {
  const { path } = await read({ address: '?page=3&size=50' })
  expect(isShown('Step 1')).toBe(true)
  expect(path()).toContain('page=1&size=50')
})

test('a page stays until the next one has come, and takes no other answer for its own', async () => {
  const release: Record<number, () => void> = {}
  await read({
    hold: (offset) => (offset ? new Promise((resolve) => (release[offset] = resolve)) : undefined),
  })
  await press('Next page')
  expect([isShown('Step 1'), isShown('The Last Lamp')]).toEqual([true, true])
  await act(async () => router.setParams({ page: '3' }))
  await act(async () => release[100]())
  await wait()
  expect([isShown('Step 1'), isShown('Step 101')]).toEqual([true, false])
  await act(async () => release[200]())
  await wait()
  expect(isShown('Step 201')).toBe(true)
  await press('Previous page')
  await act(async () => release[100]())
  await wait()
  expect(isShown('Step 101')).toBe(true)
})

test('another page size starts the story over', async () => {
  const { path, sent } = await read({ steps: numbered(250) })
  await press('Next page')
  await press('Select number of items per page')
  await press('500 ')
  expect(path()).toContain('page=1&size=500')
  expect([isShown('Step 1'), isShown('No more pages')]).toEqual([true, true])
  expect(sent('EventHookSendEventNative')).toMatchObject([
    { input: { eventName: 'page_size_changed', metadata: { newPageSize: '500' } } },
  ])
})

test('inputs stand apart from the story between them', async () => {
  await read({
    steps: [
      { type: 'Do', text: '\n> You light\nthe lamp.' },
      { type: 'story', text: 'It burns.' },
      { type: 'continue', text: ' Somebody knocks.' },
      { type: 'see', text: 'nothing' },
    ],
  })
  expect(isShown('You light the lamp.')).toBe(true)
  expect(screen.getByLabelText('Story section: It burns.  Somebody knocks.')).toBeTruthy()
  expect(isShown('nothing')).toBe(false)
})

test('a story without steps has no pages, and nothing to wait for', async () => {
  await read({ steps: [] })
  expect(isShown('No more pages')).toBe(true)
  expect(screen.queryByLabelText('Quillmere Logo')).toBeNull()
})

test('a page that is lost on its way says so, and can be asked for again', async () => {
  const { answers } = await read({ steps: numbered(250) })
  const story = answers[QUERY]!
  answers[QUERY] = () => {
    throw new TypeError('Failed to fetch')
  }
  await press('Next page')
  expect([isShown("This story couldn't be loaded"), isShown('Step 1')]).toEqual([true, false])
  answers[QUERY] = story
  await press('Try again')
  expect(isShown('Step 101')).toBe(true)
})

test('a story that is gone says so and offers a way back', async () => {
  const { path } = await renderScreen(<ReadScreen />, {
    path: '/adventure/short1/the-last-lamp/read',
    answers: { [QUERY]: () => ({ adventure: null }) },
  })
  expect(isShown("This story isn't here")).toBe(true)
  await press('Go back')
  expect(path()).toBe('/')
})

test('two quick presses are one step to larger text', async () => {
  const { sent } = await read()
  await press('Increase text size')
  await press('Increase text size')
  await wait(260)
  expect(sent('useSettingsSaveSettings')).toEqual([{ settings: { accessibleTextSize: 'large' } }])
})

test('the way back leads to the page of the story, and from there to where one came from', async () => {
  const { path } = await read()
  await press('Go back')
  expect(path()).toBe('/adventure/short1/the-last-lamp')

  await act(async () => router.push('/adventure/short1/the-last-lamp/read'))
  await wait()
  await press('Go back')
  expect(path()).toBe('/adventure/short1/the-last-lamp')
  expect(router.canGoBack()).toBe(false)
})
