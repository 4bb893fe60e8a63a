/*
 * Shows a box for each rating on offer and puts an age question before the ones for adults. A tick
 * goes straight to useContentRatings, or is remembered while the modal is open and carried out
 * once the person confirms. The confirmation is read from the device when the component mounts.
 */
import { useEffect, useState } from 'react'

import { Column, TickBox } from '../../kit'
import { FilterHeading } from '../filters/FilterHeading'
import type { SearchFilters } from '../search/searchFilters'
import { isConfirmedOver18, Over18Modal } from './Over18Modal'
import { useContentRatings } from './useContentRatings'

const adultRatings = ['Mature', 'Unrated']

/** The ratings a list shows, as boxes to tick. */
export function SafetyFilter({ setFilters }: { setFilters?: (change: SearchFilters) => void }) {
  const { selectedRatings, contentRatingOptions, toggleContentRating } = useContentRatings(setFilters)
  // False until the device has answered, and also if reading fails, so in doubt the question is
  // asked.
  const [isOver18, setOver18] = useState(false)
  /** What the person wanted to tick when their age was asked. */
  const [asked, setAsked] = useState<string>()
  const [isAsking, setAsking] = useState(false)

  useEffect(() => {
    isConfirmedOver18().then(setOver18, (error) => console.warn('Reading the age check failed:', error))
  }, [])

  // Only ticking can raise the question; an adult rating can be unticked without it.
  function toggle(rating: string, checked: boolean) {
    if (checked && !isOver18 && adultRatings.includes(rating)) {
      setAsked(rating)
      setAsking(true)
    } else toggleContentRating(rating, checked)
  }

  // Calls toggleContentRating directly: toggle would still see the old isOver18 from this render
  // and ask again.
  function selectMature() {
    setOver18(true)
    if (asked) toggleContentRating(asked, true)
    setAsked(undefined)
  }

  return (
    <Column>
      <FilterHeading>Content Rating</FilterHeading>
      {contentRatingOptions.map(({ label, value }) => (
        <TickBox
          key={value}
          label={label}
          checked={selectedRatings.includes(value)}
          onCheckedChange={(checked) => toggle(value, checked)}
        />
      ))}
      <Over18Modal open={isAsking} setOpen={setAsking} selectMature={selectMature} />
    </Column>
  )
}
