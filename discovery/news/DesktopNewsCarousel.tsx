import { useEffect } from 'react'

interface DesktopNewsCarouselProps {
  setBannerInitialized: (isInitialized: boolean) => void
}

/** Wide windows show no news, but what waits for them must not wait for ever. */
export function DesktopNewsCarousel({ setBannerInitialized }: DesktopNewsCarouselProps) {
  useEffect(() => setBannerInitialized(true), [setBannerInitialized])
  return null
}
