import { router, type Href } from 'expo-router'
import type { ReactNode } from 'react'
import { Pressable, type StyleProp, type ViewStyle } from 'react-native'

import { asLink } from './asLink'
import { openAddress } from './openAddress'

interface WebviewNewTabLinkProps {
  href: string
  children: ReactNode
  /** Takes the place of following `href`. */
  onPress?: () => void
  style?: StyleProp<ViewStyle>
}

/** Opens web addresses outside the app and the app's own routes inside it. */
export function WebviewNewTabLink({ href, children, onPress, style }: WebviewNewTabLinkProps) {
  return (
    <Pressable {...asLink} onPress={onPress ?? (() => follow(href))} style={style}>
      {children}
    </Pressable>
  )
}

function follow(href: string) {
  // A route may name somebody called "httpanda".
  const isRoute = href.startsWith('/') || !href.includes('http')
  if (isRoute) router.push(href as Href)
  else void openAddress(href)
}
