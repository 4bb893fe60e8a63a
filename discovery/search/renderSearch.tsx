import { act } from '@testing-library/react-native'
import { Stack } from 'expo-router'
import { renderRouter } from 'expo-router/testing-library'
import { useContext, type ReactNode } from 'react'

import { flagAnswer, newUser } from '../../foundation/graphql/fakeNetwork'
import { scriptedClient } from '../../foundation/graphql/scriptedClient'
import { SettingsProvider, type UserSettings } from '../../foundation/settings/SettingsProvider'
import { UserContext } from '../../foundation/user/useUser'
import { config, TamaguiProvider } from '../../kit'
import type { CardScenario } from '../card/CardSearchable'
import { useSearchContent } from './SearchContentProvider'
import type { SearchFilters, SearchScreen } from './searchFilters'
import { SearchProvider, useFilters } from './SearchProvider'

interface SearchSetUp {
  screen: SearchScreen
  /** Whose profile it is. */
  username?: string
  address?: string
  settings?: UserSettings
  flags?: Record<string, string>
  /** Answers a search of any tier. */
  find?: (input: SearchFilters & { offset?: number }) => CardScenario[] | Promise<CardScenario[]>
  children?: ReactNode
}

const searches = {
  GetSearchDataNoCache: 'searchNoCache',
  GetSearchDataMinuteCache: 'searchMinuteCache',
  GetSearchDataHourCache: 'searchHourCache',
  GetSearchDataDayCache: 'searchDayCache',
}

/** For tests: a searching screen of Mira's, over a service that finds what `find` says. */
export async function renderSearch({
  screen,
  username,
  address = '',
  settings = {},
  flags = {},
  find = () => [],
  children,
}: SearchSetUp) {
  const service = scriptedClient({
    GetFlagVariations: () => flagAnswer(flags),
    ...Object.fromEntries(
      Object.entries(searches).map(([name, key]) => [
        name,
        async ({ input }: Record<string, unknown>) => ({ [key]: await find(input as SearchFilters) }),
      ]),
    ),
  })
  const user = {
    ...newUser({ sub: 'mira' }),
    username: 'mira',
    settings: { contentRatingPreference: 'Teen', ...settings },
  }
  const seen = {} as { filters: ReturnType<typeof useFilters>; content: ReturnType<typeof useSearchContent> }

  function Probe() {
    seen.filters = useFilters()
    seen.content = useSearchContent()
    return children
  }
  const Page = () => (
    <SearchProvider screen={screen} username={username}>
      <Probe />
    </SearchProvider>
  )
  const Layout = () => (
    <TamaguiProvider config={config} defaultTheme="dark">
      <UserContext value={{ ...useContext(UserContext), user }}>
        <SettingsProvider>
          <Stack screenOptions={{ headerShown: false }} />
        </SettingsProvider>
      </UserContext>
    </TamaguiProvider>
  )
  const page = renderRouter(
    { _layout: Layout, [screen]: Page, signin: () => null },
    { initialUrl: `/${screen}${address}`, wrapper: service.wrapper },
  )
  await act(async () => {})

  return {
    ...service,
    /** What the screen's components read. */
    seen,
    params: () => page.getSearchParams(),
    /** The searches the service was asked for, each with its tier. */
    sentSearches: () =>
      Object.entries(searches).flatMap(([name, key]) =>
        service.sentAs(name).map(({ input }) => ({ tier: key, input })),
      ),
    sentEvents: () =>
      service
        .sentAs('EventHookSendEventNative')
        .map(({ input }) => (input as { eventName: string }).eventName),
    change: (filters: SearchFilters) => act(async () => seen.filters.setFilters(filters)),
  }
}
