/*
 * Draws the counters of a card as a single row of icons with amounts. cardMetrics decides what is
 * counted, MetricTicker draws one counter, and MetricTickerList holds the row to one line.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'

import { formatNumber, growsLittle } from '../../kit'
import type { CardView, Metric } from './cardMetrics'
import { texts } from './looks'

interface MetricTickerProps extends Metric {
  isSmall: boolean
}

/** An icon and what it counts. */
export function MetricTicker({ icon, amount, isOwn, isSmall }: MetricTickerProps) {
  // Words such as "PRIVATE" are shown as they are, and only numbers go through formatNumber. The
  // highlight for the person's own doing touches the icon and not the amount.
  return (
    <View style={styles.ticker}>
      <Text
        {...growsLittle}
        aria-hidden
        style={[isSmall ? texts.smallIcon : texts.icon, isOwn ? texts.active : texts.quiet]}
      >
        {`w_${icon}`}
      </Text>
      <Text
        {...growsLittle}
        numberOfLines={1}
        style={[isSmall ? texts.small : texts.body, texts.quiet, styles.amount]}
      >
        {typeof amount === 'string' ? amount : formatNumber(amount)}
      </Text>
    </View>
  )
}

interface MetricTickerListProps {
  children: ReactNode
  view: CardView
  isMobile: boolean
}

/** One line of tickers; those that don't fit are left out whole. */
export function MetricTickerList({ children, view, isMobile }: MetricTickerListProps) {
  return (
    <View style={[styles.line, isMobile && styles.closeLine, view !== 'grid' && styles.lowLine]}>
      {children}
    </View>
  )
}

/**
 * The line wraps but is only as high as one ticker, 20, so whatever moves to a second row is cut
 * off. A ticker wider than the whole line shrinks its amount instead.
 */
const styles = StyleSheet.create({
  ticker: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%', height: 20, gap: 6 },
  amount: { flexShrink: 1 },
  line: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', height: 20, overflow: 'hidden', columnGap: 16 },
  closeLine: { columnGap: 12 },
  lowLine: { alignSelf: 'flex-end' },
})
