import type { ReactNode } from 'react'
import { useMedia } from 'tamagui'

import type { MediaName } from '../media/mediaStore'
import { isAndroid, isWeb } from '../platform'

const platforms = { android: isAndroid, ios: !isAndroid, web: isWeb, native: !isWeb }

type ShowProps = { children: ReactNode } & (
  { when: 'media'; is: MediaName } | { when: 'platform'; is: keyof typeof platforms }
)

/** Draws its children only in a window or on a platform of the given kind. */
export function Show({ when, is, children }: ShowProps) {
  const media = useMedia()
  if (when === 'media') return media[is] ? children : null
  if (when === 'platform' && is in platforms) return platforms[is] ? children : null
  throw new Error('Invalid props passed to Show component')
}
