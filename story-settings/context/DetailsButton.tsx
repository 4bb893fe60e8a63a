import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated'

import { Button, Column, Icon, Row, Text } from '../../kit'
import { useContextTokens } from './record/useContextTokens'

interface DetailsButtonProps {
  isOpen: boolean
  toggle: () => void
  /** Fades from the face that opens the details to the one that closes them. */
  turn: SharedValue<number>
}

/** The foot of the context viewer, which warns when there is something to find in the details. */
export function DetailsButton({ isOpen, toggle, turn }: DetailsButtonProps) {
  const { showContextWarningOnModal } = useContextTokens()
  const closed = useAnimatedStyle(() => ({ opacity: 1 - turn.get() }))
  const open = useAnimatedStyle(() => ({ opacity: turn.get() }))

  return (
    <Button
      width="100%"
      height="auto"
      minHeight={52}
      paddingVertical={14}
      borderRadius={0}
      borderWidth={0}
      borderTopWidth={1}
      borderColor="$core0"
      aria-expanded={isOpen}
      onPress={toggle}
    >
      <Animated.View style={closed} aria-hidden={isOpen}>
        <Column alignItems="center" gap="$1.5">
          {showContextWarningOnModal && (
            <Text small aria-label="Some items could not fit in the context" color="$redL1">
              <Icon asText name="triangle_warn" color="$redL1" />
              {' Some items could not fit in the context'}
            </Text>
          )}
          <Face icon="add" />
        </Column>
      </Animated.View>
      <Animated.View style={[overlaid, open]} aria-hidden={!isOpen}>
        <Face icon="subtract" />
      </Animated.View>
    </Button>
  )
}

const Face = ({ icon }: { icon: string }) => (
  <Row alignItems="center" gap="$1">
    <Button.Icon name={icon} />
    <Button.Text>Details</Button.Text>
  </Row>
)

const overlaid = { position: 'absolute', top: 14 } as const
