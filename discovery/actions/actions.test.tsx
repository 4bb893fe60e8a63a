import { gql } from '@apollo/client'
import { GraphQLError } from 'graphql'
import { act, renderHook, waitFor } from '@testing-library/react-native'

import { newUser } from '../../foundation/graphql/fakeNetwork'
import type { ContentResponseInput } from '../../foundation/graphql/operations'
import { scriptedService } from '../../foundation/testing/scriptedService'
import { globalModalsState } from '../../foundation/modals/modalState'
import { saveNow } from '../../foundation/saving/autosave'
import type { SaveOutcome } from '../../foundation/saving/Saver'
import { UserContext } from '../../foundation/user/useUser'
import { useToastStore } from '../../kit/toasts/toastStore'
import { CardFragments, type CardContent } from '../card/CardSearchable'
import { adventure, scenario } from '../card/fakeStories'
import { searchCaches } from '../search/searchCaches'
import { ownProfileInput } from '../search/searchInput'
import { useDuplicateAdventure, useDuplicateScenario } from './duplicate'
import { GET_RECENTLY_PLAYED, latestOwnStories, RECENTLY_PLAYED } from './recentlyPlayed'
import { useDeleteContent, useDestroyContent, useRestoreContent } from './trash'
import { useBookmark } from './useBookmark'
import { useContentPreference } from './useContentPreference'
import { useLeaveAdventure } from './useLeaveAdventure'
import { useVisibility } from './useVisibility'

const mockPerson = { isAnonymous: false, emailVerified: true }
jest.mock('../../foundation/identity/AuthContext', () => ({
  useAuthContext: () => ({ firebaseUser: mockPerson }),
}))
const mockRouter = { push: jest.fn(), back: jest.fn(), replace: jest.fn(), canGoBack: jest.fn() }
jest.mock('expo-router', () => ({
  useRouter: () => mockRouter,
  useSegments: () => ['adventure', 'short1'],
  useGlobalSearchParams: () => ({}),
  useNavigation: () => ({ isFocused: () => true }),
  useNavigationContainerRef: () => ({ getCurrentRoute: () => undefined }),
}))

/** Recently Played holds one story; the service answers when it is told to. */
function openList(story: CardContent) {
  const script = scriptedService()
  const list = { query: GET_RECENTLY_PLAYED, variables: RECENTLY_PLAYED }
  script.client.writeQuery({ ...list, data: { recentlyPlayed: [story] } })
  script.client.watchQuery(list).subscribe({})

  return {
    ...script,
    /** Calls what the hook gives, and accepts the dialog that may ask first. */
    async run<Given>(useAction: () => Given, call: (given: Given) => unknown) {
      const { result } = renderHook(useAction, {
        wrapper: ({ children }) => (
          <UserContext value={{ user: { ...newUser({ sub: 'pip' }), username: 'pip' } } as never}>
            {script.wrapper({ children })}
          </UserContext>
        ),
      })
      await act(async () => void call(result.current))
      await act(async () => void globalModalsState.getState().dialogState?.onAccept?.())
    },
    shown: () => script.client.readQuery(list, true)?.recentlyPlayed?.[0],
  }
}

/** The service's answer to a change; where it holds the changed record, it names it by what it is. */
function outcome(field: string, success: boolean, record: object | null) {
  const [name] = /adventure|scenario|(?<=save)content/.exec(field.toLowerCase()) ?? []
  const changed = name && { [name]: record }
  return { [field]: { success, message: success ? '' : 'Not now', ...changed } }
}

const toast = () => useToastStore.getState().current

beforeEach(() => {
  jest.clearAllMocks()
  jest.spyOn(console, 'debug').mockReturnValue()
  Object.assign(mockPerson, { isAnonymous: false, emailVerified: true })
  mockRouter.canGoBack.mockReturnValue(true)
  globalModalsState.setState(globalModalsState.getInitialState())
})

interface Case {
  story: CardContent
  change: (list: ReturnType<typeof openList>, story: CardContent) => Promise<void>
  operation: string
  field: string
  /** What the story looks like before the service answers; nothing when it has left the list. */
  atOnce?: Partial<CardContent>
  /** What the service says of a story that its lists hide by then. */
  hidden?: Partial<CardContent>
  refusal: string
  failure: string
  event?: string
}

