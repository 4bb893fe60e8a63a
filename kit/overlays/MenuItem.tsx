import { useContext, type ReactElement, type ReactNode } from 'react'
import type { GestureResponderEvent } from 'react-native'
import { styled, useMedia, XStack, YStack } from 'tamagui'

import { Button, type ButtonProps } from '../button/Button'
import { Text } from '../text/Text'
import { OverlayCloser } from './OverlayCloser'

export interface MenuItemProps extends Omit<ButtonProps, 'children' | 'onPress'> {
  children?: ReactNode
  icon?: ReactElement
  disabled?: boolean
  /** Leave the enclosing menu open. */
  preventClose?: boolean
  onPress?: (event: GestureResponderEvent) => void
}

export function MenuItem({ children, icon, disabled, preventClose, onPress, ...button }: MenuItemProps) {
  const { tablet } = useMedia()
  const close = useContext(OverlayCloser)

  const press = (event: GestureResponderEvent) => {
    if (!preventClose) close?.()
    if (!tablet) event.stopPropagation()
    onPress?.(event)
  }

  return (
    <Button
      theme="core2"
      role="button"
      aria-label={typeof children === 'string' ? children : undefined}
      borderWidth={0}
      borderRadius={0}
      // The group would cut off a ring around the item.
      outlineOffset={-2}
      paddingHorizontal="$2"
      minWidth={240}
      height={tablet ? '$6' : '$7'}
      disabled={disabled}
      onPress={onPress && !disabled ? press : undefined}
      {...button}
    >
      <XStack
        flex={1}
        alignItems="center"
        justifyContent="space-between"
        opacity={disabled ? 0.5 : 1}
        pointerEvents="none"
      >
        <Text small={tablet}>{children}</Text>
        <XStack width="$2" justifyContent="center">
          {icon}
        </XStack>
      </XStack>
    </Button>
  )
}

export const MenuGroup = styled(YStack, {
  name: 'MenuGroup',
  gap: 1,
  overflow: 'hidden',
  backgroundColor: '$core1',
  shadowColor: 'rgba(0,0,0,0.3)',
  shadowOffset: { width: 0, height: 16 },
  shadowRadius: 24,
  borderRadius: '$1.5',
  $isMobile: { borderRadius: '$2' },
})
