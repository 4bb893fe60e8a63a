import { useMemo, type ReactNode } from 'react'
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context'

/**
 * The bars keep 16 from a screen's upper edge even where no status bar covers it, as in a browser.
 * Counted as the device's own inset, every page starts below them.
 */
export function TopInset({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets()
  const atLeast16 = useMemo(() => ({ ...insets, top: Math.max(insets.top, 16) }), [insets])
  return <SafeAreaInsetsContext value={atLeast16}>{children}</SafeAreaInsetsContext>
}
