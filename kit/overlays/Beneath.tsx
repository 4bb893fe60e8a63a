import type { ReactNode } from 'react'
import { View } from 'react-native'

import { inBrowser } from '../platform'
import { useIsCovered } from './useLayer'

/** All pages. Phones' screen readers would go on reading them while an overlay is open. */
export const Beneath = ({ children }: { children: ReactNode }) =>
  inBrowser ? children : <Pages>{children}</Pages>

const Pages = ({ children }: { children: ReactNode }) => (
  <View aria-hidden={useIsCovered()} style={{ flex: 1 }}>
    {children}
  </View>
)
