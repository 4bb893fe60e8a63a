import { useImperativeHandle, useState, type Ref } from 'react'
import { Platform, Pressable, StyleSheet, Text, type PressableProps, type View } from 'react-native'

import { growsLittle, hint } from '../../kit'
import { useVisibility } from '../actions/useVisibility'
import { CardMenu } from '../menu/CardMenu'
import type { CardContent } from './CardSearchable'
import { colors, texts } from './looks'

export interface CardMenuHandle {
  open: () => void
}

interface CardMenuButtonProps {
  content: CardContent
  ref?: Ref<CardMenuHandle>
}

/** A menu is heavier than its whole card, so there is none before somebody asks for it. */
export function CardMenuButton({ content, ref }: CardMenuButtonProps) {
  // In a list that reuses its rows, the menu that was open may have been another story's.
  const [asked, setAsked] = useState({ id: '', isOpen: false })
  const setIsOpen = (isOpen: boolean) => setAsked({ id: content.id, isOpen })
  useImperativeHandle(ref, () => ({ open: () => setAsked({ id: content.id, isOpen: true }) }), [content.id])
  if (asked.id !== content.id) return <MoreButton onPress={() => setIsOpen(true)} />
  return <AskedMenu content={content} open={asked.isOpen} onOpenChange={setIsOpen} />
}

interface AskedMenuProps {
  content: CardContent
  open: boolean
  onOpenChange: (open: boolean) => void
}

/** In a browser the menu gives the focus back to this button; the one that was pressed has gone. */
const takeFocus = (button: View | null) => {
  if (Platform.OS === 'web') button?.focus()
}

function AskedMenu({ content, open, onOpenChange }: AskedMenuProps) {
  const { changeVisibility } = useVisibility({ content })
  return (
    <CardMenu
      trigger={<MoreButton ref={takeFocus} />}
      content={content}
      context="card"
      changeVisibility={changeVisibility}
      open={open}
      onOpenChange={onOpenChange}
    />
  )
}

function MoreButton(props: PressableProps & { ref?: Ref<View> }) {
  return (
    <Pressable
      role="button"
      aria-label="More options"
      {...hint('Press to open more options')}
      hitSlop={4}
      {...props}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <Text {...growsLittle} aria-hidden style={texts.icon}>
        w_more
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  // A whole thumb wide, but no more than its icon to the line it stands in.
  button: {
    width: 40,
    height: 40,
    marginVertical: -8,
    marginRight: -12,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { backgroundColor: colors.faint },
})
