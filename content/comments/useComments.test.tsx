import { gql, type TypedDocumentNode } from '@apollo/client'
import { act } from '@testing-library/react-native'

import { askForLost, catchUp } from '../../foundation/graphql/reconnection'
import { mira, renderHookOnScreen, wait } from '../../foundation/testing/renderScreen'
import { comment } from './testComment'
import { useComments, type Comment } from './useComments'

const PAGE = 50

const COUNT: TypedDocumentNode<{ commentCount: number }> = gql`
  fragment Count on Scenario {
    commentCount
  }
`

/** Mira opens the page of a story with this many comments. */
async function openComments(count: number) {
  const service = { comments: Array.from({ length: count }, (_, age) => comment(count - age)), isDown: false }
  const showBlocked = jest.fn()
  const { result, client, sent, answer, answers } = await renderHookOnScreen(
    () =>
      useComments({
        publicId: 'public-inn',
        contentType: 'scenario',
        setShowCommentBlockedModal: showBlocked,
      }),
    {
      answers: {
        GetComments: ({ offset }) => {
          if (service.isDown) throw new Error('The connection was lost')
          const start = Number(offset ?? 0)
          const comments = service.comments.slice(start, start + PAGE)
          const commentCount = service.comments.length
          return {
            comments: { __typename: 'Scenario', id: 'inn', publicId: 'public-inn', commentCount, comments },
          }
        },
      },
    },
  )
  const does = (something: () => unknown) => async () => {
    await act(async () => void something())
    await wait()
  }
  return {
    service,
    answers,
    answer,
    showBlocked,
    texts: () => result.current.comments?.map(({ commentText }) => commentText),
    count: () => client.readFragment({ id: 'Scenario:inn', fragment: COUNT })?.commentCount,
    page: result,
    paginate: does(() => result.current.paginate()),
    reconnect: does(() => catchUp(client)),
    beat: does(() => askForLost(client)),
    refetch: does(() => result.current.refetch()),
    deliver: (comment: Comment, userId = 'somebody') =>
      answer('Comments', { comments: { ...comment, userId } }),
    offsets: () => sent('GetComments').map(({ offset }) => offset),
  }
}

test('comments come newest first, without those that were deleted', async () => {
  const { service, texts, refetch } = await openComments(0)
  service.comments = [comment(3), comment(9), comment(5, { deletedAt: '2026-03-06T00:00:00Z' }), comment(4)]
  await refetch()
  expect(texts()).toEqual(['Day 9', 'Day 4', 'Day 3'])
})

test('pages follow each other up to the end, and again after the list was loaded anew', async () => {
  const { page, texts, paginate, refetch, offsets } = await openComments(70)
  for (let i = 0; i < 4; i++) await paginate()
  expect(texts()).toHaveLength(70)
  expect(offsets()).toEqual([undefined, 50, 70])

  await refetch()
  expect(texts()).toHaveLength(50)
  expect(page.current.loadedAll).toBe(false)
  await paginate()
  expect(texts()).toHaveLength(70)
})

test('a page that fails is asked for again, but not at once', async () => {
  const { service, texts, paginate, offsets } = await openComments(70)
  service.isDown = true
  await paginate()
  service.isDown = false
  await paginate()
  expect(offsets()).toEqual([undefined, 50])
  expect(texts()).toHaveLength(50)

  await wait(10_001)
  await paginate()
  expect(texts()).toHaveLength(70)
})

test('once the connection is back, so is what it kept away: new comments and the next page', async () => {
  const { service, texts, paginate, reconnect } = await openComments(70)
  service.isDown = true
  await paginate()
  service.comments = [comment(71), ...service.comments]
  service.isDown = false
  await reconnect()
  expect(texts()).toHaveLength(71)
  expect(texts()?.[0]).toBe('Day 71')
})

test.each([
  ['comes with a heartbeat', 2, 70],
  ['is given up after a few', 3, 50],
])('a page that gets lost while the socket lives on %s', async (_, beats, shown) => {
  const { service, texts, paginate, beat } = await openComments(70)
  service.isDown = true
  await paginate()
  for (let i = 0; i < beats; i++) await beat()
  service.isDown = false
  await beat()
  expect(texts()).toHaveLength(shown)
})

test('a page that fails slowly is given up after a few, too', async () => {
  const { answers, paginate, beat, offsets } = await openComments(70)
  answers.GetComments = async () => {
    await new Promise((resolve) => setTimeout(resolve, 30_000))
    throw new Error('The connection was lost')
  }
  await paginate()
  for (let i = 0; i < 20; i++) {
    await wait(20_000)
    await beat()
  }
  expect(offsets()).toEqual([undefined, 50, 50, 50, 50])
})

test('a page that comes after the list was loaded anew is left out', async () => {
  const { page, texts } = await openComments(120)
  await act(async () => {
    void page.current.paginate()
    void page.current.refetch()
  })
  expect(texts()).toHaveLength(50)
})

test('a comment that is told while the list loads is in it, and once', async () => {
  const { refetch, deliver, texts, answers, answer } = await openComments(2)
  const inn = { __typename: 'Scenario', id: 'inn', publicId: 'public-inn' }
  delete answers.GetComments
  await refetch()
  await deliver(comment(3))
  await answer('GetComments', { comments: { ...inn, comments: [comment(2), comment(1)] } })
  expect(texts()).toEqual(['Day 3', 'Day 2', 'Day 1'])
  await refetch()
  await deliver(comment(4))
  await answer('GetComments', { comments: { ...inn, comments: [comment(4), comment(3)] } })
  expect(texts()).toEqual(['Day 4', 'Day 3'])
})

test('only what somebody else has just written is counted here', async () => {
  const { deliver, count } = await openComments(60)
  await deliver(comment(61))
  expect(count()).toBe(61)
  await deliver(comment(2, { commentText: 'Day two' }))
  await deliver(comment(62), mira)
  expect(count()).toBe(61)
})

test('a comment that somebody takes back is counted no more', async () => {
  const { deliver, count } = await openComments(60)
  await deliver(comment(61))
  for (let i = 0; i < 2; i++) await deliver(comment(61, { deletedAt: '2026-05-06T00:00:00Z' }))
  expect(count()).toBe(60)
})

const edited = comment(2, { commentText: 'Day two' })

test.each([
  ['a new comment comes first', comment(4), 'somebody', ['Day 4', 'Day 3', 'Day 2', 'Day 1'], false],
  ['an edit takes the place of the old text', edited, 'somebody', ['Day 3', 'Day two', 'Day 1'], false],
  [
    'a deleted comment goes',
    comment(3, { deletedAt: '2026-03-06T00:00:00Z' }),
    'somebody',
    ['Day 2', 'Day 1'],
    false,
  ],
  [
    "somebody's blocked comment is passed over",
    comment(2, { reviewStatus: 'blocked', commentText: '#!%' }),
    'somebody',
    ['Day 3', 'Day 2', 'Day 1'],
    false,
  ],
  [
    "one's own blocked comment is told",
    comment(4, { reviewStatus: 'blocked' }),
    mira,
    ['Day 3', 'Day 2', 'Day 1'],
    true,
  ],
])('live, %s', async (_, message, author, shown, isTold) => {
  const { texts, deliver, showBlocked } = await openComments(3)
  await deliver(message, author)
  expect(texts()).toEqual(shown)
  expect(showBlocked.mock.calls).toEqual(isTold ? [[true]] : [])
})
