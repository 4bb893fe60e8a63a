import { gql } from '@apollo/client'

import type { ReadNavigationBarAdventureFragment } from '../../foundation/graphql/operations'
import { Box, Button, Column, Icon, LinearGradient, Row, Text, useMedia } from '../../kit'
import { ReadToolbar } from './ReadToolbar'
import { useWayBack } from './useWayBack'

interface ReadNavigationBarProps {
  adventure?: ReadNavigationBarAdventureFragment | null
}

/** Lies over the top of the page that is being read. */
export function ReadNavigationBar({ adventure }: ReadNavigationBarProps) {
  return adventure ? <Bar adventure={adventure} /> : null
}

function Bar({ adventure }: { adventure: ReadNavigationBarAdventureFragment }) {
  const { isMobile, tablet } = useMedia()
  const goBack = useWayBack(adventure)

  return (
    <Box position="absolute" top={0} left={0} right={0} zIndex={1} pointerEvents="box-none">
      <LinearGradient
        colors={['$core0', '$blackA9', '$blackA0']}
        locations={[0, 0.8, 1]}
        position="absolute"
        top={0}
        left={0}
        // Leaves the scroll bar of wide windows clear.
        right={isMobile ? 0 : 4}
        // On phones the title stands below the buttons.
        height={isMobile ? '$17' : '$13'}
        pointerEvents="none"
      />
      <Column paddingHorizontal={16} gap={16} pointerEvents="box-none">
        <Row
          role="navigation"
          aria-label="Adventure navigation"
          height={64}
          gap={16}
          alignItems="center"
          justifyContent="space-between"
          pointerEvents="box-none"
        >
          <Row gap={16} alignItems="center" flexShrink={1} pointerEvents="box-none">
            <Button circular aria-label="Go back" onPress={goBack}>
              <Button.Icon name="arrow_left" />
            </Button>
            {tablet && <Title>{adventure.title}</Title>}
          </Row>
          <ReadToolbar adventure={adventure} />
        </Row>
        {isMobile && <Title>{adventure.title}</Title>}
      </Column>
    </Box>
  )
}

function Title({ children }: { children: string | null }) {
  const title = children || 'Untitled'
  return (
    <Text flexShrink={1} textAlign="center" numberOfLines={1} aria-label={`Adventure title: ${title}`}>
      <Icon asText name="open_book" color="$coreA8" /> {title}
    </Text>
  )
}

ReadNavigationBar.fragments = {
  adventure: gql`
    fragment ReadNavigationBarAdventure on Adventure {
      id
      title
      ...ReadToolbarAdventure
    }
    ${ReadToolbar.fragments.adventure}
  `,
}
