import { act } from '@testing-library/react-native'

import { catchUp } from '../../foundation/graphql/reconnection'
import { useSettings, type UserSettings } from '../../foundation/settings/SettingsProvider'
import { mira, renderScreen, wait } from '../../foundation/testing/renderScreen'
import { gameDisplayState } from '../../play-host/gameplay/gameDisplayState'
import { StoryVersionSettingsProvider } from './StoryVersionSettingsProvider'
import { useStoryVersionSettings } from './useStoryVersionSettings'

const SAVE = 'SaveStoryVersionSettings'

/** The settings of a story that Old Barnaby writes; Odalys Thorne has others. */
async function openSettings() {
  const seen = {} as {
    story: ReturnType<typeof useStoryVersionSettings>
    setSettings: (changes: UserSettings) => void
  }
  function Reader() {
    seen.story = useStoryVersionSettings()
    seen.setSettings = useSettings().setSettings
    return null
  }
  const screen = await renderScreen(
    <StoryVersionSettingsProvider>
      <Reader />
    </StoryVersionSettingsProvider>,
    {
      path: '/trial/adventure/short1',
      settings: { storyAiVersionName: 'barnaby' },
      answers: {
        GetStoryVersionSettings: ({ versionName }) => ({
          versionSettings: versionName === 'barnaby' ? { topK: 40, seed: 7 } : { topK: 90 },
        }),
        useSettingsSaveSettings: ({ settings }) => ({
          saveSettings: { success: true, user: { id: mira, settings } },
        }),
      },
    },
  )
  return {
    ...screen,
    shown: () => seen.story.storyVersionSettings,
    change: (changes: UserSettings) => act(async () => seen.story.setStoryVersionSettings(changes)),
    chooseModel: async (storyAiVersionName: string) => {
      await act(async () => seen.setSettings({ storyAiVersionName }))
      await wait()
    },
  }
}

const isBusy = () => gameDisplayState.getState().loadingVisible

test('changes show at once and are saved together when no more follow', async () => {
  const { shown, change, sent, answer, events } = await openSettings()
  await change({ topK: 50 })
  await wait(900)
  await change({ temperature: 1 })
  expect(shown()).toEqual({ topK: 50, temperature: 1, seed: 7 })
  expect(isBusy()).toBe(true)
  await wait(900)
  expect(sent(SAVE)).toEqual([])
  await wait(200)
  expect(sent(SAVE)).toEqual([{ settings: { topK: 50, temperature: 1 }, adventureShortId: 'short1' }])

  await answer(SAVE, { saveVersionSettings: { success: true } })
  expect(isBusy()).toBe(false)
  expect(shown()).toEqual({ topK: 50, temperature: 1, seed: 7 })
  expect(events()).toContain('settings_updated')
})

test('what the service refuses stays on the screen, and goes out with the next change', async () => {
  const { shown, change, sent, answer, toast } = await openSettings()
  await change({ topK: 50, topP: 0.5 })
  await wait(1100)
  await change({ topP: 0.6 })
  await answer(SAVE, { saveVersionSettings: { success: false, message: 'Not now' } })
  expect(toast()?.title).toBe('Error saving settings. Not now')
  expect(isBusy()).toBe(false)
  expect(shown()).toMatchObject({ topK: 50, topP: 0.6 })
  await wait(1100)
  expect(sent(SAVE).at(-1)).toMatchObject({ settings: { topK: 50, topP: 0.6 } })
})

test('another model brings its own settings, and what was not saved for the last one is dropped', async () => {
  const { shown, change, chooseModel, sent } = await openSettings()
  await change({ topK: 50 })
  await chooseModel('thorne')
  await wait(2000)
  expect(shown()).toEqual({ topK: 90 })
  expect(isBusy()).toBe(false)
  expect(sent(SAVE)).toEqual([])
})

test('what is changed before the settings of another model have come gives way to them', async () => {
  const { shown, change, chooseModel, answers, answer } = await openSettings()
  delete answers.GetStoryVersionSettings
  await chooseModel('thorne')
  await change({ topK: 50, rawModelOutput: true })
  await answer('GetStoryVersionSettings', { versionSettings: { topK: 90 } })
  expect(shown()).toEqual({ topK: 90 })
})

test('settings that were lost on the way come once the service can be reached again', async () => {
  const { shown, chooseModel, answers, answer, client } = await openSettings()
  const { GetStoryVersionSettings } = answers
  delete answers.GetStoryVersionSettings
  await chooseModel('thorne')
  await answer('GetStoryVersionSettings', new Error('No connection'))
  expect(shown()).toEqual({ topK: 40, seed: 7 })

  answers.GetStoryVersionSettings = GetStoryVersionSettings
  await act(async () => catchUp(client))
  await wait()
  expect(shown()).toEqual({ topK: 90 })
})
