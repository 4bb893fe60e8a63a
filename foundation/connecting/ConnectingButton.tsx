/*
 * Draws two buttons from React Native's own parts: a filled one with an optional icon, and an
 * outlined one. They share their frame, their label and the dimming while pressed, and leave the
 * action to the caller.
 */
import { Pressable, StyleSheet, Text } from 'react-native'

import { growsLittle } from '../../kit/text/growth'

interface ConnectingButtonProps {
  label: string
  /**
   * Given without its prefix: `retry` is drawn as `w_retry`.
   */
  icon?: string
  onPress: () => void
}

export function ConnectingButton({ label, icon, onPress }: ConnectingButtonProps) {
  // The icon is a text in the icon font, so `aria-hidden` keeps screen readers from reading its
  // name before the label.
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.filled, pressed && styles.pressed]}
    >
      {icon && (
        <Text {...growsLittle} style={styles.icon} aria-hidden>
          {`w_${icon}`}
        </Text>
      )}
      <Text {...growsLittle} style={styles.label}>
        {label}
      </Text>
    </Pressable>
  )
}

export function Ghost({ label, onPress }: Omit<ConnectingButtonProps, 'icon'>) {
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.ghost, pressed && styles.pressed]}
    >
      <Text {...growsLittle} style={styles.label}>
        {label}
      </Text>
    </Pressable>
  )
}

/**
 * `as const` keeps 'row' and 'center' as literal types; widened to `string` they wouldn't fit a
 * style.
 */
const frame = {
  height: 40,
  borderRadius: 8,
  paddingHorizontal: 16,
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'center',
} as const

/**
 * `ghost` brings its own top margin, which keeps buttons apart when they are stacked; `filled` has
 * none and so suits the first place.
 */
const styles = StyleSheet.create({
  filled: { ...frame, backgroundColor: 'rgba(255,255,255,0.2)' },
  ghost: { ...frame, marginTop: 8, borderWidth: 1, borderColor: 'rgba(255,255,255,0.2)' },
  pressed: { opacity: 0.6 },
  icon: { fontFamily: 'AmbrelIcons', color: '#fff', marginRight: 8 },
  label: { fontFamily: 'IBMPlexSans', color: '#fff' },
})
