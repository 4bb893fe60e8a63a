import { act, renderHook } from '@testing-library/react-native'
import { useContext, type ReactNode } from 'react'

import { newUser } from '../../foundation/graphql/fakeNetwork'
import type { SearchInput } from '../../foundation/graphql/operations'
import { scriptedService } from '../../foundation/testing/scriptedService'
import { SettingsProvider } from '../../foundation/settings/SettingsProvider'
import { UserContext } from '../../foundation/user/useUser'
import { scenarioOf } from '../card/fakeStories'
import { useCarouselData } from './useCarouselData'

test('the stories stay while those of another rating are on their way', async () => {
  let contentRatingPreference = 'Teen'
  const service = scriptedService({
    GetCarouselContentDayCache: ({ input }) => ({
      searchDayCache: [scenarioOf(`${(input as SearchInput).contentRatingFilters?.at(-1)}`)],
    }),
  })
  const Providers = ({ children }: { children: ReactNode }) => {
    const user = { ...newUser({ sub: 'mira' }), settings: { contentRatingPreference, safeSearch: true } }
    return (
      <UserContext value={{ ...useContext(UserContext), user }}>
        <SettingsProvider>{children}</SettingsProvider>
      </UserContext>
    )
  }
  const row = { id: 'row', display: { cachingBehavior: 'oneDay' } }
  const { result, rerender } = renderHook(() => useCarouselData(row).data?.map(({ id }) => id), {
    wrapper: ({ children }: { children: ReactNode }) => (
      <service.wrapper>
        <Providers>{children}</Providers>
      </service.wrapper>
    ),
  })
  expect(result.current).toBeUndefined()
  await act(async () => {})
  expect(result.current).toEqual(['Teen'])

  contentRatingPreference = 'Mature'
  rerender({})
  expect(result.current).toEqual(['Teen'])
  await act(async () => {})
  expect(result.current).toEqual(['Mature'])
})
