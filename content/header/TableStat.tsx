import { Icon, pressByKey, Row, Text } from '../../kit'

interface TableStatProps {
  icon: string
  label: string
  amount: string
  onPress?: () => void
}

/** One line of what is known about a story. */
export function TableStat({ icon, label, amount, onPress }: TableStatProps) {
  return (
    <Row
      minHeight="$8"
      alignItems="center"
      gap="$2"
      borderTopWidth={1}
      borderColor="$coreA1"
      accessible
      aria-label={`${label} ${amount}`}
      role={onPress ? 'button' : 'listitem'}
      {...(onPress && {
        onPress,
        onKeyDown: pressByKey,
        tabIndex: 0,
        cursor: 'pointer',
        pressStyle: pressed,
      })}
    >
      <Row flex={1} alignItems="center" gap="$1">
        <Icon name={icon} color="$coreA5" />
        <Text label flexShrink={1} margin={0}>
          {label}
        </Text>
      </Row>
      <Row flex={1} alignItems="center" gap="$1" justifyContent="space-between">
        <Text large numberOfLines={2} flexShrink={1} margin={0}>
          {amount}
        </Text>
        {onPress && <Icon name="chevron_right" color="$coreA5" />}
      </Row>
    </Row>
  )
}

const pressed = { opacity: 0.7 } as const
