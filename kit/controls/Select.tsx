/*
 * Draws a box that shows the current choice and opens a list to change it. Select holds both the
 * open state and the choice, builds the closed box once and gathers what a list needs. A mobile
 * layout puts the box beside a sheet; otherwise the popover receives the box as its trigger.
 * Either list reports back through pick and close, so it keeps no choice of its own.
 */
import { useState, type ReactNode } from 'react'
import { styled, useMedia, View, XStack, type GetProps } from 'tamagui'

import { pressByKey } from '../button/pressByKey'
import { Icon } from '../icon/Icon'
import { hint } from '../accessibility/hint'
import { Text } from '../text/Text'
import { SelectPopover, SelectSheet, type SelectItem } from './SelectList'

const Trigger = styled(XStack, {
  name: 'Select',
  role: 'combobox',
  tabIndex: 0,
  cursor: 'pointer',
  onKeyDown: pressByKey,
  width: '100%',
  height: '$5',
  paddingHorizontal: '$2',
  gap: '$1',
  alignItems: 'center',
  justifyContent: 'space-between',
  borderRadius: '$1',
  backgroundColor: '$coreA1',
  hoverStyle: { backgroundColor: '$coreA2' },
})

/**
 * Whatever is not named here goes to the trigger after Select's own props, so a caller's height or
 * opacity wins over the one set below.
 */
export interface SelectProps extends Omit<GetProps<typeof Trigger>, 'children' | 'disabled' | 'onPress'> {
  value?: string
  defaultValue?: string
  onValueChange?: (value: string) => void
  placeholder?: string
  items?: SelectItem[]
  /** Shown in place of the chosen item's label. */
  face?: ReactNode
  /** Of the items in the open list. */
  rowHeight?: number
  /** How a screen reader names the open list. */
  listLabel?: string
  disabled?: boolean
  accessibilityLabel?: string
  accessibilityHint?: string
}

export function Select({
  value,
  defaultValue = '',
  onValueChange,
  placeholder = 'Select...',
  items = [{ value: '', label: '' }],
  face,
  rowHeight = 40,
  listLabel,
  disabled = false,
  accessibilityLabel,
  accessibilityHint,
  ...trigger
}: SelectProps) {
  const { isMobile } = useMedia()
  // Kept here and not in the lists, so the state outlives a resize that swaps sheet and popover.
  const [isOpen, setIsOpen] = useState(false)
  const [ownValue, setOwnValue] = useState(defaultValue)
  // Even an empty string from the caller wins; ownValue counts only when no value is given.
  const current = value ?? ownValue
  // An item with a missing or empty label, like a value without an item, is shown by its value.
  const label = items.find((item) => item.value === current)?.label || current
  // An empty value counts as no choice: the placeholder appears even if an item has that value.
  const text = current ? label : placeholder

  const close = () => setIsOpen(false)
  // ownValue is set even when the caller passes a value, but stays hidden behind it. Picking the
  // current row again is reported too.
  const pick = (picked: string) => {
    close()
    setOwnValue(picked)
    onValueChange?.(picked)
  }

  const closed = (
    <Trigger
      id="select"
      aria-label={accessibilityLabel}
      // A phone reads the label instead of the text.
      aria-valuetext={text}
      aria-expanded={isOpen}
      aria-disabled={disabled}
      {...hint(accessibilityHint)}
      opacity={disabled ? 0.5 : 1}
      // Not at touch-down: a scroll may start here, and the rest of the touch would close the list again.
      onPress={disabled ? undefined : () => setIsOpen(true)}
      {...(face ? { height: 'auto' } : null)}
      {...trigger}
    >
      {face ?? (
        <Text flexShrink={1} numberOfLines={1} color={current ? '$color' : '$coreA6'}>
          {text}
        </Text>
      )}
      <Icon name="chevron_down" fontSize="$3" />
    </Trigger>
  )
  // A box labelled "Sort by" names its list "Sort by options" unless listLabel is given.
  const list = {
    items,
    rowHeight,
    listLabel: listLabel ?? (accessibilityLabel && `${accessibilityLabel} options`),
    current,
    pick,
    isOpen,
    close,
  }

  return (
    <View width="100%" height={face ? 'auto' : '$5'}>
      {isMobile ? (
        <>
          {closed}
          <SelectSheet {...list} />
        </>
      ) : (
        <SelectPopover {...list} trigger={closed} />
      )}
    </View>
  )
}
