import { CombinedGraphQLErrors } from '@apollo/client'
import { skipToken, useQuery } from '@apollo/client/react'
import { useMemo, useState } from 'react'

import { useSettings } from '../../foundation/settings/SettingsProvider'
import { searchCaches } from '../search/searchCaches'
import type { Carousel } from './carousel'
import { capPerAuthor, carouselInput, carouselSearches } from './carouselSearch'

/** The stories of a carousel, none while they haven't arrived. */
export function useCarouselData(carousel: Carousel) {
  const { settings } = useSettings()
  const search = carouselSearches.get(carousel.display?.cachingBehavior)
  const { query, key } = search ?? searchCaches[0]
  const { data, previousData, loading, error } = useQuery(
    query,
    search ? { variables: { input: carouselInput(carousel, settings) } } : skipToken,
  )

  // A carousel that the service refused once stays away, rather than push the page down under the reader's finger.
  // One that a lost connection held back is only late.
  const [hasFailed, setHasFailed] = useState(false)
  if (CombinedGraphQLErrors.is(error) && !hasFailed) setHasFailed(true)

  const maxPerUser = carousel.details?.maxPerUser
  // With other ratings the old stories stay until the new ones are here, or the page would lose its height.
  const stories = (data ?? previousData)?.[key]
  const items = useMemo(
    () =>
      stories &&
      capPerAuthor(
        // One's own may have gone to the trash while they were on their way.
        stories.filter(({ deletedAt }) => !deletedAt),
        maxPerUser,
      ),
    [stories, maxPerUser],
  )
  return { data: items ?? undefined, loading, error: hasFailed }
}
