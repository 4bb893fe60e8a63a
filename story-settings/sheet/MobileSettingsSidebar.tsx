import { useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react'
import { PanResponder, View } from 'react-native'
import Animated, {
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { scheduleOnRN } from 'react-native-worklets'
import { useStore } from 'zustand'

import {
  Box,
  hint,
  Image,
  useEvent,
  useSystemBack,
  useWebViewSafeAreas,
  useWindowDimensions,
} from '../../kit'
import { gameDisplayState } from '../../play-host/gameplay/gameDisplayState'
import { useGameplayUI } from '../../play-host/gameplay/useGameplayUI'
import { SettingsContent } from './SettingsContent'
import { closesAfter, follow } from './sheetDrag'
import { useIsCovered } from '../../kit/overlays/useLayer'
import { MobileSettingsSideBarSheetContext } from '../../kit/overlays/useMobileSettingsSheet'

/** How far a press may stray. From 8 points on the system scrolls, and the sheet could no longer be pulled. */
const slack = 4

const usualSpring = { stiffness: 230, damping: 22, mass: 1 }
const fadingIn = { duration: 300 }
const openingSpring = { stiffness: 100, damping: 10, mass: 0.35 }
/** Out of sight it need not swing. */
const closingSpring = { ...usualSpring, overshootClamping: true }

/** The settings of a played story as a sheet that rises over it and is dragged down again. */
export function MobileSettingsSidebar() {
  const isOpen = useStore(gameDisplayState, ({ settingsVisible }) => settingsVisible)
  const { closeSettings } = useGameplayUI()
  const { height: screenHeight } = useWindowDimensions()
  const closedOffset = screenHeight + 64
  const offset = useSharedValue(closedOffset)
  const backdrop = useSharedValue(0)

  const leave = useEvent(() => {
    if (gameDisplayState.getState().settingsVisible) closeSettings()
  })

  const close = useEvent(() => {
    backdrop.set(withSpring(0, closingSpring))
    offset.set(
      withSpring(closedOffset, closingSpring, (isFinished) => {
        if (isFinished) scheduleOnRN(leave)
      }),
    )
  })

  const showOrHide = useEffectEvent(() => {
    const isFirst = gameDisplayState.getState().sidebarFirstRender
    if (isOpen && !isFirst) {
      offset.set(withSpring(0, openingSpring))
      backdrop.set(withTiming(1, fadingIn))
    } else {
      offset.set(closedOffset)
      backdrop.set(0)
      // The story comes first: its settings wait until they are asked for.
      leave()
    }
    gameDisplayState.setState({ sidebarFirstRender: false })
  })
  useEffect(() => showOrHide(), [isOpen])

  // A page that was opened above this one has the way back to itself.
  useSystemBack(useIsFocused() && isOpen, close, true)

  const { drag, handle, scrollOffset, context } = useDrag({ offset, backdrop, screenHeight, close })

  return (
    <MobileSettingsSideBarSheetContext value={context}>
      {isOpen && (
        <Sheet offset={offset} backdrop={backdrop} drag={drag} handle={handle} scrollOffset={scrollOffset} />
      )}
    </MobileSettingsSideBarSheetContext>
  )
}

interface DragOptions {
  offset: SharedValue<number>
  backdrop: SharedValue<number>
  screenHeight: number
  close: () => void
}

function useDrag({ offset, backdrop, screenHeight, close }: DragOptions) {
  /** How far what lies inside is scrolled. */
  const scrollOffset = useSharedValue(0)
  const isEnabled = useRef(true)
  const isByHandle = useRef(false)
  // In React's tree what opens above the sheet lies in it, and so do the touches there.
  const isCovered = useIsCovered()

  /** Both are asked at every touch, first the sheet and then its handle, and leave it to what lies inside. */
  const begin = useEvent((byHandle: boolean) => {
    isByHandle.current = byHandle
    return false
  })
  const takes = useEvent(
    (distance: number) =>
      !isCovered && isEnabled.current && (isByHandle.current || (distance > 0 && scrollOffset.get() === 0)),
  )
  const move = useEvent((distance: number) => {
    if (isEnabled.current) offset.set(follow(distance))
  })
  const release = useEvent((distance: number) => {
    if (closesAfter(distance, screenHeight)) return close()
    offset.set(withSpring(0, usualSpring))
    // Caught while it was closing, it has let the story shine through.
    backdrop.set(withTiming(1, fadingIn))
  })

  const [drag] = useState(
    () =>
      PanResponder.create({
        onStartShouldSetPanResponderCapture: () => begin(false),
        onMoveShouldSetPanResponder: (_, { dy }) => Math.abs(dy) > slack && takes(dy),
        onPanResponderMove: (_, { dy }) => move(dy),
        onPanResponderRelease: (_, { dy }) => release(dy),
        onPanResponderTerminate: () => release(0),
      }).panHandlers,
  )
  const changeDraggingState = useEvent((next: boolean) => {
    isEnabled.current = next
  })
  const context = useMemo(() => ({ changeDraggingState }), [changeDraggingState])
  const handle = { onStartShouldSetResponderCapture: () => begin(true) }
  return { drag, handle, scrollOffset, context }
}

type SheetProps = Pick<ReturnType<typeof useDrag>, 'drag' | 'handle' | 'scrollOffset'> & {
  offset: SharedValue<number>
  backdrop: SharedValue<number>
}

function Sheet({ offset, backdrop, drag, handle, scrollOffset }: SheetProps) {
  const isDynamic = useStore(gameDisplayState, ({ dynamicColor }) => dynamicColor)
  const { height: screenHeight } = useWindowDimensions()
  const safeArea = useSafeAreaInsets()
  const page = useWebViewSafeAreas()
  const top = Math.max(safeArea.top, 16) + page.top
  const bottom = Math.max(safeArea.bottom, 16) + page.bottom

  function followScroll(next: number) {
    'worklet'
    scrollOffset.set(next)
  }
  const fading = useAnimatedStyle(() => ({ opacity: backdrop.get() }))
  const moving = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }))

  return (
    <Box
      position="absolute"
      inset={0}
      zIndex={999}
      overflow="hidden"
      role="tabpanel"
      aria-label="Settings"
      {...hint('Manage your game settings.')}
      aria-live="polite"
    >
      <Animated.View style={[fill, shade, fading]} />
      <Animated.View style={[fill, { top }, moving]} {...drag}>
        <View style={handleArea} aria-hidden {...handle}>
          <Box width={40} height={4} borderRadius={8} backgroundColor="#4C535A" />
        </View>
        <Box
          flex={1}
          // Pulled up, the sheet shows more of itself and not the story.
          marginBottom={-16}
          paddingBottom={bottom + 16}
          overflow="hidden"
          borderWidth={1}
          borderColor="$coreA1"
          borderRadius="$2"
          backgroundColor={isDynamic ? '$core0' : '$core1'}
        >
          {isDynamic && <Ambience offset={offset} screenHeight={screenHeight} />}
          <SettingsContent onScroll={followScroll} />
        </Box>
      </Animated.View>
    </Box>
  )
}

const fill = { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 } as const
const handleArea = { paddingTop: 48, paddingBottom: 8, alignItems: 'center' } as const
const shade = { backgroundColor: 'rgba(0,0,0,0.7)' }

/** The story's cover behind the panel, which lags behind when that is dragged. */
function Ambience({ offset, screenHeight }: { offset: SharedValue<number>; screenHeight: number }) {
  const cover = useStore(gameDisplayState, ({ gameImageUrl }) => gameImageUrl)
  const lagging = useAnimatedStyle(() => ({
    transform: [{ translateY: interpolate(offset.get(), [0, screenHeight], [0, -screenHeight / 1.25]) }],
  }))
  return (
    <Animated.View style={[fill, lagging]} aria-hidden pointerEvents="none">
      <Box position="absolute" inset={0} backgroundColor="rgba(199,231,255,0.05)" />
      <Image src={cover && `${cover}/blur250`} alt="Ambience" position="absolute" inset={0} opacity={0.1} />
    </Animated.View>
  )
}
