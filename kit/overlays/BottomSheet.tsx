import { FocusScope } from '@tamagui/focus-scope'
import { Sheet, SheetControllerContext, useSheet, type SheetProps } from '@tamagui/sheet'
import { createContext, use, useEffect, useRef, useState } from 'react'
import type { LayoutChangeEvent, ScrollView as PlatformScrollView } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useEvent, useWindowDimensions, View, type GetProps } from 'tamagui'

import { useFieldInSight } from '../keyboard/useFieldInSight'
import { inBrowser, isAndroid } from '../platform'
import { ScrollView } from '../scrolling/ScrollView'
import { DoubleTapGuard } from './DoubleTapGuard'
import { takeFocus } from './focusVisit'
import { OverlayCloser } from './OverlayCloser'
import { overlayFrame, ownTouches } from './overlayFrame'
import { useLayer } from './useLayer'
import { useOverlay } from './useOverlay'
import { useScrollUnderFinger } from './useScrollUnderFinger'

export interface BottomSheetProps extends SheetProps {
  open: boolean
  onOpenChange?: (open: boolean) => void
}

/** More milliseconds than a sheet takes to slide out. */
const longestWay = 1000

/** Milliseconds in which an owner closes a sheet that somebody has dismissed. A menu takes 300 of them. */
const answerTime = 450

/** Tells a frame where the sheet around it lies. */
const SheetLayer = createContext(0)

/**
 * The sheet under menus, modals and lists, which give it a `SheetFrame`: above everything opened before it,
 * and mounted only until it has slid out again.
 */
export function BottomSheet({ open, onOpenChange, children, ...sheet }: BottomSheetProps) {
  const layer = useLayer(open)
  const [isMounted, setIsMounted] = useState(open)
  const [isDismissed, setIsDismissed] = useState(false)
  const [returns, setReturns] = useState(0)

  if (open && !isMounted) setIsMounted(true)

  // A sheet that closes before it has begun to rise never reports that it has left.
  useEffect(() => {
    if (open || !isMounted) return
    const timer = setTimeout(() => {
      setIsMounted(false)
      setIsDismissed(false)
    }, longestWay)
    return () => clearTimeout(timer)
  }, [open, isMounted])

  // Set after the sheet's own effects, in which it may answer a new `open` with the state before it.
  const takenUp = useRef(open)
  useEffect(() => {
    takenUp.current = open
  }, [open])

  const dismissedAt = useRef(0)
  const change = (next: boolean) => {
    // Handed on, such an answer would set the owner and the sheet correcting each other without end.
    if (next === open || takenUp.current !== open) return
    dismissedAt.current = Date.now()
    setIsDismissed(!next)
    onOpenChange?.(next)
  }

  const settle = useEvent(() => {
    if (!open) setIsMounted(false)
    // An owner that keeps it open, say over unsaved text, gets it back.
    else if (isDismissed) setReturns(returns + 1)
    setIsDismissed(false)
  })

  /** Without motion a sheet has left before its owner could answer. */
  const settleOnceAnswered = () => {
    setTimeout(settle, Math.max(0, dismissedAt.current + answerTime - Date.now()))
  }

  return (
    // A dialog would take the sheets inside it for its own form on phones, and keep them hidden.
    <SheetControllerContext value={null}>
      {isMounted && (
        <Sheet
          key={returns}
          modal
          open={open}
          onOpenChange={change}
          onAnimationComplete={settleOnceAnswered}
          dismissOnOverlayPress={onOpenChange !== undefined}
          dismissOnSnapToBottom={onOpenChange !== undefined}
          transition="ease"
          zIndex={layer}
          portalProps={{ zIndex: layer }}
          {...sheet}
        >
          <SheetLayer value={layer}>{children}</SheetLayer>
        </Sheet>
      )}
      <DoubleTapGuard isOpen={open && !isDismissed} layer={layer} />
    </SheetControllerContext>
  )
}

interface HandleProps {
  color?: GetProps<typeof View>['backgroundColor']
  /** The space between the bar and the sheet. */
  marginBottom?: '$0' | '$1'
}

