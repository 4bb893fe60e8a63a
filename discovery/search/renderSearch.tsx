import { act } from '@testing-library/react-native'
import type { ReactNode } from 'react'

import { flagAnswer } from '../../foundation/graphql/fakeNetwork'
import { renderScreen } from '../../foundation/testing/renderScreen'
import type { CardScenario } from '../card/CardSearchable'
import { useSearchContent } from './SearchContentProvider'
import type { SearchFilters, SearchScreen } from './searchFilters'
import { SearchProvider, useFilters } from './SearchProvider'

type SearchSetUp = Parameters<typeof renderScreen>[1] & {
  screen: SearchScreen
  /** Whose profile it is. */
  username?: string
  /** The query of the screen's address. */
  query?: string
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
  query = '',
  settings = {},
  flags = {},
  find = () => [],
  children,
  ...situation
}: SearchSetUp) {
  const seen = {} as { filters: ReturnType<typeof useFilters>; content: ReturnType<typeof useSearchContent> }

  function Probe() {
    seen.filters = useFilters()
    seen.content = useSearchContent()
    return children
  }
  const app = await renderScreen(
    <SearchProvider screen={screen} username={username}>
      <Probe />
    </SearchProvider>,
    {
      path: `/${screen}${query}`,
      settings: { contentRatingPreference: 'Teen', ...settings },
      answers: {
        GetFlagVariations: () => flagAnswer(flags),
        ...Object.fromEntries(
          Object.entries(searches).map(([name, key]) => [
            name,
            async ({ input }: Record<string, unknown>) => ({ [key]: await find(input as SearchFilters) }),
          ]),
        ),
      },
      ...situation,
    },
  )

  return {
    ...app,
    /** What the screen's components read. */
    seen,
    /** The searches the service was asked for, each with its tier. */
    sentSearches: () =>
      Object.entries(searches).flatMap(([name, key]) =>
        app.sent(name).map(({ input }) => ({ tier: key, input })),
      ),
    change: (filters: SearchFilters) => act(async () => seen.filters.setFilters(filters)),
  }
}
