import { ApolloClient, gql } from '@apollo/client'
import type { TypedDocumentNode } from '@apollo/client'
import { GraphQLError } from 'graphql'

import { scriptedService } from '../testing/scriptedService'
import { askAgainAbout } from './askAgainAbout'
import { createCache } from './cache'
import { installFakeNetwork } from './fakeNetwork'
import { createLink } from './link'
import { timeLimits } from './lostRequests'

interface Story {
  __typename: 'Scenario'
  id: string
  contentType: string
  publicId: string
  published: boolean
}

const story = (id: string): Story => ({
  __typename: 'Scenario',
  id,
  contentType: 'scenario',
  publicId: `public-${id}`,
  published: false,
})

const SEARCH: TypedDocumentNode<{ searchDayCache: Story[] }, { input: object }> = gql`
  query Search($input: SearchInput) {
    searchDayCache(input: $input) {
      id
      contentType
      publicId
      published
    }
  }
`
const list = { query: SEARCH, variables: { input: {} } }

const GET_PAGE: TypedDocumentNode<{ scenario: { id: string; title: string } | null }, { shortId: string }> =
  gql`
    query StoryPage($shortId: String) {
      scenario(shortId: $shortId) {
        id
        title
      }
    }
  `
const page = { query: GET_PAGE, variables: { shortId: 'short' } }

/** A list of two stories on the screen; beneath it lies the page of the second. */
function start() {
  const service = scriptedService()
  const { client } = service
  client.writeQuery({ ...list, data: { searchDayCache: [story('first'), story('second')] } })
  client.writeQuery({
    ...page,
    data: { scenario: { __typename: 'Scenario', id: 'second', title: 'Old' } as never },
  })
  client.watchQuery(list).subscribe({})
  return { ...service, shown: () => client.readQuery(list)?.searchDayCache }
}

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const second = { __typename: 'Scenario', id: 'second' }

test('a story in a list is asked for by itself, until there is an answer', async () => {
  const { client, sent, answer, answers, shown } = start()
  let isKnown = false
  void askAgainAbout(client, [second]).then(() => (isKnown = true))
  await answer('AskAgain', new Error('No connection'))
  expect(sent('AskAgain')).toEqual([{ contentType: 'scenario', publicId: 'public-second' }])

  answers.AskAgain = () => ({ comments: { __typename: 'Scenario', id: 'second', published: true } })
  await jest.advanceTimersByTimeAsync(10_000)
  expect(shown()).toEqual([story('first'), { ...story('second'), published: true }])
  expect(isKnown).toBe(true)
  await jest.advanceTimersByTimeAsync(60_000)
  expect(sent('AskAgain')).toHaveLength(2)
  expect(sent('Search')).toEqual([])
})

test('of several questions only those without an answer go out again, and an ill one a few times', async () => {
  const { client, sent, answer, answers } = start()
  client.watchQuery(page).subscribe({})
  void askAgainAbout(client, [second])
  await answer('StoryPage', { scenario: { id: 'second', title: 'New' } })
  await answer('AskAgain', new Error('No connection'))
  expect(client.readQuery(page)?.scenario?.title).toBe('New')

  answers.AskAgain = () => {
    throw new GraphQLError('The service is ill')
  }
  await jest.advanceTimersByTimeAsync(3_600_000)
  expect([sent('StoryPage').length, sent('AskAgain').length]).toEqual([1, 1 + 6])
})

test('a list has as long to come as its screen gives it', async () => {
  for (const kind of ['debug', 'warn'] as const) jest.spyOn(console, kind).mockReturnValue()
  const { requestsOf } = installFakeNetwork({
    Worlds: () => new Promise((resolve) => setTimeout(() => resolve({ worlds: ['The Long Ebb'] }), 120_000)),
  })
  const client = new ApolloClient({
    cache: createCache(),
    link: createLink('quillmere.test', { renewToken: async () => '', onReconnected: () => {} }),
    devtools: { enabled: false },
  })
  const worlds = {
    query: gql`
      query Worlds {
        worlds
      }
    `,
  }
  client.writeQuery({ ...worlds, data: { worlds: [] } })
  client.watchQuery({ ...worlds, context: { timeLimit: timeLimits.work } }).subscribe({})
  void askAgainAbout(client, ['worlds'])
  await jest.advanceTimersByTimeAsync(3_600_000)
  expect(requestsOf('Worlds')).toHaveLength(1)
  expect(client.readQuery(worlds)).toEqual({ worlds: ['The Long Ebb'] })
})

test('a page that nobody looks at is asked for when it is opened next', async () => {
  const { client, sent } = start()
  void askAgainAbout(client, [second])
  expect(sent('StoryPage')).toEqual([])
  expect(client.readQuery(page)).toBeNull()
})

test('what is neither story nor comment has no such question', async () => {
  const { client, sent } = start()
  client.writeQuery({
    query: gql`
      {
        user {
          id
        }
      }
    `,
    data: { user: { __typename: 'User', id: 'mira' } },
  })
  await askAgainAbout(client, [{ __typename: 'User', id: 'mira' }])
  expect(sent('AskAgain')).toEqual([])
})

test('a story that is gone leaves its lists', async () => {
  const { client, answer, shown } = start()
  void askAgainAbout(client, [second])
  await answer('AskAgain', { comments: null })
  expect(shown()).toEqual([story('first')])
})
