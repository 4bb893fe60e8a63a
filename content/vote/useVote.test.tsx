import { act, renderHook } from '@testing-library/react-native'

import { scenarioOf } from '../../discovery/card/fakeStories'
import { globalModalsState } from '../../foundation/modals/modalState'
import { scriptedService } from '../../foundation/testing/scriptedService'
import { useToastStore } from '../../kit/toasts/toastStore'
import { CardFragments, type CardContent } from '../../discovery/card/CardSearchable'
import { useVote } from './useVote'

const mockPerson = { isAnonymous: false, emailVerified: true }
jest.mock('../../foundation/identity/AuthContext', () => ({
  useAuthContext: () => ({ firebaseUser: mockPerson }),
}))

type Answer = { success: boolean; message: string; content: object | null }

/** A story that somebody can vote on; the service answers when it is told to. */
function openStory(facts: Partial<CardContent>) {
  let answer: (answer: Answer | Error) => void = () => {}
  const script = scriptedService({
    VoteContent: () =>
      new Promise((resolve, reject) => {
        answer = (given) =>
          given instanceof Error
            ? reject(given)
            : resolve({ voteContent: { __typename: 'VoteContentResponse', ...given } })
      }),
  })
  const story = { fragment: CardFragments.searchable, id: 'Scenario:inn' }
  script.client.writeFragment({ ...story, data: { ...scenarioOf('inn'), ...facts } })
  const shown = () => script.client.cache.readFragment<CardContent>({ ...story, optimistic: true })!
  const { result } = renderHook(() => useVote(shown()), { wrapper: script.wrapper })

  return {
    press: () => act(async () => void result.current.updateVote()),
    answer: (given: Answer | Error) => act(async () => answer(given)),
    count: () => shown().voteCount,
    sent: () => script.sent('VoteContent').map(({ input }) => input),
  }
}

beforeEach(() => {
  Object.assign(mockPerson, { isAnonymous: false, emailVerified: true })
  globalModalsState.setState(globalModalsState.getInitialState())
})

test.each([
  ['an upvote', 'novote', 'upvote', 365],
  ['the first upvote of somebody unknown', null, 'upvote', 365],
  ['an upvote taken back', 'upvote', 'novote', 363],
])('%s shows at once and is sent once', async (_, userVote, responseValue, voteCount) => {
  const { press, count, sent } = openStory({ userVote, voteCount: 364 })
  await press()
  expect(count()).toBe(voteCount)
  await press()
  expect(sent()).toEqual([
    { contentType: 'scenario', contentPublicId: 'public-inn', responseType: 'vote', responseValue },
  ])
})

test.each<[string, Answer | Error, string, string]>([
  [
    'refused',
    { success: false, message: 'Too late', content: null },
    'Failed to vote content: Too late',
    'warning',
  ],
  ['lost', new Error('No connection'), 'Error voting content: No connection', 'error'],
])('a vote that is %s goes back and says so', async (_, outcome, title, type) => {
  const { press, answer, count, sent } = openStory({ voteCount: 364 })
  await press()
  await answer(outcome)
  expect(count()).toBe(364)
  expect(useToastStore.getState().current).toMatchObject({ title, customData: { type } })
  await press()
  expect(sent()).toHaveLength(2)
})

test.each([
  ['anonymous', { isAnonymous: true }, 'loginRequiredOpen'],
  ['not verified', { emailVerified: false }, 'verifyEmailOpen'],
] as const)('somebody %s is asked for an account instead', async (_, person, modal) => {
  Object.assign(mockPerson, person)
  const { press, count, sent } = openStory({ voteCount: 364 })
  await press()
  expect([count(), sent()]).toEqual([364, []])
  expect(globalModalsState.getState()[modal]).not.toBeNull()
})