const cases: Record<string, Case> = {
  'a bookmark': {
    story: scenario({ saveCount: 0 }),
    change: (list, story) =>
      list.run(
        () => useBookmark(story),
        ({ bookmarkContent }) => bookmarkContent(),
      ),
    operation: 'UseBookmark',
    field: 'saveContent',
    atOnce: { isSaved: true, saveCount: 1 },
    refusal: 'Failed to bookmark content',
    failure: 'Error bookmarking content: Out of ink',
    event: 'content_bookmarked',
  },
  'a bookmark taken back': {
    story: adventure({ isSaved: true, saveCount: 5 }),
    change: (list, story) =>
      list.run(
        () => useBookmark(story),
        ({ bookmarkContent }) => bookmarkContent(),
      ),
    operation: 'UseBookmark',
    field: 'saveContent',
    atOnce: { isSaved: false, saveCount: 4 },
    refusal: 'Failed to bookmark content',
    failure: 'Error bookmarking content: Out of ink',
    event: 'content_bookmarked',
  },
  'Show Less Like This': {
    story: scenario(),
    change: (list, story) =>
      list.run(
        () => useContentPreference(story),
        (preference) => preference.toggleDislikePreference(),
      ),
    operation: 'SetContentPreference',
    field: 'setContentPreference',
    atOnce: { isDisliked: true },
    refusal: 'Failed to hide content: Not now',
    failure: 'Error hiding content: Out of ink',
  },
  'the way out of hiding': {
    story: scenario({ isDisliked: true }),
    change: (list, story) =>
      list.run(
        () => useContentPreference(story),
        (preference) => preference.toggleDislikePreference(),
      ),
    operation: 'RemoveContentPreference',
    field: 'removeContentPreference',
    atOnce: { isDisliked: false },
    refusal: 'Failed to show content: Not now',
    failure: 'Error showing content: Out of ink',
  },
  'a new visibility': {
    story: adventure(),
    change: (list, story) =>
      list.run(
        () => useVisibility({ content: story }),
        ({ changeVisibility }) => changeVisibility('unlisted'),
      ),
    operation: 'VisibilitySwitchAdventureVisibility',
    field: 'adventureVisibility',
    atOnce: { published: false, unlisted: true },
    refusal: 'Not now',
    failure: 'Out of ink',
  },
  'the way into the trash': {
    story: scenario(),
    change: (list, story) => list.run(useDeleteContent, (remove) => remove({ content: story })),
    operation: 'UseDeleteScenario',
    field: 'deleteScenario',
    hidden: { deletedAt: '2026-02-01T00:00:00Z' },
    refusal: 'Failed to delete scenario. Not now',
    failure: 'Failed to delete scenario. Out of ink',
    event: 'scenario_deleted',
  },
  'the end of a story': {
    story: adventure({ deletedAt: '2026-02-01T00:00:00Z' }),
    change: (list, story) => list.run(useDestroyContent, (destroy) => destroy({ content: story })),
    operation: 'UseDestroyAdventure',
    field: 'destroyAdventure',
    refusal: 'Failed to delete adventure: Not now',
    failure: 'Error deleting adventure: Out of ink',
  },
  'the way out of the trash': {
    story: scenario({ deletedAt: '2026-02-01T00:00:00Z' }),
    change: (list, story) => list.run(useRestoreContent, (restore) => restore({ content: story })),
    operation: 'UseRestoreScenario',
    field: 'restoreScenario',
    atOnce: { deletedAt: null },
    refusal: 'Not now',
    failure: 'Out of ink',
    event: 'scenario_restored',
  },
}

