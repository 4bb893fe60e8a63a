import { gql } from '@apollo/client'
import { useQuery } from '@apollo/client/react'

import { CardFragments } from '../../discovery/card/CardSearchable'
import { getRatingsUpToHighest } from '../../discovery/ratings/contentRatings'
import type { Operation, UseContentAdventuresSearchableFragment } from '../../foundation/graphql/operations'
import { useSettings } from '../../foundation/settings/SettingsProvider'
import { uniqueById } from '../../foundation/graphql/uniqueById'
import { useFurtherPages } from '../../foundation/graphql/useFurtherPages'

const GET_CONTENT_ADVENTURES: Operation<'GetContentAdventures'> = gql`
  query GetContentAdventures($input: SearchInput) {
    searchHourCache(input: $input) {
      id
      deletedAt
      ...CardSearchable
    }
  }
  ${CardFragments.searchable}
`

interface ContentAdventuresOptions {
  content: UseContentAdventuresSearchableFragment
  /** Holds the question back. */
  skip: boolean
}

/** The published adventures that people started from a scenario. */
export function useContentAdventures({ content, skip }: ContentAdventuresOptions) {
  const { settings } = useSettings()
  const input = {
    contentType: 'adventure',
    screen: content.contentType,
    parentContentId: content.id,
    published: true,
    safe: settings?.safeSearch,
    contentRatingFilters: getRatingsUpToHighest(settings ?? {}),
  }
  const { data, loading, fetchMore } = useQuery(GET_CONTENT_ADVENTURES, {
    variables: { input },
    skip: skip || !settings,
  })
  const adventureList = data?.searchHourCache ?? undefined

  const { loadedAll, paginate } = useFurtherPages({
    list: JSON.stringify(input),
    count: adventureList?.length,
    loading,
    async loadPage(offset, isWanted) {
      let hasGrown = false
      await fetchMore({
        variables: { input: { ...input, offset } },
        updateQuery(answer, { fetchMoreResult: { searchHourCache: page } }) {
          const list = answer.searchHourCache
          if (!page) throw new Error('A page of adventures without adventures')
          if (!list || !isWanted()) return answer
          const longer = uniqueById([...list, ...page])
          hasGrown = longer.length > list.length
          return { searchHourCache: longer }
        },
      })
      return hasGrown
    },
  })

  // One's own may have gone to the trash while they were on their way.
  const kept = adventureList?.filter(({ deletedAt }) => !deletedAt)
  return { adventureList: kept, loading, loadedAll, paginate }
}

useContentAdventures.fragments = {
  searchable: gql`
    fragment UseContentAdventuresSearchable on Searchable {
      id
      contentType
    }
  `,
}
