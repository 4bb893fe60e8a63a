import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated'

import { Box, Column, Row, Text } from '../../kit'
import { contextKinds, type ContextKind } from './contextKinds'
import { Hatch } from './Hatch'
import { LegendLabel } from './LegendLabel'
import { useContextTokens } from './record/useContextTokens'

interface BarGraphProps extends Partial<Record<ContextKind, number>> {
  /** 0 shows the legend, 1 hides it. */
  animatedValue: SharedValue<number>
}

/** How many tokens each kind of content took out of the context, and how many are kept for the answer. */
export function BarGraph({ animatedValue, ...counts }: BarGraphProps) {
  const { maxContextTokens, responseTokens, unusedTokens } = useContextTokens()
  const kinds = (Object.keys(contextKinds) as ContextKind[]).filter((kind) => (counts[kind] ?? 0) > 0)
  const total = kinds.reduce((sum, kind) => sum + counts[kind]!, 0)
  const share = (tokens: number) => `${maxContextTokens ? (tokens / maxContextTokens) * 100 : 0}%` as const
  const fading = useAnimatedStyle(() => ({ opacity: 1 - animatedValue.get() }))

  return (
    <Column gap="$1.5">
      {/* On one line: the open details leave room for no more. */}
      <Row justifyContent="space-between" alignItems="center" gap="$1">
        <Text small margin={0} numberOfLines={1} flexShrink={1}>
          {' Context used for this action'}
        </Text>
        <Text label margin={0} flexShrink={0} $isMobile={{ fontSize: 10 }}>
          {` ${total} / ${maxContextTokens} tokens`}
        </Text>
      </Row>
      <Row height={24} gap={1} borderRadius={4} overflow="hidden" backgroundColor="$blackA5" aria-hidden>
        {kinds.map((kind) => (
          <Box
            key={kind}
            width={share(counts[kind]!)}
            flexShrink={0}
            backgroundColor={contextKinds[kind].color}
          />
        ))}
        <Box width={share(responseTokens)} flexShrink={0} overflow="hidden" backgroundColor="$core5">
          <Hatch color="$core2" />
        </Box>
      </Row>
      <Animated.View style={fading}>
        <Row flexWrap="wrap" columnGap="$1.5" rowGap="$1">
          {kinds.map((kind) => (
            <LegendLabel key={kind} {...contextKinds[kind]} />
          ))}
          {responseTokens > 0 && <LegendLabel dashed color="$coreA6" label="response" />}
          {unusedTokens < 0 && <LegendLabel color="$core0" label="buffer" />}
        </Row>
      </Animated.View>
    </Column>
  )
}