describe.each(Object.entries(cases))('%s', (_, { story, change, operation, field, ...expected }) => {
  async function changeStory() {
    const list = openList(story)
    await change(list, story)
    if (expected.atOnce) expect(list.shown()).toEqual({ ...story, ...expected.atOnce })
    else expect(list.shown()).toBeUndefined()
    return list
  }

  test.each([
    ['refused', outcome(field, false, null), expected.refusal, 'warning'],
    ['failed', new GraphQLError('Out of ink'), expected.failure, 'error'],
    ['lost', new Error('No connection'), expect.stringMatching(/^No answer/), 'error'],
  ])('shows at once, and goes back when it is %s', async (_, answer, title, type) => {
    const list = await changeStory()
    await list.answer(operation, answer)
    expect(list.shown()).toEqual(story)
    expect(toast()).toMatchObject({ title, customData: { type } })
    expect(list.events()).not.toContain(expected.event)
  })

  test('stays once the service agrees, and nothing is asked for again', async () => {
    const list = await changeStory()
    const record = { ...story, ...expected.atOnce }
    await list.answer(operation, outcome(field, true, record))
    if (expected.atOnce) expect(list.shown()).toEqual(record)
    else expect(list.shown()).toBeUndefined()
    if (expected.event) expect(list.events()).toContain(expected.event)
    expect(list.sent('GetRecentlyPlayed')).toEqual([])
  })

  test.each([
    ['agreed', true],
    ['refused', false],
  ])('a list that was asked for before shows what the service has %s to', async (_, isDone) => {
    const list = openList(story)
    const [{ query, key }] = searchCaches
    const search = { query, variables: { input: {} } }
    void list.client.query(search)
    await change(list, story)
    const made = expected.atOnce ?? expected.hidden
    const record = { ...story, ...made }
    await list.answer(operation, outcome(field, isDone, isDone ? record : null))
    await list.answer('GetSearchDataNoCache', { [key]: [story] })
    const [shown] = isDone ? [made && record] : [story]
    expect(list.client.readQuery(search)).toEqual({ [key]: shown ? [shown] : [] })
    expect(list.shown()).toEqual(shown)
  })
})

test('the page of a story in the trash does not ask for it again', async () => {
  const story = scenario()
  const list = openList(story)
  const page = {
    query: gql`
      query StoryPage($shortId: String) {
        scenario(shortId: $shortId) {
          ...CardSearchable
        }
      }
      ${CardFragments.searchable}
    `,
    variables: { shortId: story.shortId },
  }
  list.client.writeQuery({ ...page, data: { scenario: story } })
  const seen: unknown[] = []
  list.client
    .watchQuery<{ scenario: CardContent | null }>(page)
    .subscribe(({ data }) => seen.push(data?.scenario))

  await list.run(useDeleteContent, (remove) => remove({ content: story, onDelete: mockRouter.back }))
  expect(mockRouter.back).toHaveBeenCalledTimes(1)
  await list.answer('UseDeleteScenario', outcome('deleteScenario', true, story))
  expect(seen).toEqual([story, null])
  expect(list.sent('StoryPage')).toEqual([])
})

test.each<[string, CardContent, (story: CardContent) => () => unknown, string, string[]]>([
  [
    'bookmarks',
    scenario(),
    (story) => useBookmark(story).bookmarkContent,
    'saveContent',
    ['stories', 'trash'],
  ],
  [
    'trash',
    scenario(),
    (story) => {
      const remove = useDeleteContent()
      return () => remove({ content: story })
    },
    'deleteScenario',
    ['stories', 'bookmarks'],
  ],
  [
    'stories',
    scenario({ deletedAt: '2026-01-04T00:00:00Z' }),
    (story) => {
      const restore = useRestoreContent()
      return () => restore({ content: story })
    },
    'restoreScenario',
    ['trash'],
  ],
])('new among the %s, a story has them asked for again', async (_, story, useAction, field, kept) => {
  const list = openList(story)
  const inputs = { bookmarks: { savedOnly: true }, trash: { deletedOnly: true }, stories: {} }
  const lists = Object.entries(inputs).flatMap(([name, input]) =>
    searchCaches.map(({ query, key }) => ({
      name,
      key,
      held: { query, variables: { input: { ...input, username: 'Ann' } } },
    })),
  )
  for (const { held, key } of lists) list.client.writeQuery({ ...held, data: { [key]: [] } })

  const operation = field === 'saveContent' ? 'UseBookmark' : `Use${field[0].toUpperCase()}${field.slice(1)}`
  await list.run(
    () => useAction(story),
    (press) => press(),
  )
  await list.answer(operation, outcome(field, true, story))
  const left = lists.filter(({ held }) => list.client.readQuery(held))
  expect([...new Set(left.map(({ name }) => name))].sort()).toEqual([...kept].sort())
})

