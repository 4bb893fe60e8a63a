import type { ReactNode } from 'react'
import { useWindowDimensions, View } from 'react-native'

import { inBrowser } from '../platform'
import { useIsCovered } from './useLayer'

/** All pages. Phones' screen readers would go on reading them while an overlay is open. */
export const Beneath = ({ children }: { children: ReactNode }) =>
  inBrowser ? children : <Pages>{children}</Pages>

function Pages({ children }: { children: ReactNode }) {
  const { fontScale } = useWindowDimensions()
  return (
    <View
      // React Native goes on with the old measures of texts whose size the system has changed.
      key={Math.round(fontScale * 100)}
      aria-hidden={useIsCovered()}
      // Otherwise the system has a view here only while that is hidden, and moves all pages into it and out again.
      collapsable={false}
      style={{ flex: 1 }}
    >
      {children}
    </View>
  )
}
