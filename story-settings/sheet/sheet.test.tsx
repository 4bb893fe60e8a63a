import { act, fireEvent, screen, within } from '@testing-library/react-native'
import { BackHandler } from 'react-native'

import { offered, version } from '../../ai-models/testVersions'
import type { UserSettings } from '../../foundation/settings/SettingsProvider'
import { deviceStore } from '../../foundation/store/deviceStore'
import { press, wait } from '../../foundation/testing/renderScreen'
import { renderPlayedStory, resetDisplay } from '../../play-host/gameplay/renderPlayedStory'
import { StorySettingsTrial } from '../trial/StorySettingsTrial'
import { closesAfter, follow } from './sheetDrag'

const engine = (engineName: string) => ({
  engineNameEngine: {
    engineName,
    available: true,
    availableSettings: ['temperature', 'topK', 'contextTokens'],
  },
})
const models = offered(
  version('barnaby', { isDefaultFree: true }, engine('barnaby') as never),
  version('plimsoll', { isSafeModel: true }, engine('plimsoll') as never),
)
const themes = [
  { id: '0', title: 'Dynamic' },
  { id: '1', title: 'Lamplight', spritesheetId: '' },
]

async function openSettings(settings: UserSettings = {}, facts = {}, answers = {}) {
  resetDisplay()
  await deviceStore.setItem('settingsSelectedTab', 'gameplay')
  const app = await renderPlayedStory(<StorySettingsTrial />, {
    path: '/trial/adventure/short1',
    settings: { storyAiVersionName: 'barnaby', ...settings },
    facts,
    answers: {
      GetAiVersions: () => models,
      GetStoryVersionSettings: () => ({ versionSettings: { topK: 40 } }),
      SpriteThemeProviderThemes: () => ({ themes }),
      ...answers,
    },
  })
  await press('Settings')
  await wait(1000)
  return app
}

const type = (label: string, text: string) => {
  const field = screen.getAllByLabelText(label).find((one) => one.props.onChangeText)!
  fireEvent.changeText(field, text)
  fireEvent(field, 'blur')
}

test('two sliders moved at once are both saved, also when the settings close right after', async () => {
  const { sent } = await openSettings()
  await press('Model Settings')
  await press('Got it')
  type('Temperature', '1.6')
  type('Top K', '49.6')
  expect(screen.getByText('Settings at these ranges can cause unexpected behavior')).toBeOnTheScreen()
  await press('appearance')
  await wait(1100)
  expect(sent('SaveStoryVersionSettings')).toEqual([
    { settings: { temperature: 1.6, topK: 50 }, adventureShortId: 'short1' },
  ])
  expect(await deviceStore.getItem('advancedSettings')).toBe('seen')
})

test('a model that needs a stricter safety mode asks for one', async () => {
  const { sent } = await openSettings({ safeModeSetting: 'Mature' })
  await press('Select an AI model')
  fireEvent.press(
    within(screen.getByLabelText('AI Model selection')).getByRole('radio', { name: 'plimsoll' }),
  )
  await wait()
  expect(screen.getByText('Change your safety settings to continue')).toBeOnTheScreen()
  expect(sent('useSettingsSaveSettings')).toEqual([])
})

test('how a model writes can be changed once it is known how it writes now', async () => {
  const { answer } = await openSettings({}, {}, { GetStoryVersionSettings: undefined })
  await press('Testing & Feedback')
  const raw = screen.getByRole('switch', { name: 'Raw Model Output' })
  expect(raw).toBeDisabled()
  expect(screen.queryByText('Model Settings')).toBeNull()
  await answer('GetStoryVersionSettings', { versionSettings: { rawModelOutput: true } })
  expect(raw).toBeEnabled()
  expect(raw).toBeChecked()
  expect(screen.getByText('Model Settings')).toBeOnTheScreen()
})

test("the phone's way back closes the settings and keeps the story", async () => {
  const listen = jest.spyOn(BackHandler, 'addEventListener')
  const { path } = await openSettings()
  await act(async () => listen.mock.lastCall![1]({ type: 'hardwareBackPress', timeStamp: 0 }))
  await wait(2000)
  expect(screen.queryByRole('tab', { name: 'Gameplay' })).toBeNull()
  expect(path()).toBe('/trial/adventure/short1')
})

test('the settings follow no finger that moves on a list above them', async () => {
  await openSettings()
  let panel = screen.getByRole('tab', { name: 'Gameplay' })
  while (!panel.props.onMoveShouldSetResponder) panel = panel.parent!
  const followsFinger = () => {
    const touchBank = [{ touchActive: true, currentTimeStamp: 1, currentPageY: 50, previousPageY: 0 }]
    const touchHistory = {
      numberActiveTouches: 1,
      indexOfSingleActiveTouch: 0,
      mostRecentTimeStamp: 1,
      touchBank,
    }
    const event = { nativeEvent: { touches: [{}] }, touchHistory }
    panel.props.onStartShouldSetResponderCapture(event)
    panel.props.onMoveShouldSetResponderCapture(event)
    return panel.props.onMoveShouldSetResponder(event)
  }
  expect(followsFinger()).toBe(true)
  await press('Select an AI model')
  expect(followsFinger()).toBe(false)
})

test('only the host of a game decides which AI writes it', async () => {
  await openSettings({}, { isOwner: false, userJoined: true })
  expect(screen.getByLabelText('Display settings')).toBeVisible()
  await press('ai models')
  expect(screen.getByText(/only the host can change the AI model settings/)).toBeVisible()
  expect(screen.queryByLabelText('AI settings')).toBeNull()
})

test('a theme that is no longer offered is reset, and one that was not saved can be chosen again', async () => {
  jest.spyOn(console, 'warn').mockReturnValue()
  const { sent, answer } = await openSettings({ themeId: '9' })
  await press(' Okay ')
  await wait(600)
  expect(sent('useSettingsSaveSettings')).toEqual([{ settings: { themeId: '0' } }])
  await answer('useSettingsSaveSettings', { saveSettings: { success: false, message: 'Not now' } })
  await press('appearance')
  fireEvent.press(screen.getByText('Lamplight'))
  expect(screen.getByRole('radio', { name: /Lamplight/ })).toBeChecked()
  await wait(600)
  expect(sent('useSettingsSaveSettings').at(-1)).toEqual({ settings: { themeId: '1' } })
})

test.each([
  [-100, -9.09],
  [0, 0],
  [140, 140],
])('a finger that has moved by %d takes the sheet along by %d', (distance, expected) => {
  expect(follow(distance)).toBeCloseTo(expected)
})

test('a sheet closes beyond a sixth of the screen', () => {
  expect([closesAfter(140, 840), closesAfter(141, 840)]).toEqual([false, true])
})