test.each([
  ['adventure', useDuplicateAdventure, adventure],
  ['scenario', useDuplicateScenario, scenario],
] as const)('a copy of an %s heads the lists that are held, and opens', async (type, useDuplicate, story) => {
  const list = openList(story())
  const [held, notHeld] = searchCaches
  const variables = { input: ownProfileInput('pip', type) }
  list.client.writeQuery({ query: held.query, variables, data: { [held.key]: [story()] } })
  const search = { query: held.query, variables: { input: { username: 'pip', screen: 'search' } } }
  list.client.writeQuery({ ...search, data: { [held.key]: [story()] } })

  const copy = story({ id: '2', shortId: 'short2', title: 'The Last Lamp (copy)', isOwner: true })
  const field = type === 'adventure' ? 'duplicateAdventure' : 'duplicateScenario'
  await list.run(
    () => useDuplicate({ shortId: 'short1' }),
    (duplicate) => duplicate(),
  )
  await list.answer(field.replace('dup', 'UseDup'), outcome(field, true, copy))

  expect(list.client.readQuery({ query: held.query, variables })?.[held.key]).toEqual([copy, story()])
  expect(list.client.readQuery({ query: notHeld.query, variables })).toBeNull()
  expect(list.client.readQuery(search)).toBeNull()
  expect(list.shown()).toEqual(type === 'adventure' ? copy : story())
  expect(mockRouter.push).toHaveBeenCalledWith(`/${type}/short2/the-last-lamp-copy/edit`)
})

test('a copy has what was typed into the story a moment ago', async () => {
  const list = openList(scenario())
  let arrive = () => {}
  const save = () =>
    new Promise<SaveOutcome>((resolve) => (arrive = () => resolve({ outcome: 'accepted', message: '' })))
  void saveNow(list.client, 'scenario short1', { prompt: 'It rains.' }, { save, refusal: null })
  await list.run(
    () => useDuplicateScenario({ shortId: 'short1' }),
    // Pressed again, since nothing shows yet.
    (duplicate) => [duplicate(), duplicate()],
  )
  expect(list.sent('UseDuplicateScenario')).toEqual([])
  arrive()
  await waitFor(() => expect(list.sent('UseDuplicateScenario')).toHaveLength(1))
})

test('a story that was deleted without an answer leaves its lists once the service tells', async () => {
  const story = scenario()
  const list = openList(story)
  await list.run(useDeleteContent, (remove) => remove({ content: story }))
  await list.answer('UseDeleteScenario', new Error('No connection'))
  expect(list.shown()).toEqual(story)
  await list.answer('GetRecentlyPlayed', { recentlyPlayed: [story] })
  await list.answer('AskAgain', { comments: { ...story, deletedAt: '2026-02-01T00:00:00Z' } })
  expect(list.shown()).toBeUndefined()
  expect(list.events()).toContain('scenario_deleted')
})

test('a bookmark that is taken back at once ends as it was', async () => {
  const list = openList(scenario())
  const press = () =>
    list.run(
      () => useBookmark(list.shown()!),
      ({ bookmarkContent }) => bookmarkContent(),
    )
  const values = () =>
    list.sent('UseBookmark').map(({ input }) => (input as ContentResponseInput).responseValue)
  await press()
  await press()
  expect(list.shown()).toEqual(scenario())
  expect(values()).toEqual(['save'])
  await list.answer('UseBookmark', outcome('saveContent', true, scenario({ isSaved: true, saveCount: 6 })))
  expect(list.shown()).toEqual(scenario())
  expect(values()).toEqual(['save', 'unsave'])
})

test('whoever leaves a game leaves its page, and finds it in no list', async () => {
  const list = openList(adventure({ userJoined: true }))
  await list.run(useLeaveAdventure, (leave) =>
    leave({ id: '1', shortId: 'short1', contentTitle: 'The Last Lamp' }),
  )
  expect(globalModalsState.getState().dialogState?.description).toMatch(
    /leave the The Last Lamp multiplayer game/,
  )
  expect(mockRouter.back).toHaveBeenCalledTimes(1)
  expect(list.shown()).toBeDefined()

  const left = { __typename: 'Adventure', id: '1', userJoined: false }
  await list.answer('UseLeaveAdventure', outcome('leaveMultiplayerAdventure', true, left))
  expect(list.shown()).toBeUndefined()
  expect(toast()).toMatchObject({ title: 'Successfully left the adventure', customData: { type: 'success' } })
})

