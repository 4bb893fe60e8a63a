import { Icon, Row, Text } from '../../../kit'

/** Says in a few words what didn't fit. */
export function WarningBadge({ children }: { children: string }) {
  return (
    <Row
      alignItems="center"
      gap="$0.5"
      height={20}
      paddingHorizontal="$0.5"
      borderRadius={4}
      borderWidth={1}
      borderColor="$redA5"
      backgroundColor="$redA1"
    >
      <Icon asText name="triangle_warn" fontSize={11} lineHeight={18} paddingVertical={0} color="$redL1" />
      <Text label fontSize={10} color="$redL1" margin={0}>
        {children}
      </Text>
    </Row>
  )
}
