import type { ReactNode } from 'react'
import { Anchor } from 'tamagui'

import { inBrowser } from '../platform'
import { openAddress } from './openAddress'

interface LinkNewTabProps {
  href: string
  children: ReactNode
}

/** A text link to a page outside the app. */
export default function LinkNewTab({ href, children }: LinkNewTabProps) {
  const way = inBrowser ? { href, target: '_blank', rel: 'noreferrer' } : { onPress: () => openAddress(href) }
  return (
    <Anchor {...way} color="$coreA8" textDecorationLine="underline">
      {children}
    </Anchor>
  )
}
