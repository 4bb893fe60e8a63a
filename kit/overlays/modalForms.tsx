import { Dialog } from '@tamagui/dialog'
import { useEffect } from 'react'
import { Keyboard } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { styled, useWindowDimensions, View } from 'tamagui'

import { useKeyboardFoot } from '../keyboard/useKeyboardFoot'
import { inBrowser } from '../platform'
import { ScrollView } from '../scrolling/ScrollView'
import { BottomSheet, SheetFrame, SheetHandle, SheetOverlay } from './BottomSheet'
import { DoubleTapGuard } from './DoubleTapGuard'
import { takeFocus } from './focusVisit'
import type { ModalProps } from './Modal'
import { overlayFrame } from './overlayFrame'
import { OverlayCloser } from './OverlayCloser'
import { useLayer } from './useLayer'
import { useOverlay } from './useOverlay'

type FormProps = Omit<ModalProps, 'adapt'>

export function ModalDialog({
  open = false,
  setOpen,
  accessibilityLabel,
  fullScreen: _fullScreen,
  snapPoints: _snapPoints,
  snapPointsMode: _snapPointsMode,
  disableDrag: _disableDrag,
  modal: _modal,
  children,
  ...frame
}: FormProps) {
  const { height: windowHeight } = useWindowDimensions()
  const layer = useLayer(open)
  const close = () => setOpen?.(false)
  const { frameProps, returnFocus } = useOverlay(layer, open, close, accessibilityLabel)
  const keyboardFoot = useKeyboardFoot()
  const { top } = useSafeAreaInsets()
  // A high one reaches the window's upper edge while somebody types.
  const statusBar = keyboardFoot > 0 ? top : 0

  return (
    <Dialog modal open={open}>
      {/* It stands in the middle of what the keyboard leaves. Browsers keep it from the window's sides by themselves. */}
      <Dialog.Portal
        zIndex={layer}
        paddingHorizontal="$2"
        paddingTop={statusBar}
        paddingBottom={keyboardFoot}
      >
        <Dialog.Overlay
          key="overlay"
          role="button"
          aria-label="Close Dialog"
          backgroundColor="$core0"
          opacity={0.75}
          transition="ease"
          animateOnly={['opacity']}
          enterStyle={{ opacity: 0 }}
          exitStyle={{ opacity: 0 }}
          onPress={close}
        />
        <Dialog.Content
          key="content"
          theme="core1"
          bordered
          elevate
          padding={0}
          minWidth="$40"
          maxHeight="100%"
          borderWidth={1}
          borderColor="$blackA3"
          borderRadius="$2"
          transition={['quick', { opacity: { overshootClamping: true } }]}
          animateOnly={['transform', 'opacity']}
          enterStyle={{ y: -20, opacity: 0, scale: 0.9 }}
          exitStyle={{ y: 10, opacity: 0, scale: 0.95 }}
          role="alertdialog"
          aria-label="Modal"
          aria-live="polite"
          aria-describedby={undefined}
          {...overlayFrame(open)}
          {...frameProps}
          onOpenAutoFocus={takeFocus}
          onCloseAutoFocus={returnFocus}
          onEscapeKeyDown={leaveOpen}
          onInteractOutside={leaveOpen}
          {...frame}
        >
          <HiddenTitle>{accessibilityLabel ?? 'Modal'}</HiddenTitle>
          <OverlayCloser value={close}>
            <ScrollView flexGrow={0} maxHeight={windowHeight - keyboardFoot - statusBar}>
              {children}
            </ScrollView>
          </OverlayCloser>
        </Dialog.Content>
      </Dialog.Portal>
      <DoubleTapGuard isOpen={open} layer={layer} />
    </Dialog>
  )
}

/** The overlay's press and the system's back close a dialog; a press on a toast above it must not. */
const leaveOpen = (event: { preventDefault: () => void }) => event.preventDefault()

const HiddenTitle = styled(Dialog.Title, {
  position: 'absolute',
  width: 1,
  height: 1,
  overflow: 'hidden',
  opacity: 0.01,
  zIndex: -1,
  pointerEvents: 'none',
})

export function ModalSheet({
  open = false,
  setOpen,
  fullScreen,
  snapPoints,
  snapPointsMode = 'fit',
  disableDrag,
  modal = true,
  accessibilityLabel,
  children,
  ...frame
}: FormProps) {
  const mode = fullScreen ? 'percent' : snapPointsMode

  // The others do so by themselves, since they move with it.
  useEffect(() => {
    if (fullScreen && !open && !inBrowser) Keyboard.dismiss()
  }, [fullScreen, open])

  return (
    <BottomSheet
      // Drawn in place, a phone's sheet would lie above whatever opens later.
      modal={modal || !inBrowser}
      open={open}
      onOpenChange={setOpen}
      snapPointsMode={mode}
      snapPoints={fullScreen ? [100] : mode === 'fit' ? undefined : snapPoints}
      disableDrag={disableDrag}
      // One that fills the window would only go down, to the status bar's edge.
      moveOnKeyboardChange={!fullScreen}
    >
      <SheetOverlay />
      {!disableDrag && !fullScreen && <SheetHandle />}
      <SheetFrame aria-label={accessibilityLabel} marginBottom="$4" {...(fullScreen && square)} {...frame}>
        {children}
      </SheetFrame>
      <SheetGround backgroundColor={frame.backgroundColor ?? '$background'} />
    </BottomSheet>
  )
}

/** What covers the whole screen has nothing to be rounded against. */
const square = { borderTopLeftRadius: 0, borderTopRightRadius: 0 } as const

/** Goes on under the frame, so that its margin and an upward drag show more sheet and not the page behind. */
const SheetGround = styled(View, {
  position: 'absolute',
  left: 0,
  right: 0,
  bottom: -512,
  // A little more than the margin: where their edges only met, the page would shine through as a line.
  height: 512 + 40,
  zIndex: -1,
  pointerEvents: 'none',
})
