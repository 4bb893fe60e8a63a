import { Box, Row, type GetProps } from '../../../kit'
import { Hatch } from '../Hatch'

interface SingleBarProps {
  /** How much of it is filled, from 0 to 100. The rest is hatched. */
  percentage: number
  color: GetProps<typeof Box>['backgroundColor']
}

export function SingleBar({ percentage, color }: SingleBarProps) {
  const isFull = percentage >= 100
  return (
    <Row alignItems="center" gap={4} width="100%" height={20} aria-hidden>
      <Box
        width={`${Math.min(percentage, 100)}%`}
        minWidth="$1"
        flexShrink={1}
        height={6}
        borderRadius={6}
        borderTopRightRadius={isFull ? 6 : 0}
        borderBottomRightRadius={isFull ? 6 : 0}
        backgroundColor={color}
      />
      {!isFull && (
        <>
          <Box width={1.5} height={20} backgroundColor="#FFFFFF" />
          <Box
            flex={1}
            height={6}
            justifyContent="center"
            overflow="hidden"
            borderTopRightRadius={6}
            borderBottomRightRadius={6}
          >
            <Hatch
              slashes={Math.floor(100 - percentage)}
              color={color as string}
              left={-2}
              fontSize={16}
              lineHeight={16}
              letterSpacing={0}
            />
          </Box>
        </>
      )}
    </Row>
  )
}
