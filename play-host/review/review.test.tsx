/*
 * Walks through the review prompt from the first question to what reaches the network. A small
 * page stands in for the screen that starts the prompt, and `answer` presses one label after the
 * other, then gathers the events and the user updates. The store module is mocked, so each test
 * decides whether a form exists and whether it fails.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { isAvailableAsync, requestReview } from 'expo-store-review'
import { Text } from 'react-native'

import { renderScreen, wait } from '../../foundation/testing/renderScreen'
import { useReviewPrompt } from './useReviewPrompt'

jest.mock('expo-store-review', () => ({ isAvailableAsync: jest.fn(), requestReview: jest.fn() }))

function Page() {
  const { promptReview, reviewPrompt } = useReviewPrompt()
  return (
    <>
      <Text onPress={promptReview}>Ask</Text>
      {reviewPrompt}
    </>
  )
}

/** Somebody answers one step after the other. */
async function answer(...labels: string[]) {
  // "Ask" is a plain text and needs a full press, while the answers act on `pressIn`. Every press
  // has its own `act`, so the modal it opens is rendered before the next label is looked up.
  const { sent, events } = await renderScreen(<Page />)
  for (const label of ['Ask', ...labels]) {
    await act(async () => fireEvent(screen.getByText(label), label === 'Ask' ? 'press' : 'pressIn'))
  }
  // Only the names of the fields are compared, as their values are the current time.
  const times = sent('UpdateUser').map(({ input }) => Object.keys(input as object))
  return { sent, events: events(), times }
}

const now = 'promptedToReviewAt'

// The first `[now]` in each row comes from opening the prompt. A refusal gives its event twice,
// once from the modal and once from `notNow`. Without a store form `rate` returns early, which
// leaves one event after `loving_it` and no second update.
test.each([
  ['no, thanks', true, ['NO THANKS'], ['not_now_button_pressed', 'not_now_button_pressed'], [[now], [now]]],
  [
    'a review',
    true,
    ['WRITE A REVIEW'],
    ['button_pressed', 'leave_a_review_pressed'],
    [[now], ['reviewedAt', now]],
  ],
  ['a review that this device has no form for', false, ['WRITE A REVIEW'], ['button_pressed'], [[now]]],
])('who loves the app answers with %s', async (_, isAvailable, labels, events, times) => {
  jest.mocked(isAvailableAsync).mockResolvedValue(isAvailable)
  const given = await answer('LOVING IT!', ...labels)
  expect(given.events).toEqual(['loving_it', ...events].map((name) => `review_app_${name}`))
  expect(given.times).toEqual(times)
})

test('a store that fails is reported, and not asked again soon', async () => {
  jest.mocked(isAvailableAsync).mockResolvedValue(true)
  jest.mocked(requestReview).mockRejectedValue(new Error('no store'))
  const { events, times } = await answer('LOVING IT!', 'WRITE A REVIEW')
  expect(events).toContain('prompt_review_rated_error')
  // One update comes from the prompt and one from `rate`, which goes on after its `catch`.
  expect(times).toHaveLength(2)
})

test('what could be better is sent as typed, and nothing is sent before', async () => {
  const { sent } = await answer('COULD BE BETTER', 'SUBMIT FEEDBACK')
  expect(sent('SubmitFeedback')).toEqual([])
  fireEvent.changeText(screen.getByLabelText('Your feedback matters'), ' ')
  fireEvent(screen.getByText('SUBMIT FEEDBACK'), 'pressIn')
  await wait()
  expect(sent('SubmitFeedback')).toEqual([
    {
      input: { feedbackType: 'prompted_user_feedback', comments: ' ', metadata: { adventureId: '' } },
      skipRetryLink: true,
    },
  ])
})
