import { useEffect, type ReactNode } from 'react'
import { Platform, useWindowDimensions } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated'
import { AnimatePresence, styled, useMedia, XStack, YStack } from 'tamagui'

import { useAnnouncement } from '../accessibility/useAnnouncement'
import { Button } from '../button/Button'
import { ErrorMessage } from '../input/ErrorMessage'
import { Text } from '../text/Text'
import { useToastStore, useToastController, type Toast } from './toastStore'
import { toastTitle } from './toastTitle'

/** Draws the current toast; a new one takes its place at once. */
export function ToastSlot() {
  const { current, isOpen } = useToastStore()
  return current && <TimedToast key={current.id} toast={current} isOpen={isOpen} />
}

function TimedToast({ toast, isOpen }: { toast: Toast; isOpen: boolean }) {
  const { hide } = useToastController()
  const { isMobile } = useMedia()
  const { title, message, duration = 5000, customData } = toast
  const isBoxed = customData?.type === 'error' || customData?.type === 'warning'

  // Android reads what appears in the toasts' place, which is a live region.
  useAnnouncement(
    Platform.OS === 'ios' ? [toastTitle(title), !isBoxed && message].filter(Boolean).join(', ') : '',
  )

  useEffect(() => {
    const timer = setTimeout(hide, duration)
    return () => clearTimeout(timer)
  }, [duration, hide])

  return (
    <AnimatePresence>
      {isOpen && (
        <YStack
          key="toast"
          transition={['quick', { opacity: { overshootClamping: true } }]}
          animateOnly={['transform', 'opacity']}
          {...(isBoxed ? slide(isMobile ? 64 : -64) : plainMotion)}
        >
          <Swipeable>{isBoxed ? <BoxedToast toast={toast} /> : <PlainToast toast={toast} />}</Swipeable>
        </YStack>
      )}
    </AnimatePresence>
  )
}

const slide = (y: number) => ({ enterStyle: { y, opacity: 0 }, exitStyle: { y, opacity: 0 } })

const plainMotion = {
  enterStyle: { y: -40, scale: 0.9, opacity: 0 },
  exitStyle: { y: -40, opacity: 0 },
}

const PlainFrame = styled(YStack, {
  minHeight: '$8',
  maxWidth: '$64',
  marginHorizontal: '$1',
  paddingHorizontal: '$3',
  paddingVertical: '$2',
  gap: '$1',
  alignItems: 'center',
  justifyContent: 'center',
  borderRadius: '$1.5',
  borderWidth: 1,
  borderColor: '$core3',
  backgroundColor: '$core2',
})

function PlainToast({ toast: { title, message } }: { toast: Toast }) {
  return (
    <PlainFrame role="status">
      <Text textAlign="center">{title}</Text>
      {message && (
        <Text textAlign="center" color="$core8">
          {message}
        </Text>
      )}
    </PlainFrame>
  )
}

const boxLooks = {
  error: { border: '$redA3', theme: 'redA', buttonBorder: '$redA2', label: '$redL1' },
  warning: { border: '$coreA0', theme: 'primaryA', buttonBorder: '$primaryA2', label: '$primaryL1' },
} as const

function BoxedToast({ toast }: { toast: Toast }) {
  const { title, customData } = toast
  const { width } = useWindowDimensions()
  const { hide } = useToastController()
  const type = customData?.type === 'error' ? 'error' : 'warning'
  const look = boxLooks[type]

  const press = () => {
    customData?.onPress?.()
    // What the press did may already have a toast of its own.
    if (useToastStore.getState().current === toast) hide()
  }

  return (
    <YStack
      width={width - 16}
      maxWidth="$64"
      marginBottom="$1"
      borderRadius="$1.5"
      borderWidth={1}
      borderColor={look.border}
      backgroundColor="$core0"
    >
      <ErrorMessage type={type} width="100%" pointerEvents={undefined}>
        <XStack width="100%" alignItems="center" justifyContent="space-between" gap="$1.5">
          <Text flexShrink={1} minWidth={0}>
            {toastTitle(title)}
          </Text>
          <Button theme={look.theme} borderColor={look.buttonBorder} onPress={press}>
            <Button.Text color={look.label}>{customData?.cta ?? 'OKAY'}</Button.Text>
          </Button>
        </XStack>
      </ErrorMessage>
    </YStack>
  )
}

/** So far a finger may still mean a press. */
const slack = 10

/** How far a finger must go for the toast to leave, the slack included. */
const swipeThreshold = 50

/** Follows the finger toward the edge the toast came from, and closes it there. */
function Swipeable({ children }: { children: ReactNode }) {
  const { hide } = useToastController()
  const isOpen = useToastStore((state) => state.isOpen)
  const { isMobile } = useMedia()
  const away = isMobile ? 1 : -1
  const distance = useSharedValue(0)

  const swipe = Gesture.Pan()
    .runOnJS(true)
    .activeOffsetY([-slack, slack])
    .onUpdate(({ translationY }) => distance.set(Math.max(0, translationY * away)))
    .onEnd(({ translationY }) => {
      if (translationY * away + slack >= swipeThreshold) hide()
      else distance.set(withSpring(0))
    })

  const followed = useAnimatedStyle(() => ({ transform: [{ translateY: distance.get() * away }] }))

  return (
    <GestureDetector gesture={swipe}>
      <Animated.View style={followed} pointerEvents={isOpen ? 'auto' : 'box-only'}>
        {children}
      </Animated.View>
    </GestureDetector>
  )
}
