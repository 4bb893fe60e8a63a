import { act, fireEvent, screen } from '@testing-library/react-native'

import { globalModalsState } from '../../foundation/modals/modalState'
import type { UserSettings } from '../../foundation/settings/SettingsProvider'
import { clearStorage, deviceStore } from '../../foundation/store/deviceStore'
import { renderSearch } from '../search/renderSearch'
import { useFilters } from '../search/SearchProvider'
import { SafetyFilter } from './SafetyFilter'

let mockUser: { isAnonymous: boolean; emailVerified: boolean }
jest.mock('../../foundation/identity/AuthContext', () => ({
  useAuthContext: () => ({ firebaseUser: mockUser }),
}))

function Ratings() {
  return <SafetyFilter setFilters={useFilters().setFilters} />
}

async function openRatings(settings: UserSettings = {}) {
  const page = await renderSearch({ screen: 'discover', settings, children: <Ratings /> })
  return {
    listed: () => page.seen.filters.filters.contentRatingFilters,
    saved: () => page.sentAs('useSettingsSaveSettings').at(-1)?.settings,
  }
}

const press = async (name: string) => {
  await act(async () => fireEvent.press(screen.getByRole('checkbox', { name })))
  await act(() => jest.advanceTimersByTimeAsync(0))
}
const answer = (text: string) => act(async () => fireEvent.press(screen.getByText(text)))

beforeEach(async () => {
  jest.spyOn(console, 'debug').mockReturnValue()
  globalModalsState.setState(globalModalsState.getInitialState())
  mockUser = { isAnonymous: false, emailVerified: true }
  await clearStorage()
})

test('ticking a rating starts from those that are shown', async () => {
  const { listed, saved } = await openRatings({ contentRatingPreference: 'Teen' })
  await press('Teen')
  expect(listed()).toEqual(['Everyone'])
  expect(saved()).toEqual({ contentRatingFilters: ['Everyone'], contentRatingPreference: 'Everyone' })
})

test.each([
  ['alone', ['Teen']],
  ['beside one that safe search hides', ['Teen', 'Unrated']],
])('the last rating, %s, gives way to "Everyone"', async (_, contentRatingFilters) => {
  const { saved } = await openRatings({ contentRatingFilters, safeSearch: true })
  await press('Teen')
  expect(saved()).toEqual({ contentRatingFilters: ['Everyone'], contentRatingPreference: 'Everyone' })
})

test('ratings for adults wait until the person has said once that they are one', async () => {
  const { listed } = await openRatings({ safeSearch: false })
  await press('Unrated')
  await answer("I'M UNDER 18")
  expect(listed()).toEqual(['Everyone', 'Teen'])
  await press('Unrated')
  await answer("I'M OVER 18")
  expect(listed()).toEqual(['Everyone', 'Teen', 'Unrated'])

  await openRatings()
  expect(screen.queryByRole('checkbox', { name: 'Unrated' })).toBeNull()
  await press('Mature')
  expect(screen.queryByText("I'M OVER 18")).toBeNull()
})

test('an answer that the device cannot keep counts for now', async () => {
  jest.spyOn(console, 'warn').mockReturnValue()
  const { listed } = await openRatings()
  jest.spyOn(deviceStore, 'setItem').mockRejectedValueOnce(new Error('The disk is full'))
  await press('Mature')
  await answer("I'M OVER 18")
  expect(listed()).toEqual(['Everyone', 'Teen', 'Mature'])
})

test.each([
  ['a guest', { isAnonymous: true, emailVerified: false }, 'loginRequiredOpen'],
  ['a person without a verified address', { isAnonymous: false, emailVerified: false }, 'verifyEmailOpen'],
] as const)('%s learns what is missing, and nothing changes', async (_, user, modal) => {
  mockUser = user
  const { listed, saved } = await openRatings()
  await press('Teen')
  expect(globalModalsState.getState()[modal]).toBeTruthy()
  expect(listed()).toEqual(['Everyone', 'Teen'])
  expect(saved()).toBeUndefined()
})
