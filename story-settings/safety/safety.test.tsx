import { screen } from '@testing-library/react-native'
import { useState, type ReactElement } from 'react'

import { offered, version } from '../../ai-models/testVersions'
import { globalModalsState } from '../../foundation/modals/modalState'
import type { UserSettings } from '../../foundation/settings/SettingsProvider'
import { deviceStore } from '../../foundation/store/deviceStore'
import { press, renderScreen } from '../../foundation/testing/renderScreen'
import { Text } from '../../kit'
import { ChangeSafeModeModal } from './ChangeSafeModeModal'
import { SafeModeSelect } from './SafeModeSelect'

const models = offered(
  version('barnaby', { isDefaultFree: true }),
  version('plimsoll', { isSafeModel: true }),
  version('thorne', { isDefaultPromo: true }),
  version('clement', { isSafe: true }),
)

function Models() {
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Text onPress={() => setOpen(true)}>Nanny Plimsoll</Text>
      <ChangeSafeModeModal open={isOpen} setOpen={setOpen} />
    </>
  )
}

async function open(element: ReactElement, settings: UserSettings, person = {}) {
  const page = await renderScreen(element, {
    settings: { storyAiVersionName: 'barnaby', safeModeSetting: 'safe', ...settings },
    person,
    answers: { GetAiVersions: () => models },
  })
  return { ...page, saved: () => page.sent('useSettingsSaveSettings').map(({ settings }) => settings) }
}

const openModes = (settings: UserSettings = {}, person = {}) => open(<SafeModeSelect />, settings, person)

test('a guest is asked for an account before anything changes', async () => {
  const { saved, events } = await openModes({}, { isAnonymous: true })
  await press('MODERATE')
  expect(globalModalsState.getState().loginRequiredOpen).toBeTruthy()
  expect(saved()).toEqual([])
  expect(events()).toEqual([])
})

test('a mode that the service refuses goes back, and the person is told', async () => {
  jest.spyOn(console, 'warn').mockReturnValue()
  const { answer, toast } = await openModes({ safeModeSetting: 'moderate' })
  await press('SAFE')
  expect(screen.getByRole('button', { name: 'SAFE' })).toBeSelected()
  await answer('useSettingsSaveSettings', { saveSettings: { success: false, message: 'Not now' } })
  expect(screen.getByRole('button', { name: 'MODERATE' })).toBeSelected()
  expect(toast()?.title).toBe('Error saving settings: Not now')
})

test('the mature mode is for those who say that they are of age', async () => {
  const { saved, events } = await openModes()
  await press('MATURE')
  await press("I'M UNDER 18")
  expect(saved()).toEqual([])
  await press('MATURE')
  await press("I'M OVER 18")
  expect(saved()).toEqual([{ safeModeSetting: 'mature' }])
  expect(events()).toContain('ai_safety_setting_changed')
})

test('a model that cannot do the mature mode is changed together with it', async () => {
  await deviceStore.setItem('userOver18', 'true')
  const { saved } = await openModes({ storyAiVersionName: 'plimsoll' })
  await press('MATURE')
  expect(screen.getByText(/switch you to our latest thorne AI Model\.$/)).toBeVisible()
  await press('Cancel')
  expect(saved()).toEqual([])
  await press('MATURE')
  await press('Proceed')
  expect(saved()).toEqual([{ safeModeSetting: 'mature', storyAiVersionName: 'thorne' }])
})

test('a stricter mode is chosen before a model that needs one', async () => {
  const { saved } = await open(<Models />, { safeModeSetting: 'mature' })
  await press('Nanny Plimsoll')
  expect(screen.getByText(/to use clement, our AI model for both$/)).toBeVisible()
  await press('CONTINUE')
  await press('SAFE')
  await press('MODERATE')
  expect(screen.getByText('Reduces some sexual, hateful, violent, or triggering content')).toBeVisible()
  await press('CANCEL')
  expect(saved()).toEqual([])
  await press('Nanny Plimsoll')
  await press('CONTINUE')
  expect(saved()).toEqual([{ safeModeSetting: 'moderate', storyAiVersionName: 'clement' }])
})
