import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { Box, LoadingFlame, Skeleton, useMedia } from '../../kit'

/** Where the first card of a phone's list begins, below the bars. */
const FIRST_CARD = 158

/** Stands in for a list of stories while the page that draws it is on its way. */
export function ListOutline() {
  const { top } = useSafeAreaInsets()
  const { isMobile } = useMedia()
  if (!isMobile) return <LoadingFlame />
  return (
    <Box
      flex={1}
      gap="$0.5"
      paddingTop={top + FIRST_CARD}
      paddingHorizontal="$1"
      overflow="hidden"
      aria-hidden
    >
      {[0, 1, 2, 3, 4].map((card) => (
        <Box key={card} height="$21" borderRadius={12} overflow="hidden">
          <Skeleton />
        </Box>
      ))}
    </Box>
  )
}
