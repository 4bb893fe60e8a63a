import { FocusScope } from '@tamagui/focus-scope'
import { useState } from 'react'
import { Sheet, useEvent, useSheet, type GetProps, type SheetProps } from 'tamagui'

import { OverlayCloser } from './OverlayCloser'
import { useSystemBack } from './systemBack'
import { useLayer } from './useLayer'

export interface BottomSheetProps extends SheetProps {
  open: boolean
  onOpenChange?: (open: boolean) => void
}

/** The sheet under menus, modals and lists: above everything opened before it, and closed by the system's back. */
export function BottomSheet({ open, onOpenChange, children, ...sheet }: BottomSheetProps) {
  const layer = useLayer(open)
  const [returns, setReturns] = useState(0)
  useSystemBack(open, () => onOpenChange?.(false))

  const comeBackIfKeptOpen = useEvent((animation: { open: boolean }) => {
    if (open && !animation.open) setReturns(returns + 1)
  })

  return (
    <Sheet
      key={returns}
      modal
      open={open}
      onOpenChange={onOpenChange}
      onAnimationComplete={comeBackIfKeptOpen}
      dismissOnOverlayPress={onOpenChange !== undefined}
      dismissOnSnapToBottom={onOpenChange !== undefined}
      transition="ease"
      zIndex={layer}
      portalProps={{ zIndex: layer }}
      {...sheet}
    >
      {children}
    </Sheet>
  )
}

type HandleProps = GetProps<typeof Sheet.Handle>

export function SheetHandle(props: HandleProps) {
  return (
    <Sheet.Handle
      alignSelf="center"
      height="$0.5"
      width="$5"
      marginHorizontal={0}
      marginTop="$5"
      marginBottom={0}
      backgroundColor="$core5"
      borderRadius="$1"
      opacity={1}
      {...props}
    />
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
    />
  )
}

type FrameProps = GetProps<typeof Sheet.Frame>

/** Takes the focus itself, so that no field opens the keyboard before somebody asks for it. */
export function focusContainer(event: Event) {
  event.preventDefault()
  if (event.currentTarget instanceof HTMLElement) event.currentTarget.focus({ preventScroll: true })
}

export function SheetFrame({ children, ...frame }: FrameProps) {
  const { open, setOpen, dismissOnOverlayPress: canClose } = useSheet()

  return (
    <FocusScope loop enabled={open} trapped={open} onMountAutoFocus={focusContainer}>
      <Sheet.Frame
        role="alertdialog"
        aria-modal
        aria-live="assertive"
        aria-hidden={!open}
        tabIndex={open ? 0 : -1}
        outlineWidth={0}
        disableHideBottomOverflow
        {...frame}
      >
        <OverlayCloser value={canClose ? () => setOpen(false) : undefined}>{children}</OverlayCloser>
      </Sheet.Frame>
    </FocusScope>
  )
}
