import { Box, Row, Text, type GetProps } from '../../kit'

interface LegendLabelProps {
  color: GetProps<typeof Text>['color']
  label: string
  /** What the colour stands for is drawn hatched. */
  dashed?: boolean
}

/** Names one colour of a bar. */
export function LegendLabel({ color, label, dashed = false }: LegendLabelProps) {
  return (
    <Row alignItems="center" gap="$0.5">
      {dashed ? (
        <Box width={8} height={8} borderRadius={8} overflow="hidden" justifyContent="center">
          <Text extraSmall color={color} margin={0} width={16} lineHeight={8} whiteSpace="nowrap" aria-hidden>
            {'////'}
          </Text>
        </Box>
      ) : (
        <Box width="$1" height="$1" borderRadius="$1" backgroundColor={color} />
      )}
      <Text label fontSize={9} margin={0}>
        {label}
      </Text>
    </Row>
  )
}
