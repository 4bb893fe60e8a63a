import { Box, Skeleton } from '../../kit'

/** Stands where a card will be once the next results are here. */
export function BlankCard() {
  return (
    <Box flex={1} minHeight={416} margin={8} borderRadius={12} overflow="hidden">
      <Skeleton />
    </Box>
  )
}
