import { useApolloClient } from '@apollo/client/react'
import { Image } from 'expo-image'
import { useEffect, useEffectEvent, useState } from 'react'

import { usePath } from '../../foundation/paths/usePath'
import { deviceType, platform } from '../../foundation/platform/platform'
import { useSettings } from '../../foundation/settings/SettingsProvider'
import { loadPagesAhead } from '../../foundation/startup/pagesAhead'
import { GET_RECENTLY_PLAYED, RECENTLY_PLAYED } from '../actions/recentlyPlayed'
import { carouselInput, carouselSearches } from '../carousels/carouselSearch'
import { GET_CAROUSELS, useCarousels } from '../carousels/useCarousels'
import { firstNews, GET_BANNERS, pictureOf } from '../news/useNewsContent'

/*
 * Who starts the app at home sees the stories sooner when they are asked for before the screen is there: the rest of
 * the start-up takes about as long as the answers.
 */

/** On a tablet a hosted page is home, and asks for itself. */
const useStartsAtHome = () => {
  const path = usePath().join('/')
  const [startsAtHome] = useState(path === '/' && deviceType !== 'tablet')
  return startsAtHome
}

/** The screen asks again, and deals with the failure. */
const leaveToScreen = () => {}

/** On any other page nothing says when its reader has all they came for. */
const WELL_STARTED = 3000

/** Asks what needs no user record. */
export function HomeAhead() {
  const client = useApolloClient()
  const startsAtHome = useStartsAtHome()
  useEffect(() => {
    if (!startsAtHome) return
    client.query({ query: GET_CAROUSELS, variables: { platform } }).catch(leaveToScreen)
    client
      .query({ query: GET_BANNERS, variables: { platform } })
      .then(({ data }) => {
        const [first] = firstNews(data?.banners ?? [])
        if (first) void Image.prefetch(pictureOf(first))
      })
      .catch(leaveToScreen)
    client.query({ query: GET_RECENTLY_PLAYED, variables: RECENTLY_PLAYED }).catch(leaveToScreen)
  }, [client, startsAtHome])
  useEffect(() => {
    if (startsAtHome) return
    const timer = setTimeout(loadPagesAhead, WELL_STARTED)
    return () => clearTimeout(timer)
  }, [startsAtHome])
  return null
}

/** Asks for the stories, which depend on who is looking. */
export function CarouselsAhead() {
  const startsAtHome = useStartsAtHome()
  return startsAtHome && <Searches />
}

function Searches() {
  const client = useApolloClient()
  const { settings } = useSettings()
  const { carousels } = useCarousels()

  const askForStories = useEffectEvent(() => {
    for (const carousel of carousels) {
      const search = carouselSearches.get(carousel.display?.cachingBehavior)
      const variables = { input: carouselInput(carousel, settings) }
      if (search) client.query({ query: search.query, variables }).catch(leaveToScreen)
    }
  })
  useEffect(() => askForStories(), [carousels])
  return null
}
