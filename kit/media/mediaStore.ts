import { useMedia } from 'tamagui'
import { create } from 'zustand'

export type MediaName =
  'desktop' | 'laptop' | 'tablet' | 'mobile' | 'isDesktop' | 'isLaptop' | 'isTablet' | 'isMobile'

export type MediaFlags = Record<MediaName, boolean>

const noneYet: MediaFlags = {
  desktop: false,
  laptop: false,
  tablet: false,
  mobile: false,
  isDesktop: false,
  isLaptop: false,
  isTablet: false,
  isMobile: false,
}

/** One copy of the window's size class for all readers; only `UseMediaProvider` writes it. */
export const useMediaStore = create<MediaFlags>(() => noneYet)

export const useMediaFaster = (): MediaFlags => useMediaStore()

export function useLiveMedia(): MediaFlags {
  const { desktop, laptop, tablet, mobile, isDesktop, isLaptop, isTablet, isMobile } = useMedia()
  return { desktop, laptop, tablet, mobile, isDesktop, isLaptop, isTablet, isMobile }
}
