import { Box, Column, type GetProps } from '../../kit'

/** One row of a settings card, under a line that runs to the card's edge. */
export function CardDiv({ children, ...column }: GetProps<typeof Column>) {
  return (
    <Column padding="$2" paddingVertical="$2.5" {...column}>
      <Box
        position="absolute"
        top={0}
        left={16}
        right={0}
        height={1}
        backgroundColor="rgba(0,0,0,0.6)"
        pointerEvents="none"
      />
      {children}
    </Column>
  )
}
