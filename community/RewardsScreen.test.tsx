import { fireEvent, screen } from '@testing-library/react-native'

import { press, renderScreen, wait } from '../foundation/testing/renderScreen'
import { RewardsScreen } from './RewardsScreen'

beforeEach(() => jest.useFakeTimers())

const open = (isEligibleForRewards: boolean, settings = {}) =>
  renderScreen(<RewardsScreen />, { path: '/rewards', person: { isEligibleForRewards }, settings })

/** The heading says the same as the button below it. */
async function goOn() {
  fireEvent.press(screen.getAllByText('Choose Your Reward').at(-1)!)
  await wait()
}

test.each([
  ['nobody owes anything', false, {}, "You're not eligible for a gift at this time."],
  ['who has answered', true, { reward: { response: 'No thanks' } }, "You've already claimed your gift!"],
])('whom %s is told so', async (_, isEligible, settings, text) => {
  await open(isEligible, settings)
  expect(screen.getByText(text)).toBeTruthy()
})

test('whoever goes back while the gift is being saved has answered already', async () => {
  const { sent, answer } = await open(true)
  await goOn()
  await goOn()
  await press('Accept Gift')
  await press('back')
  await press('Thanks, but no thanks :)')
  expect(sent('useSettingsSaveSettings')).toHaveLength(1)
  await answer('useSettingsSaveSettings', { saveSettings: { success: true } })
  expect(screen.getByText(/Your gift has been delivered/)).toBeTruthy()
})

test('the thanks wait until the gift is saved, and the choice stays when it is not', async () => {
  jest.spyOn(console, 'warn').mockReturnValue()
  const { sent, answer } = await open(true)
  await goOn()
  await goOn()
  await press('Accept Gift')
  expect(sent('useSettingsSaveSettings')).toEqual([
    {
      settings: {
        reward: { type: 'rewards', response: 'Gift from outage', maxCredits: 100, receivedCredits: 100 },
      },
    },
  ])
  expect(screen.queryByText('Thank You!')).toBeNull()
  await answer('useSettingsSaveSettings', { saveSettings: { success: false, message: 'Later' } })
  await press('Accept Gift')
  await answer('useSettingsSaveSettings', { saveSettings: { success: true } })
  expect(screen.getByText('Thank You!')).toBeTruthy()
})

test('a gift whose answer got lost is not offered again if it was given', async () => {
  jest.spyOn(console, 'error').mockReturnValue()
  const { answer, answers } = await open(true)
  await goOn()
  await goOn()
  await press('Accept Gift')
  const settings = { reward: { response: 'Gift from outage' } }
  answers.UserContextGetUser = () => ({ user: { id: 'user', isEligibleForRewards: true, settings } })
  await answer('useSettingsSaveSettings', new Error('No connection'))
  await wait()
  expect(screen.getByText("You've already claimed your gift!")).toBeTruthy()
})
