import { act } from '@testing-library/react-native'

import { CardFragments, type CardContent } from '../../discovery/card/CardSearchable'
import { scenarioOf } from '../../discovery/card/fakeStories'
import { globalModalsState } from '../../foundation/modals/modalState'
import { NO_ANSWER } from '../../foundation/graphql/useServiceChange'
import { renderHookOnScreen } from '../../foundation/testing/renderScreen'
import { useVote } from './useVote'

/** A story that somebody can vote on; the service answers when it is told to. */
async function openStory(facts: Partial<CardContent>, person = {}) {
  const inn = { ...scenarioOf('inn'), ...facts }
  const { result, client, sent, ...app } = await renderHookOnScreen(() => useVote(inn), { person })
  const story = { fragment: CardFragments.searchable, id: 'Scenario:inn' }
  client.writeFragment({ ...story, data: inn })

  return {
    ...app,
    press: () => act(async () => void result.current.updateVote()),
    count: () => client.cache.readFragment<CardContent>({ ...story, optimistic: true })?.voteCount,
    sent: () => sent('VoteContent').map(({ input }) => input),
  }
}

test.each([
  ['an upvote', 'novote', 'upvote', 365],
  ['the first upvote of somebody unknown', null, 'upvote', 365],
  ['an upvote taken back', 'upvote', 'novote', 363],
])('%s shows at once and is sent once', async (_, userVote, responseValue, voteCount) => {
  const { press, count, sent } = await openStory({ userVote, voteCount: 364 })
  await press()
  expect(count()).toBe(voteCount)
  await press()
  expect(sent()).toEqual([
    { contentType: 'scenario', contentPublicId: 'public-inn', responseType: 'vote', responseValue },
  ])
})

test.each<[string, object, string, string]>([
  [
    'refused',
    { voteContent: { success: false, message: 'Too late' } },
    'Failed to vote content: Too late',
    'warning',
  ],
  ['lost', new Error('No connection'), NO_ANSWER, 'error'],
])('a vote that is %s goes back and says so', async (_, outcome, title, type) => {
  const { press, answer, count, sent, toast } = await openStory({ voteCount: 364 })
  await press()
  await answer('VoteContent', outcome)
  expect(count()).toBe(364)
  expect(toast()).toMatchObject({ title, customData: { type } })
  await press()
  expect(sent()).toHaveLength(2)
})

test.each([
  ['anonymous', { isAnonymous: true }, 'loginRequiredOpen'],
  ['not verified', { emailVerified: false }, 'verifyEmailOpen'],
] as const)('somebody %s is asked for an account instead', async (_, person, modal) => {
  const { press, count, sent } = await openStory({ voteCount: 364 }, person)
  await press()
  expect([count(), sent()]).toEqual([364, []])
  expect(globalModalsState.getState()[modal]).not.toBeNull()
})
