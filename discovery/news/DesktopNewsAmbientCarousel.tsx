import type { SharedValue } from 'react-native-reanimated'

/** The place of the news' pictures behind a wide page; nothing is there yet. */
export function DesktopNewsAmbientCarousel(_: { scrollProgress: SharedValue<number> }) {
  return null
}
