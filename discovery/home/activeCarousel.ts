/*
 * Shares the index of the active carousel and its setter with the components below the provider.
 */
import { createContext } from '../../kit'

interface ActiveCarousel {
  activeCarouselIndex: number
  setActiveCarouselIndex: (index: number) => void
}

const [Provider, useContext] = createContext<ActiveCarousel>('ActiveCarouselIndexContext')

export const _ActiveCarouselIndexProvider = Provider
export const useActiveCarouselIndex = () => useContext('useActiveCarouselIndex')
