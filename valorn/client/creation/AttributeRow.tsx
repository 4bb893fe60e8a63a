import { BusyButton, Row, Text } from '../../../kit'
import { getAttributeDescription } from './pointBuy'

interface AttributeRowProps {
  name: string
  /** With the race's bonus. */
  total: number
  canLower: boolean
  canRaise: boolean
  onLower: () => void
  onRaise: () => void
}

export function AttributeRow({ name, total, canLower, canRaise, onLower, onRaise }: AttributeRowProps) {
  const steps = [
    { icon: 'subtract', label: `Decrease ${name}`, isOn: canLower, onPress: onLower },
    { icon: 'add', label: `Increase ${name}`, isOn: canRaise, onPress: onRaise },
  ]
  return (
    <Row alignItems="center" gap="$1">
      <Text textTransform="uppercase" maxWidth="50%" numberOfLines={1}>
        {name}
      </Text>
      <Text color="$coreA8" flex={1} textAlign="right">
        {`${getAttributeDescription(total)} [${total}]`}
      </Text>
      {steps.map(({ icon, label, isOn, onPress }) => (
        <BusyButton
          key={icon}
          circular
          theme="coreA1"
          icon={icon}
          aria-label={label}
          disabled={!isOn}
          onPress={onPress}
        />
      ))}
    </Row>
  )
}
