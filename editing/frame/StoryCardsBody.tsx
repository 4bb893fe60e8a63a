import { useState } from 'react'
import { Dimensions } from 'react-native'

import type { Adventure, Scenario } from '../record/editFields'
import { Box, Column, Text } from '../../kit'

/** The list of a story's cards, which scrolls within the page. */
export function StoryCardsBody({ content }: { content: Adventure | Scenario }) {
  // A keyboard that opens must not make the list jump.
  const [{ height }] = useState(() => Dimensions.get('window'))
  return (
    <Box height={height}>
      <Column gap="$1">
        {content.storyCards?.map(({ id, title }) => (
          <Text key={id}>{title}</Text>
        ))}
      </Column>
    </Box>
  )
}
