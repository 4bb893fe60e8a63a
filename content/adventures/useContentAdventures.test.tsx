import { act, renderHook, waitFor } from '@testing-library/react-native'

import { scenarioOf } from '../../discovery/card/fakeStories'
import { scriptedService } from '../../foundation/testing/scriptedService'
import { useContentAdventures } from './useContentAdventures'

const teen = { safeSearch: true, contentRatingPreference: 'Teen', contentRatingFilters: ['Teen'] }
let mockSettings = teen
jest.mock('../../foundation/settings/SettingsProvider', () => ({
  useSettings: () => ({ settings: mockSettings }),
}))

const PAGE = 50

test('adventures are asked for once they are to be shown, page by page, and come back at once', async () => {
  const played = Array.from({ length: 60 }, (_, index) => scenarioOf(`${index}`))
  const service = scriptedService({
    GetContentAdventures: ({ input }) => {
      const { offset = 0 } = input as { offset?: number }
      return { searchHourCache: played.slice(offset, offset + PAGE) }
    },
  })
  const { result, rerender } = renderHook(
    ({ skip }: { skip: boolean }) => useContentAdventures({ content: scenarioOf('inn'), skip }),
    { wrapper: service.wrapper, initialProps: { skip: true } },
  )
  const sent = () => service.sent('GetContentAdventures').map(({ input }) => input)
  const paginate = () => act(async () => result.current.paginate())
  await act(async () => {})
  expect(sent()).toEqual([])

  const shows = (count: number) => waitFor(() => expect(result.current.adventureList).toHaveLength(count))
  rerender({ skip: false })
  await shows(50)
  await paginate()
  await shows(60)
  await paginate()
  await waitFor(() => expect(result.current.loadedAll).toBe(true))
  await paginate()
  const input = {
    contentType: 'adventure',
    screen: 'scenario',
    parentContentId: 'inn',
    published: true,
    safe: true,
    contentRatingFilters: ['Everyone', 'Teen'],
  }
  expect(sent()).toEqual([input, { ...input, offset: 50 }, { ...input, offset: 60 }])

  rerender({ skip: true })
  rerender({ skip: false })
  expect(result.current.adventureList).toHaveLength(60)

  mockSettings = { ...teen, safeSearch: false }
  rerender({ skip: false })
  await shows(50)
  await paginate()
  await shows(60)
})
