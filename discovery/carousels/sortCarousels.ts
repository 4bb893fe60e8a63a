import type { Carousel } from './carousel'

/** The place of a carousel that names none. */
const MIDDLE = 50

interface CarouselOrder {
  carousels: readonly Carousel[]
  /** New people get a selection, in an order of its own. */
  newUser: boolean
}

export function sortCarousels({ carousels, newUser }: CarouselOrder) {
  const placeOf = ({ display }: Carousel) =>
    (newUser && display?.displayOrderNew) || display?.displayOrder || MIDDLE
  return carousels
    .filter(({ display }) => !newUser || (display && 'displayOrderNew' in display))
    .sort((one, other) => placeOf(one) - placeOf(other))
}
