import { memo, type ReactNode } from 'react'
import { Pressable, type PressableProps } from 'react-native'
import {
  Dialog,
  ScrollView,
  styled,
  Theme,
  useEvent,
  useWindowDimensions,
  View,
  withStaticProperties,
  XStack,
  YStack,
  type GetProps,
  type SheetProps,
  type YStackProps,
} from 'tamagui'

import { Button, type ButtonProps } from '../button/Button'
import { SavingSpinner } from '../controls/SavingSpinner'
import { useMediaFaster } from '../media/mediaStore'
import { Heading, Text } from '../text/Text'
import { BottomSheet, SheetFrame, SheetHandle, SheetOverlay } from './BottomSheet'
import { takeFocus, useFocusReturn } from './focusVisit'
import { DoubleTapGuard } from './DoubleTapGuard'
import { OverlayCloser } from './OverlayCloser'
import { overlayFrame } from './overlayFrame'
import { useWayOut } from './useWayOut'
import { useLayer } from './useLayer'

export interface ModalProps extends Omit<YStackProps, 'children'> {
  open?: boolean
  /** Called with false when the user dismisses the modal; without it only `open` closes it. */
  setOpen?: (open: boolean) => void
  /** Take the form of a sheet on phones. */
  adapt?: boolean
  fullScreen?: boolean
  snapPoints?: SheetProps['snapPoints']
  snapPointsMode?: SheetProps['snapPointsMode']
  disableDrag?: boolean
  /** Draw the sheet above the whole app. */
  modal?: boolean
  accessibilityLabel?: string
  children?: ReactNode
}

function ModalBase({ setOpen, ...props }: ModalProps) {
  const latestSetOpen = useEvent(setOpen ?? (() => {}))
  return <ModalOfWindow {...props} setOpen={setOpen && latestSetOpen} />
}

const ModalOfWindow = memo(function ModalOfWindow({ adapt = true, ...props }: ModalProps) {
  const { isMobile } = useMediaFaster()
  return isMobile && adapt ? <ModalSheet {...props} /> : <ModalDialog {...props} />
})

type FormProps = Omit<ModalProps, 'adapt'>

function ModalDialog({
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
  useWayOut(open, close)
  const returnFocus = useFocusReturn(open)

  return (
    <Dialog modal open={open}>
      <Dialog.Portal zIndex={layer}>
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
          onOpenAutoFocus={takeFocus}
          onCloseAutoFocus={returnFocus}
          onEscapeKeyDown={leaveOpen}
          onInteractOutside={leaveOpen}
          {...frame}
        >
          <HiddenTitle>{accessibilityLabel ?? 'Modal'}</HiddenTitle>
          <OverlayCloser value={close}>
            <ScrollView flexGrow={0} maxHeight={windowHeight} keyboardShouldPersistTaps="handled">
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

function ModalSheet({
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

  return (
    <BottomSheet
      modal={modal}
      open={open}
      onOpenChange={setOpen}
      snapPointsMode={mode}
      snapPoints={fullScreen ? [100] : mode === 'fit' ? undefined : snapPoints}
      disableDrag={disableDrag}
      moveOnKeyboardChange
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
  height: 512 + 32,
  zIndex: -1,
  pointerEvents: 'none',
})

const ModalHeader = styled(XStack, {
  name: 'ModalHeader',
  width: '100%',
  alignItems: 'center',
  justifyContent: 'space-between',
  paddingLeft: '$3',
  paddingRight: '$1',
  paddingVertical: '$1',
  gap: '$2',
  borderBottomWidth: 1,
  borderColor: '$blackA3',
})

const ModalContent = styled(YStack, { name: 'ModalContent', padding: '$3', gap: '$2' })

interface ModalQuestionProps extends GetProps<typeof ModalContent> {
  title?: string
  /** Stands above the title. */
  icon?: ReactNode
}

/** The content of a modal that asks or tells one thing: everything centred, and no head above it. */
function ModalQuestion({ title, icon, children, ...content }: ModalQuestionProps) {
  return (
    <ModalContent
      alignItems="center"
      alignSelf="center"
      gap="$3"
      width="$40"
      $isMobile={{ width: '100%', maxWidth: '100%' }}
      {...content}
    >
      {icon}
      {title && <Heading textAlign="center">{title}</Heading>}
      {typeof children === 'string' ? <Text textAlign="center">{children}</Text> : children}
    </ModalContent>
  )
}

const FooterRow = styled(XStack, {
  name: 'ModalFooter',
  width: '100%',
  alignItems: 'center',
  padding: '$2',
  gap: '$1',
  borderTopWidth: 1,
  borderColor: '$blackA3',
})

function ModalFooter(props: GetProps<typeof FooterRow>) {
  return (
    <Theme name="coreA1">
      <FooterRow {...props} />
    </Theme>
  )
}

interface ModalActionProps extends Omit<PressableProps, 'children' | 'style'> {
  circular?: boolean
  children?: ReactNode
}

function ModalAction({ circular, ...props }: ModalActionProps) {
  return <Pressable role="button" style={circular ? roundAction : wideAction} {...props} />
}

const wideAction = { flex: 1, alignItems: 'stretch' } as const

const roundAction = {
  width: 40,
  height: 40,
  borderRadius: 80,
  borderWidth: 1,
  borderColor: 'transparent',
  backgroundColor: 'rgba(199,231,255,0.13)',
  alignItems: 'center',
  justifyContent: 'center',
} as const

interface CloseButtonProps extends ButtonProps {
  setOpen: (open: boolean) => void
  loading?: boolean
}

function ModalCloseButton({ setOpen, loading, ...props }: CloseButtonProps) {
  return (
    <Button circular aria-label="Close modal" onPress={() => setOpen(false)} {...props}>
      {loading ? <SavingSpinner /> : <Button.Icon name="close" />}
    </Button>
  )
}

export const Modal = withStaticProperties(ModalBase, {
  Header: ModalHeader,
  Content: ModalContent,
  Question: ModalQuestion,
  Footer: ModalFooter,
  Action: ModalAction,
  CloseButton: ModalCloseButton,
})
