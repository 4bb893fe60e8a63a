import { Box, Skeleton, type GetProps } from '../../kit'

/** Stands where a card will be once the next results are here; a list of lower cards says how high. */
export function BlankCard(frame: Omit<GetProps<typeof Box>, 'children'>) {
  return (
    <Box flex={1} minHeight={416} margin={8} borderRadius={12} overflow="hidden" {...frame}>
      <Skeleton />
    </Box>
  )
}
