import { Bookend } from './Bookend'
import type { Carousel } from './carousel'
import { useListing } from './useListing'

/** The end of one of the service's carousels leads to everything that it shows a part of. */
export function ListingBookend({ carousel }: { carousel: Carousel }) {
  const { display } = carousel
  const openListing = useListing(carousel)
  return (
    <Bookend
      icon={display?.bookendIcon || 'arrow_right'}
      message={display?.bookendMessage || 'Discover more content'}
      onPress={openListing}
    />
  )
}
