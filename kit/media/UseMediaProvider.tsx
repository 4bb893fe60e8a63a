import { useEffect, type ReactNode } from 'react'

import { useMediaStore, useLiveMedia } from './mediaStore'

export function UseMediaProvider({ children }: { children?: ReactNode }) {
  const media = useLiveMedia()
  const { desktop, laptop, tablet, mobile, isDesktop, isLaptop, isTablet, isMobile } = media

  useEffect(() => {
    useMediaStore.setState({ desktop, laptop, tablet, mobile, isDesktop, isLaptop, isTablet, isMobile })
  }, [desktop, laptop, tablet, mobile, isDesktop, isLaptop, isTablet, isMobile])

  return children
}
