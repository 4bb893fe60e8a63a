/*
 * Works out which ratings are ticked from the user's settings, and changes them. A toggle passes
 * the access check, is reported, and then goes to save, which updates the list at hand before the
 * settings are stored. If storing fails, the list gets the earlier ratings back. The filters and
 * the highest rating are saved together, so the two settings agree.
 */
import { useRef } from 'react'

import { useAccess } from '../../foundation/access/useAccess'
import { useSettings } from '../../foundation/settings/SettingsProvider'
import { useSaveChoice } from '../../foundation/settings/useSaveChoice'
import { useEvents } from '../../foundation/telemetry/useEvents'
import type { SearchFilters } from '../search/searchFilters'
import { getHighestRating, ladderUpTo, ratingLadder } from './contentRatings'

const descriptions: Record<string, string> = {
  Everyone: 'See content suitable for all ages. May only contain mild violence or language.',
  Teen: 'See content suitable for readers aged 13 and above. May include moderate violence, suggestive themes, crude humor, and/or infrequent use of strong language.',
  Mature:
    'See content suitable for readers aged 17 and above. May contain mature themes, including intense violence, gore, sexual content and/or strong language. May not contain disturbing content. May not contain extended / explicit sexual content.',
  Unrated:
    'See content that has not yet been rated or is not appropriate for a mature content rating. Unrated content must not violate any guidelines that would make it unpublishable.',
}

const options = ratingLadder.map((rating) => ({ label: rating, value: rating }))

/** The ratings the user has chosen, and a way to change them. `setFilters` also changes the list at hand. */
export function useContentRatings(setFilters?: (change: SearchFilters) => void) {
  const { settings } = useSettings()
  const saveChoice = useSaveChoice()
  const { requireVerify } = useAccess()
  const { sendUserEvent } = useEvents()
  const { contentRatingFilters, contentRatingPreference, safeSearch } = settings ?? {}

  // Used when no filters are stored: a preference of "Mature" ticks "Everyone", "Teen" and
  // "Mature", and no preference ticks "Everyone" alone.
  const ratingsByPreference = contentRatingPreference ? ladderUpTo(contentRatingPreference) : ['Everyone']
  const selectedRatings = contentRatingFilters?.length ? contentRatingFilters : ratingsByPreference
  // Safe search takes away the box for "Unrated" but not a stored choice of it, so selectedRatings
  // may hold a rating without a box.
  const contentRatingOptions = options.filter(({ value }) => value !== 'Unrated' || !safeSearch)

  /** Says whether the change was made; if not, the modal that says why is open. */
  function toggleContentRating(
    rating: string,
    checked: boolean,
    eventName = 'content_rating_filter_changed',
  ): boolean {
    // Comes first, so that a refused change is neither reported nor saved.
    if (!requireVerify()) return false
    sendUserEvent({ eventName, eventVariation: rating })

    // Taking the rating out first prevents duplicates when it is added again. A new tick goes to
    // the end, so the order is that of ticking and not of the ladder.
    const others = selectedRatings.filter((selected) => selected !== rating)
    const ratings = checked ? [...others, rating] : others
    // With safe search a stored "Unrated" has no box, and alone would list nothing.
    const isAnyShown = contentRatingOptions.some(({ value }) => ratings.includes(value))
    // Unticking "Teen" from "Teen" and "Unrated" under safe search leaves "Unrated", which has no
    // box, so "Everyone" is saved instead.
    const chosen = isAnyShown ? ratings : ['Everyone']
    // Not awaited: the true returned below means that the change was accepted, not that it is
    // stored.
    void save(chosen)
    return true
  }

  // Numbers the changes across renders without causing one.
  const changes = useRef(0)
  /** The list follows at once, and goes back with the boxes. */
  async function save(chosen: string[]) {
    const change = ++changes.current
    setFilters?.({ contentRatingFilters: chosen })
    const isSaved = await saveChoice({
      contentRatingFilters: chosen,
      contentRatingPreference: getHighestRating(chosen),
    })
    // Only the latest change may take the list back. If change 1 fails after change 2 was made,
    // the count is 2 and the newer choice stays. selectedRatings is the value from the render in
    // which the toggle was made, and so from before this change.
    if (!isSaved && change === changes.current) setFilters?.({ contentRatingFilters: selectedRatings })
  }

  return {
    selectedRatings,
    contentRatingOptions,
    toggleContentRating,
    getHighestRating,
    // Describes the highest ticked rating alone; if none is on the ladder, that is "Everyone".
    getContentRatingDescription: () => descriptions[getHighestRating(selectedRatings)],
    safeSearch,
  }
}
