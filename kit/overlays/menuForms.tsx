import { Popover, type PopoverProps } from '@tamagui/popover'
import type { ReactElement, ReactNode } from 'react'
import type { GestureResponderEvent } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import {
  Theme,
  useMedia,
  useWindowDimensions,
  YStack,
  type GetProps,
  type TamaguiElement,
  type ThemeName,
} from 'tamagui'

import { hint } from '../accessibility/hint'
import { inBrowser, isWeb } from '../platform'
import { ScrollView } from '../scrolling/ScrollView'
import { BottomSheet, SheetFrame, SheetHandle, SheetOverlay } from './BottomSheet'
import { DoubleTapGuard } from './DoubleTapGuard'
import { focusByArrows } from './focusByArrows'
import { OutsidePress } from './OutsidePress'
import { OverlayCloser } from './OverlayCloser'
import { popoverOffset } from './popoverOffset'
import { useLayer } from './useLayer'
import { useOverlay } from './useOverlay'

/** What a popover leaves free of the window around it. */
const edge = 8

export interface TriggerProps {
  onPress?: (event: GestureResponderEvent) => void
  role?: string
  theme?: ThemeName
}

interface ListProps {
  children?: ReactNode
  accessibilityLabel?: string
  accessibilityHint?: string
}

export interface MenuSheetProps extends ListProps {
  adaptProps?: GetProps<typeof SheetFrame>
  disableDrag?: boolean
  close: () => void
}

export function MenuSheet({
  children,
  adaptProps,
  disableDrag,
  accessibilityLabel = 'Menu',
  accessibilityHint,
  close,
}: MenuSheetProps) {
  const { bottom } = useSafeAreaInsets()
  return (
    <BottomSheet
      open
      onOpenChange={(next) => !next && close()}
      snapPointsMode="fit"
      disableDrag={disableDrag}
      moveOnKeyboardChange
    >
      <SheetOverlay />
      {!disableDrag && <SheetHandle marginBottom="$0" />}
      <SheetFrame
        padding="$1"
        backgroundColor="transparent"
        onKeyDown={focusByArrows}
        aria-label={accessibilityLabel}
        {...hint(accessibilityHint)}
        {...adaptProps}
      >
        <YStack gap="$1" borderRadius="$1.5" paddingBottom={bottom}>
          {children}
        </YStack>
      </SheetFrame>
    </BottomSheet>
  )
}

export interface MenuPopoverProps
  extends ListProps, Omit<PopoverProps, 'children' | 'onOpenChange' | 'open'> {
  trigger?: ReactElement<TriggerProps>
  arrowColor?: GetProps<typeof Popover.Arrow>['backgroundColor']
  autoClose?: boolean
  isShown: boolean
  change: (open: boolean) => void
}

/** The trigger inside the popover replaces the one that was pressed, which had the focus. */
const takeOverFocus = (trigger: TamaguiElement | null) => {
  if (inBrowser) (trigger as HTMLElement | null)?.focus({ preventScroll: true })
}

export function MenuPopover({
  trigger,
  children,
  arrowColor = '$core2',
  autoClose = true,
  accessibilityLabel = 'Menu',
  accessibilityHint,
  isShown,
  change,
  ...popover
}: MenuPopoverProps) {
  const { isMobile } = useMedia()
  const { height: windowHeight } = useWindowDimensions()
  const layer = useLayer(isShown)
  const close = () => change(false)
  const { frameProps, returnFocus } = useOverlay(layer, isShown, close, accessibilityLabel)
  const groups = <YStack gap="$1">{children}</YStack>

  return (
    <Popover
      allowFlip
      offset={popoverOffset}
      stayInFrame={{ padding: edge, crossAxis: true }}
      size={isMobile ? undefined : '$2'}
      zIndex={layer}
      {...popover}
      open={isShown}
      onOpenChange={change}
    >
      {isShown && <OutsidePress layer={layer} close={close} />}
      <DoubleTapGuard isOpen={isShown} layer={layer} />
      {/* The popover hands its trigger a mark that makes it pass over its own theme. */}
      <Theme name={trigger?.props.theme ?? null}>
        <Popover.Trigger asChild ref={takeOverFocus}>
          {trigger}
        </Popover.Trigger>
      </Theme>
      <Popover.Content
        marginHorizontal="$1"
        padding={0}
        borderWidth={0}
        borderRadius={isMobile ? '$1.5' : '$1'}
        backgroundColor="transparent"
        transition={['quick', { opacity: { overshootClamping: true } }]}
        animateOnly={['transform', 'opacity']}
        enterStyle={{ y: -40, scale: 0.9, opacity: 0 }}
        exitStyle={{ scale: 0.9, opacity: 0 }}
        trapFocus
        role="menu"
        aria-live="assertive"
        aria-label={accessibilityLabel}
        onKeyDown={focusByArrows}
        onEscapeKeyDown={(event) => event.preventDefault()}
        onCloseAutoFocus={returnFocus}
        {...hint(accessibilityHint)}
        {...frameProps}
      >
        {isWeb && <Popover.Arrow backgroundColor={arrowColor} size="$2.5" />}
        <OverlayCloser value={close}>
          <ScrollView flexGrow={0} maxHeight={windowHeight - 2 * edge}>
            {isWeb && autoClose ? <Popover.Close>{groups}</Popover.Close> : groups}
          </ScrollView>
        </OverlayCloser>
      </Popover.Content>
    </Popover>
  )
}
