/*
 * Draws a switch that keeps no state: a press reports the opposite of checked, and the look
 * changes when the caller passes the new value back. The fill and the thumb both follow checked
 * and share one transition, so they move together.
 */
import { AnimatePresence, View } from 'tamagui'

import { Button } from '../button/Button'
import { hint } from '../accessibility/hint'

export interface SwitchProps {
  checked?: boolean
  /**
   * Receives the same value as setChecked, right after it; a caller who passes both hears of each
   * press twice.
   */
  onCheckedChange?: (checked: boolean) => void
  onPress?: () => void
  setChecked?: (checked: boolean) => void
  accessibilityLabel?: string
  accessibilityHint?: string
  disabled?: boolean
}

export function Switch({
  checked = false,
  onCheckedChange,
  onPress,
  setChecked,
  accessibilityLabel,
  accessibilityHint,
  disabled = false,
}: SwitchProps) {
  // All three run on each press, and both reports use the checked of the current render, so a
  // caller who ignores them gets the same value again next time.
  const press = () => {
    onPress?.()
    setChecked?.(!checked)
    onCheckedChange?.(!checked)
  }

  // AnimatePresence keeps the fill mounted until its exit transition has finished; without it the
  // fill would vanish at once when switched off.
  return (
    <Button
      role="switch"
      aria-checked={checked}
      aria-label={accessibilityLabel}
      aria-disabled={disabled}
      {...hint(accessibilityHint)}
      disabled={disabled}
      opacity={disabled ? 0.5 : 1}
      onPress={disabled ? undefined : press}
      width="$5.5"
      height="$3"
      flexShrink={0}
      padding={0}
      justifyContent="flex-start"
      backgroundColor="$coreA1"
      borderColor="$coreA1"
      borderRadius={99}
    >
      <AnimatePresence>
        {checked && (
          <View
            key="fill"
            position="absolute"
            left={-3}
            width="110%"
            height="100%"
            borderRadius="$3"
            backgroundColor="$primary"
            transition="switch"
            enterStyle={{ x: -24, opacity: 0 }}
            exitStyle={{ x: -24, opacity: 0 }}
          />
        )}
      </AnimatePresence>
      <View
        width="$3"
        height="$3"
        y={-0.5}
        x={checked ? thumbWay : 0}
        borderRadius={99}
        borderWidth={1.5}
        borderColor={checked ? '$primaryD1' : '$core3'}
        backgroundColor="$core9"
        transition="switch"
      />
    </Button>
  )
}

/** From one end of the track to the other: its inner width less the thumb's. */
const thumbWay = 18