/** A slim bar in a strip that a thumb can grab. */
export function SheetHandle({ color = '$core5', marginBottom = '$1' }: HandleProps) {
  const { setOpen, dismissOnOverlayPress: canClose } = useSheet()
  const scrollUnderFinger = useScrollUnderFinger()
  return (
    // Beside the handle one sees the page behind, and a press closes the sheet as it does there.
    <View
      width="100%"
      onPress={canClose ? () => setOpen(false) : undefined}
      {...ownTouches}
      {...(!inBrowser && scrollUnderFinger)}
    >
      <Sheet.Handle
        alignSelf="center"
        width="$16"
        height="auto"
        margin={0}
        paddingTop="$5"
        paddingBottom={marginBottom}
        justifyContent="center"
        backgroundColor="transparent"
        opacity={1}
      >
        <View
          width="$5"
          height="$0.5"
          borderRadius="$1"
          backgroundColor={color}
          // A scrolled list lets the sheet be dragged only by the handle itself.
          pointerEvents="none"
        />
      </Sheet.Handle>
    </View>
  )
}

export function SheetOverlay({ transition = 'ease500' }: { transition?: 'ease500' | 'lazy' }) {
  return (
    <Sheet.Overlay
      role="button"
      aria-label="Close Dialog"
      backgroundColor="rgba(0,0,0,0.8)"
      transition={transition}
      enterStyle={{ opacity: 0 }}
      exitStyle={{ opacity: 0 }}
      {...ownTouches}
    />
  )
}

type FrameProps = GetProps<typeof Sheet.Frame>

/** In a browser the sheet's own would hold fast whatever scrolls inside it, such as a long text in its field. */
const Scroller = inBrowser ? ScrollView : Sheet.ScrollView

/** By itself the sheet's scroll view takes a finger from the button under it, and never lets the sheet go again. */
const leaveToSheet = { onMoveShouldSetResponder: () => false, onResponderMove: undefined }

/** What the handle takes, and a strip of the page that closes the sheet. */
const spaceAbove = 72

/**
 * Holds the focus while the sheet is open, and lets the system's back and the items inside close it. A sheet
 * as high as its content scrolls once that is higher than the window.
 */
export function SheetFrame({ children, onKeyDown, ...frame }: FrameProps) {
  const { open, setOpen, dismissOnOverlayPress: canClose, hasFit, keyboardOccludedHeight } = useSheet()
  const { height: windowHeight } = useWindowDimensions()
  const { top, bottom } = useSafeAreaInsets()
  const close = canClose ? () => setOpen(false) : undefined
  const layer = use(SheetLayer)
  const { frameProps, returnFocus } = useOverlay(layer, open, () => close?.(), frame['aria-label'])
  // While somebody types, the sheet makes room by itself. But then its scroll view is as high as the whole sheet, and so reaches
  // as far below that as it begins below the handle. And Android tells the keyboard's height without the system's bar below.
  const [handle, setHandle] = useState(0)
  const beyond = handle + (isAndroid ? bottom : 0)
  const scroller = useRef<PlatformScrollView>(null)
  const { typing } = useFieldInSight(scroller, 0, keyboardOccludedHeight + beyond)
  const scrollUnderFinger = useScrollUnderFinger()

  // The scope replaces its child's key handler by its own, which calls the one given to the scope.
  const keys = { onKeyDown }

  return (
    <FocusScope
      loop
      enabled={open}
      trapped={open}
      onMountAutoFocus={takeFocus}
      onUnmountAutoFocus={returnFocus}
      {...keys}
    >
      <Sheet.Frame
        role="alertdialog"
        aria-live="assertive"
        {...overlayFrame(open)}
        {...frameProps}
        // Chrome draws its focus ring even at a width of 0.
        {...(inBrowser && { outlineStyle: 'none' })}
        disableHideBottomOverflow
        {...(!inBrowser && scrollUnderFinger)}
        {...(!inBrowser && {
          onLayout: ({ nativeEvent }: LayoutChangeEvent) => setHandle(nativeEvent.layout.y),
        })}
        {...frame}
      >
        <OverlayCloser value={close}>
          {hasFit ? (
            <Scroller
              ref={scroller}
              flexGrow={0}
              maxHeight={windowHeight - top - spaceAbove}
              keyboardShouldPersistTaps="handled"
              bounces={false}
              {...leaveToSheet}
              {...typing}
            >
              {children}
              {keyboardOccludedHeight > 0 && <View height={beyond} />}
            </Scroller>
          ) : (
            children
          )}
        </OverlayCloser>
      </Sheet.Frame>
    </FocusScope>
  )
}
