/*
 * Fetches the banners for this platform, keeps the first few by priority and gives each an
 * onPress. A press is reported first and then leads to a page of the app or to an outside address.
 * While no data is there the list is empty, and loading tells the two kinds of empty apart.
 */
import { gql } from '@apollo/client'
import { useQuery } from '@apollo/client/react'
import { useRouter, type Href } from 'expo-router'
import { useMemo } from 'react'

import type { GetBannersQuery, Operation } from '../../foundation/graphql/operations'
import { platform } from '../../foundation/platform/platform'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { openAddress, useEvent } from '../../kit'

export const GET_BANNERS: Operation<'GetBanners'> = gql`
  query GetBanners($platform: String!) {
    banners(platform: $platform) {
      id
      bannerName
      eyebrow
      title
      description
      callToAction
      iconName
      buttonIconName
      buttonUrl
      buttonUrlType
      buttonTheme
      imageUrl
      priority
      accentColor
    }
  }
`

export type Banner = NonNullable<GetBannersQuery['banners']>[number]

/** A banner and what its button does. */
export type NewsItem = Banner & { onPress: () => void }

const MOST = 4

/** `loading` tells news that may still come from none. */
export function useNewsContent(): { news: readonly NewsItem[]; loading: boolean } {
  const router = useRouter()
  const { sendUserEvent } = useEvents()
  const { data, loading } = useQuery(GET_BANNERS, { variables: { platform } })

  // The event goes out before the address is looked at, so a banner without one still counts as
  // pressed.
  const follow = useEvent(({ bannerName, buttonUrl, buttonUrlType }: Banner) => {
    sendUserEvent({ eventName: 'banner_pressed', eventVariation: bannerName ?? undefined })
    if (!buttonUrl) return
    // The cast is unchecked: the server must send a route that the app knows. A type other than
    // these two opens nothing.
    if (buttonUrlType === 'internal') router.push(buttonUrl as Href)
    if (buttonUrlType === 'external') void openAddress(buttonUrl)
  })

  // Keeps the same array between renders until the data or follow changes; the carousel's effect
  // and its memoized children depend on that identity.
  const news = useMemo(
    () => firstNews(data?.banners ?? []).map((banner) => ({ ...banner, onPress: () => follow(banner) })),
    [data, follow],
  )
  return { news, loading }
}

/** Its address, for the back of the page. */
export const pictureOf = ({ imageUrl }: Pick<Banner, 'imageUrl'>) => `${imageUrl ?? ''}/public`

/**
 * Lowest number first, and a missing priority counts as 0: of 3, null, 1, 5 and 2 the list keeps
 * null, 1, 2 and 3. Equal priorities stay in the server's order. The copy is needed because sort
 * works in place and would change the query's result.
 */
export const firstNews = <News extends Pick<Banner, 'priority'>>(banners: readonly News[]) =>
  [...banners].sort((one, other) => (one.priority ?? 0) - (other.priority ?? 0)).slice(0, MOST)
