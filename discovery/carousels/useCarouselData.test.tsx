import { act } from '@testing-library/react-native'

import { globalModalsState } from '../../foundation/modals/modalState'
import { useSettings } from '../../foundation/settings/SettingsProvider'
import { renderHookOnScreen } from '../../foundation/testing/renderScreen'
import { useDeleteContent } from '../actions/trash'
import { scenarioOf } from '../card/fakeStories'
import { useCarouselData } from './useCarouselData'

test('the stories stay while those of another rating are on their way', async () => {
  const row = { id: 'row', display: { cachingBehavior: 'oneDay' } }
  const { result, sent, answer } = await renderHookOnScreen(
    () => ({ stories: useCarouselData(row).data?.map(({ id }) => id), ...useSettings() }),
    { settings: { contentRatingPreference: 'Teen' } },
  )
  const QUERY = 'GetCarouselContentDayCache'
  expect(result.current.stories).toBeUndefined()
  await answer(QUERY, { searchDayCache: [scenarioOf('teen')] })
  expect(result.current.stories).toEqual(['teen'])

  await act(async () => void result.current.setSettings({ contentRatingPreference: 'Mature' }))
  expect(sent(QUERY)).toMatchObject([
    { input: { contentRatingFilters: ['Everyone', 'Teen'] } },
    { input: { contentRatingFilters: ['Everyone', 'Teen', 'Mature'] } },
  ])
  expect(result.current.stories).toEqual(['teen'])
  await answer(QUERY, { searchDayCache: [scenarioOf('mature')] })
  expect(result.current.stories).toEqual(['mature'])
})

test('a story that is deleted while its carousel loads stays away', async () => {
  const row = { id: 'row', display: { cachingBehavior: 'oneDay' } }
  const { result, answer } = await renderHookOnScreen(() => ({
    stories: useCarouselData(row).data?.map(({ id }) => id),
    remove: useDeleteContent(),
  }))
  const [kept, deleted] = [scenarioOf('kept'), scenarioOf('deleted')]
  await act(async () => result.current.remove({ content: deleted }))
  await act(async () => void globalModalsState.getState().dialogState?.onAccept?.())
  const scenario = { ...deleted, deletedAt: '2026-02-01T00:00:00Z' }
  await answer('UseDeleteScenario', { deleteScenario: { success: true, message: '', scenario } })
  await answer('GetCarouselContentDayCache', { searchDayCache: [kept, deleted] })
  expect(result.current.stories).toEqual(['kept'])
})
