import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'

import { formatNumber, useMediaFaster } from '../../kit'
import type { CardView, Metric } from './cardMetrics'
import { texts } from './looks'

interface MetricTickerProps extends Metric {
  view: CardView
}

/** An icon and what it counts. */
export function MetricTicker({ icon, amount, isOwn, view }: MetricTickerProps) {
  const { isMobile } = useMediaFaster()
  const isSmall = view === 'compact' || (isMobile && view === 'list')
  return (
    <View style={styles.ticker}>
      <Text aria-hidden style={[isSmall ? texts.smallIcon : texts.icon, isOwn ? texts.active : texts.quiet]}>
        {`w_${icon}`}
      </Text>
      <Text style={[isSmall ? texts.small : texts.body, texts.quiet]}>
        {typeof amount === 'number' ? formatNumber(amount) : amount}
      </Text>
    </View>
  )
}

/** One line of tickers; those that don't fit are left out whole. */
export function MetricTickerList({ children, view }: { children: ReactNode; view: CardView }) {
  const { isMobile } = useMediaFaster()
  return (
    <View style={[styles.line, isMobile && styles.closeLine, view !== 'grid' && styles.lowLine]}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  ticker: { flexDirection: 'row', alignItems: 'center', height: 20, gap: 6 },
  line: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', height: 20, overflow: 'hidden', columnGap: 16 },
  closeLine: { columnGap: 12 },
  lowLine: { alignSelf: 'flex-end' },
})
