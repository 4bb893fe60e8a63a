/*
 * Presses the rating boxes inside a rendered search page and looks at two results: the filters of
 * the list at hand and the settings sent to be saved. The cases cover the fallback to "Everyone",
 * the return after a failed save, the age question, and people who may not change anything yet.
 * The helpers hand out functions rather than values, since both results change with each press.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'

import { globalModalsState } from '../../foundation/modals/modalState'
import { deviceStore } from '../../foundation/store/deviceStore'
import { renderSearch } from '../search/renderSearch'
import { useFilters } from '../search/SearchProvider'
import { SafetyFilter } from './SafetyFilter'

/**
 * SafetyFilter takes setFilters as a prop, and the hook that supplies it has to run inside the
 * rendered page.
 */
function Ratings() {
  return <SafetyFilter setFilters={useFilters().setFilters} />
}

async function openRatings(situation: Partial<Parameters<typeof renderSearch>[0]> = {}) {
  const page = await renderSearch({ screen: 'discover', children: <Ratings />, ...situation })
  return {
    answer: page.answer,
    listed: () => page.seen.filters.filters.contentRatingFilters,
    // The last save sent, or undefined if there was none, which is how a test sees that nothing
    // was saved.
    saved: () => page.sent('useSettingsSaveSettings').at(-1)?.settings,
  }
}

const press = async (name: string) => {
  await act(async () => fireEvent.press(screen.getByRole('checkbox', { name })))
  // Lets promises and timers that are already due finish, so that the next line sees their effect.
  await act(() => jest.advanceTimersByTimeAsync(0))
}
const say = (text: string) => act(async () => fireEvent.press(screen.getByText(text)))

// No list is stored here, only the preference. It stands for "Everyone" and "Teen", so unticking
// "Teen" must leave "Everyone" rather than start from an empty list.
test('ticking a rating starts from those that are shown', async () => {
  const { listed, saved } = await openRatings({ settings: { contentRatingPreference: 'Teen' } })
  await press('Teen')
  expect(listed()).toEqual(['Everyone'])
  expect(saved()).toEqual({ contentRatingFilters: ['Everyone'], contentRatingPreference: 'Everyone' })
})

// In the second row "Unrated" is left over, but safe search gives it no box, so it does not count
// as a remaining choice.
test.each([
  ['alone', ['Teen']],
  ['beside one that safe search hides', ['Teen', 'Unrated']],
])('the last rating, %s, gives way to "Everyone"', async (_, contentRatingFilters) => {
  const { saved } = await openRatings({ settings: { contentRatingFilters, safeSearch: true } })
  await press('Teen')
  expect(saved()).toEqual({ contentRatingFilters: ['Everyone'], contentRatingPreference: 'Everyone' })
})

// The list has already changed to "Everyone" when the error arrives; both it and the box must
// return to the state before the press.
test('a choice that is not saved goes back, in the list too', async () => {
  const page = await openRatings({ settings: { contentRatingPreference: 'Teen' } })
  await press('Teen')
  await page.answer('useSettingsSaveSettings', new Error('No connection'))
  expect(page.listed()).toEqual(['Everyone', 'Teen'])
  expect(screen.getByRole('checkbox', { name: 'Teen' })).toBeChecked()
})

test('ratings for adults wait until the person has said once that they are one', async () => {
  const { listed } = await openRatings({ settings: { safeSearch: false } })
  await press('Unrated')
  // A refusal stores nothing, so the next press on the same box asks again.
  await say("I'M UNDER 18")
  expect(listed()).toEqual(['Everyone', 'Teen'])
  await press('Unrated')
  await say("I'M OVER 18")
  expect(listed()).toEqual(['Everyone', 'Teen', 'Unrated'])

  // Opened a second time within the same test, because the confirmation has to come from the
  // device and not from the component's state. These settings hide "Unrated", so "Mature" is the
  // box to try.
  await openRatings()
  expect(screen.queryByRole('checkbox', { name: 'Unrated' })).toBeNull()
  await press('Mature')
  expect(screen.queryByText("I'M OVER 18")).toBeNull()
})

test('an answer that the device cannot keep counts for now', async () => {
  jest.spyOn(console, 'warn').mockReturnValue()
  const { listed } = await openRatings()
  // Just the next write fails. The modal catches that, warns and carries on, so the rating is
  // ticked all the same.
  jest.spyOn(deviceStore, 'setItem').mockRejectedValueOnce(new Error('The disk is full'))
  await press('Mature')
  await say("I'M OVER 18")
  expect(listed()).toEqual(['Everyone', 'Teen', 'Mature'])
})

// Each kind of person gets a modal of their own, and the refusal comes before the list is touched
// or a save is sent.
test.each([
  ['a guest', { isAnonymous: true }, 'loginRequiredOpen'],
  ['a person without a verified address', { emailVerified: false }, 'verifyEmailOpen'],
] as const)('%s learns what is missing, and nothing changes', async (_, person, modal) => {
  const { listed, saved } = await openRatings({ person })
  await press('Teen')
  expect(globalModalsState.getState()[modal]).toBeTruthy()
  expect(listed()).toEqual(['Everyone', 'Teen'])
  expect(saved()).toBeUndefined()
})
