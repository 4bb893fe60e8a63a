import type { ReactNode, Ref } from 'react'
import type { TamaguiElement } from 'tamagui'

import { Button, Icon, Row, Text } from '../../kit'

interface SettingsRowProps {
  label: string
  /** Leads to another page. */
  isLink?: boolean
  /** Destroys something. */
  dangerous?: boolean
  icon?: ReactNode
  iconRight?: ReactNode
  /** What is set now. */
  labelRight?: string | null
  onPress: () => void
  ref?: Ref<TamaguiElement>
}

/** One line of a settings card, all of which is pressed. */
export function SettingsRow({
  label,
  isLink = false,
  dangerous = false,
  icon,
  iconRight = isLink && <Icon name="chevron_right" color="$coreA6" />,
  labelRight,
  onPress,
  ref,
}: SettingsRowProps) {
  return (
    <Button
      ref={ref}
      theme="coreA0"
      role={isLink ? 'link' : 'button'}
      aria-label={[label, labelRight].filter(Boolean).join(', ')}
      width="100%"
      height="$8"
      paddingHorizontal="$3"
      borderRadius={0}
      borderWidth={0}
      borderTopWidth={1}
      borderColor="$blackA3"
      // The card would cut off a ring around the row.
      outlineOffset={-2}
      justifyContent="space-between"
      gap="$2"
      onPress={onPress}
    >
      <Row alignItems="center" gap="$1.5">
        {icon}
        <Text color={dangerous ? '$redL1' : '$color'}>{label}</Text>
      </Row>
      <Row alignItems="center" gap="$1.5" flexShrink={1}>
        {labelRight ? (
          <Text color="$coreA8" numberOfLines={1} flexShrink={1}>
            {labelRight}
          </Text>
        ) : null}
        {iconRight}
      </Row>
    </Button>
  )
}
