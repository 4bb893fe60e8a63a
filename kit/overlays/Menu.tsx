import { cloneElement, useEffect, useImperativeHandle, useRef, useState } from 'react'
import type { ReactElement, ReactNode, Ref } from 'react'
import { Keyboard, type GestureResponderEvent } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import {
  Popover,
  ScrollView,
  Theme,
  useMedia,
  useWindowDimensions,
  withStaticProperties,
  YStack,
  type GetProps,
  type PopoverProps,
  type ThemeName,
} from 'tamagui'

import { hint } from '../accessibility/hint'
import { isWeb } from '../platform'
import { BottomSheet, SheetFrame, SheetHandle, SheetOverlay } from './BottomSheet'
import { DoubleTapGuard } from './DoubleTapGuard'
import { focusByArrows } from './focusByArrows'
import { useFocusReturn } from './focusVisit'
import { MenuGroup, MenuItem } from './MenuItem'
import { OutsidePress } from './OutsidePress'
import { OverlayCloser } from './OverlayCloser'
import { useWayOut } from './useWayOut'
import { useLayer } from './useLayer'

/** The time a phone menu takes to leave after the press that closes it. */
const closingTime = 300

/** What a popover leaves free of the window around it. */
const edge = 8

export interface MenuHandle {
  forceClose: () => void
}

interface TriggerProps {
  onPress?: (event: GestureResponderEvent) => void
  role?: string
  theme?: ThemeName
}

export interface MenuProps extends Omit<PopoverProps, 'children' | 'onOpenChange'> {
  ref?: Ref<MenuHandle>
  trigger?: ReactElement<TriggerProps>
  children?: ReactNode
  /** Take the form of a sheet on phones. */
  adapt?: boolean
  adaptProps?: GetProps<typeof SheetFrame>
  disableDrag?: boolean
  arrowColor?: GetProps<typeof Popover.Arrow>['backgroundColor']
  autoClose?: boolean
  accessibilityLabel?: string
  accessibilityHint?: string
  forcePopover?: boolean
  onOpenChange?: (open: boolean) => void
}

function MenuBase({ ref, adapt = true, forcePopover, open, onOpenChange, ...props }: MenuProps) {
  const { isMobile } = useMedia()
  const [isOpen, setIsOpen] = useState(false)
  const [isForcedShut, setIsForcedShut] = useState(false)
  const closeLater = useDelayed(closingTime)
  const followAgainLater = useDelayed(closingTime)
  const isCallersOwn = open !== undefined && onOpenChange !== undefined

  const change = (next: boolean) => {
    if (!isCallersOwn) setIsOpen(next)
    onOpenChange?.(next)
  }

  useImperativeHandle(ref, () => ({
    forceClose() {
      setIsOpen(false)
      setIsForcedShut(true)
      followAgainLater(() => setIsForcedShut(false))
    },
  }))

  if (isMobile && adapt && !forcePopover) {
    const isShown = isOpen || open === true
    return (
      <MenuSheet
        {...props}
        isShown={isShown}
        toggle={() => change(!isShown)}
        close={() => closeLater(() => change(false))}
      />
    )
  }
  return <MenuPopover {...props} isShown={!isForcedShut && (open ?? isOpen)} change={change} />
}

/** Runs the latest function it was given after a delay, unless its component has gone by then. */
function useDelayed(delay: number) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])

  return (run: () => void) => {
    clearTimeout(timer.current)
    timer.current = setTimeout(run, delay)
  }
}

type FormProps = Omit<MenuProps, 'ref' | 'adapt' | 'forcePopover' | 'open' | 'onOpenChange'> & {
  isShown: boolean
}

function MenuSheet({
  trigger,
  children,
  adaptProps,
  disableDrag,
  accessibilityLabel = 'Menu',
  accessibilityHint,
  isShown,
  toggle,
  close,
}: FormProps & { toggle: () => void; close: () => void }) {
  const { bottom } = useSafeAreaInsets()

  return (
    <>
      {trigger &&
        cloneElement(trigger, {
          role: trigger.props.role ?? 'button',
          onPress: (event) => {
            Keyboard.dismiss()
            toggle()
            trigger.props.onPress?.(event)
          },
        })}
      {isShown && (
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
      )}
    </>
  )
}

function MenuPopover({
  trigger,
  children,
  adaptProps: _adaptProps,
  disableDrag: _disableDrag,
  arrowColor = '$core2',
  autoClose = true,
  accessibilityLabel = 'Menu',
  accessibilityHint,
  isShown,
  change,
  ...popover
}: FormProps & { change: (open: boolean) => void }) {
  const { isMobile } = useMedia()
  const { height: windowHeight } = useWindowDimensions()
  const layer = useLayer(isShown)
  const close = () => change(false)
  useWayOut(isShown, close)
  const returnFocus = useFocusReturn(isShown)
  const groups = <YStack gap="$1">{children}</YStack>

  return (
    <Popover
      allowFlip
      offset={8}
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
        <Popover.Trigger asChild>{trigger}</Popover.Trigger>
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
      >
        {isWeb && <Popover.Arrow backgroundColor={arrowColor} size="$2.5" />}
        <OverlayCloser value={close}>
          <ScrollView flexGrow={0} maxHeight={windowHeight - 2 * edge} keyboardShouldPersistTaps="handled">
            {isWeb && autoClose ? <Popover.Close>{groups}</Popover.Close> : groups}
          </ScrollView>
        </OverlayCloser>
      </Popover.Content>
    </Popover>
  )
}

export const Menu = withStaticProperties(MenuBase, { Item: MenuItem, Group: MenuGroup })
