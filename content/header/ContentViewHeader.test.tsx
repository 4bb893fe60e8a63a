import { screen } from '@testing-library/react-native'
import { makeMutable } from 'react-native-reanimated'

import type { CardAdventure } from '../../discovery/card/CardSearchable'
import { scenarioOf } from '../../discovery/card/fakeStories'
import { press, renderScreen } from '../../foundation/testing/renderScreen'
import type { ContentCategory } from '../page/ContentSwitch'
import type { PageContent } from '../page/pageContent'
import { ContentViewHeader } from './ContentViewHeader'

const inn: PageContent = { ...scenarioOf('inn', { title: 'The Inn' }), prompt: 'A door.', storyCardCount: 0 }

const {
  adventuresPlayed: _plays,
  isDisliked: _isDisliked,
  ...shared
} = scenarioOf('night', { title: 'One Night' })
const night: CardAdventure = {
  ...shared,
  __typename: 'Adventure',
  contentType: 'adventure',
  actionCount: 12,
  userJoined: false,
  playPublicId: null,
  playerCount: 1,
}

/** Pip, who has no name yet, sees the head of a story's page. */
async function open(content: PageContent, category: ContentCategory = 'details') {
  const { path, sent } = await renderScreen(
    <ContentViewHeader
      content={content}
      contentCategoryState={[category, jest.fn()]}
      CommentBlockedModalState={[false, jest.fn()]}
      imageUrl="https://images.test/cover"
      scrollProgress={makeMutable(0)}
    />,
    { path: '/scenario/short-inn/the-inn', person: { username: null } },
  )
  const events = () =>
    sent('EventHookSendEventNative').map(({ input }) => {
      const { eventName, eventVariation } = input as Record<string, string>
      return `${eventName} ${eventVariation}`
    })
  return { events, path }
}

test.each<[string, PageContent, string, string, string[]]>([
  ['a scenario', inn, 'play', '/scenario/short-inn/the-inn/play', ['content_header_play_pressed scenario']],
  ["a stranger's adventure", night, 'read', '/adventure/short-night/one-night/read', []],
  [
    'an adventure one has joined',
    { ...night, userJoined: true },
    'continue',
    '/adventure/short-night/one-night/play',
    ['content_header_continue_pressed adventure'],
  ],
  [
    "one's own adventure without a title",
    { ...night, isOwner: true, title: '' },
    'continue',
    '/adventure/short-night/untitled/play',
    ['content_header_continue_pressed adventure'],
  ],
])('%s can first of all be played or read', async (_, content, label, address, sent) => {
  const { events, path } = await open(content)
  await press(label)
  expect(path()).toBe(address)
  expect(events()).toEqual(sent)
})

test('readers vote and save where owners edit', async () => {
  const { events } = await open(inn)
  screen.getByLabelText('upvote 0')
  screen.getByLabelText('bookmark 0')
  expect(screen.queryByText('Edit')).toBeNull()
  await press('share')
  expect(events()).toEqual(['scenario_share_opened ContentHeader'])

  screen.unmount()
  const { path } = await open({ ...inn, isOwner: true })
  expect(screen.queryByLabelText('upvote 0')).toBeNull()
  await press('Edit')
  expect(path()).toBe('/scenario/short-inn/the-inn/edit')
})

const stats = () => screen.getAllByRole('listitem').map(({ props }) => props['aria-label'])

test('a private draft says so, and shows no plays and no author', async () => {
  await open({ ...inn, published: false, title: '', contentRating: null, prompt: null })
  for (const text of ['Untitled', 'private', 'No description provided.', 'No prompt provided.']) {
    screen.getByText(text)
  }
  expect(screen.queryByLabelText(/^Author/)).toBeNull()
  expect(stats()).toEqual([expect.stringMatching(/^Created /), 'Rating Unrated'])
})

test('an adventure leads to the scenario it was started from', async () => {
  const origin = { __typename: 'Scenario', id: 'inn', title: 'The Inn', shortId: 'short-inn' } as const
  const { path } = await open({ ...night, scenario: { ...origin, published: true, deletedAt: null } })
  expect(stats()[0]).toBe('Actions 12')
  await press('Created from scenario The Inn')
  expect(path()).toBe('/scenario/short-inn/the-inn')
})

test('who has no name yet signs in to comment, and comes back', async () => {
  const { path } = await open(inn, 'comments')
  await press('Sign in to comment')
  expect(path()).toBe('/signin?redirect=%2Fscenario%2Fshort-inn%2Fthe-inn')
})
