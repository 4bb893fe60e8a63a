import { cloneElement, Suspense, useEffect, useImperativeHandle, useRef, useState } from 'react'
import type { ReactElement, ReactNode, Ref } from 'react'
import { Keyboard } from 'react-native'
import { useMedia, withStaticProperties } from 'tamagui'

import { MenuPopover, MenuSheet } from './laterForms'
import type { MenuPopoverProps, MenuSheetProps, TriggerProps } from './menuForms'
import { MenuGroup, MenuItem } from './MenuItem'

/** The time a phone menu takes to leave after the press that closes it. */
const closingTime = 300

export interface MenuHandle {
  forceClose: () => void
}

export interface MenuProps
  extends
    Omit<MenuPopoverProps, 'isShown' | 'change' | 'children'>,
    Pick<MenuSheetProps, 'adaptProps' | 'disableDrag'> {
  ref?: Ref<MenuHandle>
  children?: ReactNode
  /** Take the form of a sheet on phones. */
  adapt?: boolean
  forcePopover?: boolean
  open?: boolean
  onOpenChange?: (open: boolean) => void
}

function MenuBase({
  ref,
  trigger,
  adapt = true,
  adaptProps,
  disableDrag,
  forcePopover,
  open,
  onOpenChange,
  ...list
}: MenuProps) {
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
    const { children, accessibilityLabel, accessibilityHint } = list
    return (
      <>
        <Trigger trigger={trigger} press={() => change(!isShown)} />
        {isShown && (
          <Suspense>
            <MenuSheet
              {...{ adaptProps, disableDrag, children, accessibilityLabel, accessibilityHint }}
              close={() => closeLater(() => change(false))}
            />
          </Suspense>
        )}
      </>
    )
  }
  const isShown = !isForcedShut && (open ?? isOpen)
  return <PopoverOnceAsked {...list} {...{ trigger, isShown, change }} />
}

/** A popover is heavier than what opens it, so there is none before somebody asks for it. */
function PopoverOnceAsked(popover: MenuPopoverProps) {
  const { trigger, isShown, change } = popover
  const [isAskedFor, setIsAskedFor] = useState(isShown)
  if (isShown && !isAskedFor) setIsAskedFor(true)

  const closed = <Trigger trigger={trigger} press={() => change(true)} />
  return isAskedFor ? (
    <Suspense fallback={closed}>
      <MenuPopover {...popover} />
    </Suspense>
  ) : (
    closed
  )
}

function Trigger({ trigger, press }: { trigger?: ReactElement<TriggerProps>; press: () => void }) {
  return (
    trigger &&
    cloneElement(trigger, {
      role: trigger.props.role ?? 'button',
      onPress(event) {
        Keyboard.dismiss()
        press()
        trigger.props.onPress?.(event)
      },
    })
  )
}

/** Runs the latest function it was given after a delay, or as its component goes: a caller may keep what it changes. */
function useDelayed(delay: number) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const waiting = useRef<() => void>(undefined)
  const finish = () => {
    clearTimeout(timer.current)
    waiting.current?.()
    waiting.current = undefined
  }
  useEffect(() => finish, [])

  return (run: () => void) => {
    clearTimeout(timer.current)
    waiting.current = run
    timer.current = setTimeout(finish, delay)
  }
}

export const Menu = withStaticProperties(MenuBase, { Item: MenuItem, Group: MenuGroup })
