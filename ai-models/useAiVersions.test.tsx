import { act } from '@testing-library/react-native'

import type { UserSettings } from '../foundation/settings/SettingsProvider'
import { renderScreen, wait } from '../foundation/testing/renderScreen'
import { offered, version } from './testVersions'
import { useAiVersions } from './useAiVersions'

const SAVE = 'useSettingsSaveSettings'
const usual = version('barnaby', { isDefaultFree: true })
const latest = version('thorne-2', { isDefaultPromo: true })
const away = version('hesper', {}, { available: false })
const list = [version('thorne-3', {}, { available: false }), latest, version('thorne-1'), usual, away]

/** A screen on which two parts use the list, as most do. */
async function openModels(settings: UserSettings = {}, versions = list) {
  const seen = {} as { models: ReturnType<typeof useAiVersions> }
  function Part() {
    seen.models = useAiVersions()
    return null
  }
  const screen = await renderScreen(
    <>
      <Part />
      <Part />
    </>,
    { settings, answers: { GetAiVersions: () => offered(...versions) } },
  )
  return {
    ...screen,
    models: () => seen.models,
    saved: () => screen.sent(SAVE).map(({ settings }) => settings),
    act: async (change: (models: typeof seen.models) => void) => {
      await act(async () => change(seen.models))
      await wait()
    },
  }
}

test.each([
  ['nobody has chosen', {}, ''],
  ['the service has given up', { storyAiVersionName: 'sprocket' }, 'sprocket'],
])('a model that %s gives way to the usual one, once', async (_, settings, before) => {
  const { models, saved, sent } = await openModels(settings)
  expect(saved()).toEqual([{ storyAiVersionName: 'barnaby' }])
  expect(models().activeAiVersion).toMatchObject({ id: 'barnaby' })
  const events = sent('EventHookSendEventNative').map(({ input }) => input)
  expect(events).toMatchObject([
    { eventName: 'ai_model_switched_from', metadata: { versionName: before } },
    { eventName: 'ai_model_switched_to', metadata: { versionName: 'barnaby' } },
  ])
})

test('a usual model that is not to be had is chosen for nobody', async () => {
  const { models, saved } = await openModels({}, [{ ...usual, available: false }, latest])
  expect(saved()).toEqual([])
  expect(models().activeAiVersion).toBeUndefined()
})

test('after a refusal the usual model is chosen again only from a newly loaded list', async () => {
  jest.spyOn(console, 'warn').mockReturnValue()
  const { saved, answer, act, toast } = await openModels()
  await answer(SAVE, { saveSettings: { success: false, message: 'Not now' } })
  await wait()
  expect(saved()).toHaveLength(1)
  expect(toast()).toBeUndefined()
  await act((models) => models.refetch())
  expect(saved()).toHaveLength(2)
})

test.each<[string, (models: ReturnType<typeof useAiVersions>) => void, object[]]>([
  ['an engine', (models) => models.setModelEngine('thorne'), [{ storyAiVersionName: 'thorne-2' }]],
  ['an engine that is away', (models) => models.setModelEngine('hesper'), []],
  ['a version that is away', (models) => models.setVersion({ versionName: 'hesper' }), []],
  [
    'the latest model',
    (models) => models.changeToDefaultPremiumModel({ safeModeSetting: 'mature' }),
    [{ storyAiVersionName: 'thorne-2', safeModeSetting: 'mature' }],
  ],
  ['a model for safe settings where there is none', (models) => models.changeToDefaultSafeModel(), []],
])('choosing %s', async (_, choose, expected) => {
  const { act, saved } = await openModels({ storyAiVersionName: 'barnaby' })
  await act(choose)
  expect(saved()).toEqual(expected)
})

test('changing to the latest model changes nothing for those who have it', async () => {
  const { act, saved } = await openModels({ storyAiVersionName: 'thorne-2' })
  await act((models) => models.changeToDefaultPremiumModel({ safeModeSetting: 'mature' }))
  expect(saved()).toEqual([])
})

test('a list that fails to load again is told, and the earlier one stays', async () => {
  const { act, answers, models, toast } = await openModels({ storyAiVersionName: 'barnaby' })
  answers.GetAiVersions = () => {
    throw new Error('The service is asleep')
  }
  await act((models) => models.refetch())
  expect(toast()?.title).toBe('Error getting AI versions: The service is asleep')
  expect(models().aiVersions).toHaveLength(list.length)
  expect(models().activeAiVersion).toMatchObject({ id: 'barnaby' })
})
