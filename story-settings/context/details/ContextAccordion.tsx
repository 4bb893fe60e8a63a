import type { ReactNode } from 'react'
import Animated, {
  Extrapolation,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated'

import { Column, Icon, Row, type GetProps } from '../../../kit'
import { AccordionHeader } from '../../AccordionHeader'
import { useAccordion } from '../useAccordion'

const CLOSED_HEIGHT = 57

interface ContextAccordionProps extends GetProps<typeof Column> {
  title: ReactNode
  /** Stands at the right of the header, and goes as the accordion opens. */
  summary?: ReactNode
  /** The summary stays, and where there is little room the title is cut rather than the summary wrapped. */
  keepsSummary?: boolean
  headerHeight?: GetProps<typeof Row>['height']
}

/** Explains one part of the context. */
export function ContextAccordion({
  title,
  summary,
  keepsSummary = false,
  headerHeight = '$7.5',
  children,
  ...frame
}: ContextAccordionProps) {
  const { turn, isOpen, isShown, toggle } = useAccordion()
  const contentHeight = useSharedValue(CLOSED_HEIGHT)

  const clip = useAnimatedStyle(() => ({
    height: interpolate(turn.get(), [0, 1], [CLOSED_HEIGHT, contentHeight.get()]),
  }))
  const sinking = useAnimatedStyle(() => ({
    opacity: keepsSummary ? 1 : interpolate(turn.get(), [0, 0.5], [1, 0], Extrapolation.CLAMP),
    transform: [{ translateY: keepsSummary ? 0 : turn.get() * 32 }],
  }))
  const chevron = useAnimatedStyle(() => ({ transform: [{ rotate: `${turn.get() * 90}deg` }] }))

  return (
    // The group cuts off the last one's line, which would set a step into its corner.
    <Column marginLeft={20} marginBottom={-1} borderBottomWidth={1} borderColor="#1B1F22" {...frame}>
      <Animated.View style={[clipped, clip]}>
        <Column onLayout={({ nativeEvent }) => contentHeight.set(nativeEvent.layout.height)}>
          <AccordionHeader
            aria-expanded={isOpen}
            gap="$1"
            paddingRight="$1.5"
            $isMobile={{ paddingRight: '$1' }}
            height={headerHeight}
            onPress={toggle}
          >
            <Row alignItems="center" gap="$1" flexShrink={keepsSummary ? 1 : 0}>
              {title}
            </Row>
            <Row alignItems="center" gap="$1" flexShrink={keepsSummary ? 0 : 1}>
              <Animated.View style={[shrinking, sinking]} aria-hidden={isOpen && !keepsSummary}>
                <Row flexWrap="wrap" alignItems="center" justifyContent="flex-end" columnGap="$1" rowGap={4}>
                  {summary}
                </Row>
              </Animated.View>
              <Animated.View style={chevron}>
                <Icon name="chevron_right" color="$coreA8" />
              </Animated.View>
            </Row>
          </AccordionHeader>
          <Column display={isShown ? 'flex' : 'none'}>{children}</Column>
        </Column>
      </Animated.View>
    </Column>
  )
}

const clipped = { overflow: 'hidden' } as const
const shrinking = { flexShrink: 1 }