test.each<[string, (list: ReturnType<typeof openList>) => Promise<void>, string, string]>([
  [
    'removal',
    (list) =>
      list.run(useDestroyContent, (destroy) => destroy({ content: adventure({ deletedAt: '2026-02-01' }) })),
    'UseDestroyAdventure',
    'destroyAdventure',
  ],
  [
    'leave',
    (list) => list.run(useLeaveAdventure, (leave) => leave({ id: '1', shortId: 'short1' })),
    'UseLeaveAdventure',
    'leaveMultiplayerAdventure',
  ],
])('a refused %s asks for the list again, which knows what is true', async (_, ask, operation, field) => {
  const list = openList(adventure({ userJoined: true, deletedAt: '2026-02-01' }))
  await ask(list)
  await list.answer(operation, outcome(field, false, null))
  await list.answer('GetRecentlyPlayed', { recentlyPlayed: [] })
  expect(list.shown()).toBeUndefined()
})

test('whoever leaves a game that a link had opened comes home', async () => {
  mockRouter.canGoBack.mockReturnValue(false)
  const list = openList(adventure({ userJoined: true }))
  await list.run(useLeaveAdventure, (leave) => leave({ id: '1', shortId: 'short1' }))
  expect(mockRouter.replace).toHaveBeenCalledWith('/')
})

test.each<[string, () => () => Promise<unknown>]>([
  ['a bookmark', () => useBookmark(scenario()).bookmarkContent],
  ['Show Less', () => useContentPreference(scenario()).toggleDislikePreference],
])('%s needs an account', async (_, useAction) => {
  mockPerson.isAnonymous = true
  const list = openList(scenario())
  await list.run(useAction, (press) => press())
  expect(list.shown()).toEqual(scenario())
  expect(globalModalsState.getState().loginRequiredOpen).not.toBeNull()
})

test.each([
  ['asks before it is public', {}, {}, 'publishModalState', null],
  [
    'needs a description first',
    { description: '' },
    {},
    null,
    /^Create a title and description for your Scen/,
  ],
  ['needs a verified account', {}, { emailVerified: false }, 'verifyEmailOpen', null],
  ['stays as it is once blocked', { blockedAt: '2026-01-01' }, {}, null, null],
] as const)('a draft %s', async (_, facts, person, opened, warning) => {
  Object.assign(mockPerson, person)
  useToastStore.setState({ current: undefined })
  const draft = scenario({ published: false, ...facts })
  const list = openList(draft)
  await list.run(
    () => useVisibility({ content: draft }),
    ({ changeVisibility }) => changeVisibility('public'),
  )

  const { publishModalState, verifyEmailOpen } = globalModalsState.getState()
  const modals = { publishModalState, verifyEmailOpen }
  expect(Object.entries(modals).flatMap(([name, state]) => (state ? [name] : []))).toEqual(
    opened ? [opened] : [],
  )
  expect(toast()?.title ?? '').toMatch(warning ?? /^$/)
  expect(list.shown()).toEqual(draft)
})

test('Recently Played keeps what the person may go on with, the latest first', () => {
  const at = (id: string, day: number | null, facts: object = { isOwner: true }) =>
    scenario({ id, editedAt: day === null ? null : `2026-01-0${day}T00:00:00Z`, ...facts })
  const stories = [
    at('old', 1),
    at('first of two', 3),
    at('second of two', 3),
    at('deleted', 4, { isOwner: true, deletedAt: '2026-01-05' }),
    adventure({ id: 'stranger' }),
    adventure({ id: 'joined', userJoined: true, editedAt: '2026-01-02T00:00:00Z' }),
    at('never edited', null),
  ]
  expect(latestOwnStories(stories).map(({ id }) => id)).toEqual([
    'never edited',
    'second of two',
    'first of two',
    'joined',
    'old',
  ])
})
