import { useDeferredValue } from 'react'
import type { LayoutChangeEvent } from 'react-native'
import Animated, {
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  type SharedValue,
} from 'react-native-reanimated'

import { useEvents } from '../../foundation/telemetry/useEvents'
import { Column, ScrollView, useWindowDimensions } from '../../kit'
import { ContextDetails } from './details/ContextDetails'
import { estimatedHeight } from './details/estimatedHeight'
import { DetailsButton } from './DetailsButton'
import { ContextSummary } from './ContextSummary'
import type { ContextRecord } from '../../play-host/gameplay/contextRecord'
import type { ShowTokens } from './tokens/tokenViewerState'
import { useAccordion } from './useAccordion'
import { EDGE } from './ViewerModal'

/** With the details open, the head shows no more than the title and the bar. */
const SMALL_HEAD = 142
const SMALL_FOOT = 52

interface ViewContextModalContentProps {
  record: ContextRecord
  setOpen: (open: boolean) => void
  setTokenViewerState: ShowTokens
  setMemoriesModalOpen: (open: boolean) => void
}

export function ViewContextModalContent({ record, setOpen, ...viewers }: ViewContextModalContentProps) {
  const { height: windowHeight } = useWindowDimensions()
  const { sendUserEvent } = useEvents()
  const { turn, isOpen, isShown, toggle } = useAccordion(() =>
    sendUserEvent({ eventName: 'view_context_details_toggled' }),
  )
  const headHeight = useSharedValue(0)
  const footHeight = useSharedValue(0)
  const room = windowHeight - SMALL_HEAD - SMALL_FOOT - 2 * EDGE
  const detailsHeight = Math.min(estimatedHeight(record), room)
  // The dialog opens without waiting for them.
  const hasDetails = useDeferredValue(true, false)

  const head = useAnimatedStyle(() => clippedTo(SMALL_HEAD, headHeight, turn))
  const foot = useAnimatedStyle(() => clippedTo(SMALL_FOOT, footHeight, turn))
  const details = useAnimatedStyle(() => ({ height: turn.get() * detailsHeight }))
  const arrival = useAnimatedStyle(() => ({
    opacity: interpolate(turn.get(), [0.9, 1], [0, 1]),
    transform: [{ translateY: interpolate(turn.get(), [0.75, 1], [-64, 0]) }],
  }))

  return (
    <Column>
      <Animated.View style={head}>
        <Column onLayout={heightInto(headHeight)}>
          <ContextSummary record={record} setOpen={setOpen} turn={turn} />
        </Column>
      </Animated.View>
      <Animated.View style={details}>
        <ScrollView display={isShown ? 'flex' : 'none'} flex={1} borderTopWidth={1} borderColor="$core0">
          <Animated.View style={arrival}>
            {hasDetails && <ContextDetails viewContextTokens={record} {...viewers} />}
          </Animated.View>
        </ScrollView>
      </Animated.View>
      <Animated.View style={foot}>
        <Column onLayout={heightInto(footHeight)}>
          <DetailsButton isOpen={isOpen} toggle={toggle} turn={turn} />
        </Column>
      </Animated.View>
    </Column>
  )
}

const heightInto =
  (height: SharedValue<number>) =>
  ({ nativeEvent }: LayoutChangeEvent) =>
    height.set(nativeEvent.layout.height)

/** Shrinks from its own height, once that is known. */
function clippedTo(small: number, own: SharedValue<number>, turn: SharedValue<number>) {
  'worklet'
  const height = own.get() && interpolate(turn.get(), [0, 1], [own.get(), small])
  return { overflow: 'hidden', height: height || 'auto' } as const
}
