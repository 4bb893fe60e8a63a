import { Box, Column, type GetProps } from '../../kit'

/** One row of a settings card, with a line above it that the card cuts off at its edge. */
export function CardDiv({ children, ...column }: GetProps<typeof Column>) {
  return (
    <Column padding="$2" paddingVertical="$2.5" {...column}>
      <Box
        position="absolute"
        top={0}
        left={16}
        width="110%"
        height={1}
        backgroundColor="rgba(0,0,0,0.6)"
        pointerEvents="none"
      />
      {children}
    </Column>
  )
}
