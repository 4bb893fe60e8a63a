import type { ReactNode } from 'react'
import { Anchor } from 'tamagui'

interface LinkNewTabProps {
  href: string
  children: ReactNode
}

/** A text link to a page outside the app. */
export default function LinkNewTab({ href, children }: LinkNewTabProps) {
  return (
    <Anchor href={href} target="_blank" rel="noreferrer" color="$coreA8" textDecorationLine="underline">
      {children}
    </Anchor>
  )
}
