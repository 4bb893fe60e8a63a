import { useState } from 'react'
import { Dimensions } from 'react-native'

import { Box } from '../../kit'
import type { GetProps } from '../../kit'
import { StoryCardsView } from '../../story-cards/list/StoryCardsView'

/** What a phone's page leaves free below its content at the least. The list brings its own room. */
const PAGE_END = 160

/** The list of a story's cards, which scrolls within the page. */
export function StoryCardsBody(props: GetProps<typeof StoryCardsView>) {
  // A keyboard that opens must not make the list jump.
  const [{ height }] = useState(() => Dimensions.get('window'))
  return (
    // The list has a margin of its own: its cards line up with those of the other tabs.
    <Box height={height} marginHorizontal={-8} $isMobile={{ marginBottom: -PAGE_END }}>
      <StoryCardsView {...props} />
    </Box>
  )
}
