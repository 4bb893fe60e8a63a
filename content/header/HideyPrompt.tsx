import { useState } from 'react'

import { Box, Button, Column, Heading, LinearGradient, Text } from '../../kit'

interface HideyPromptProps {
  published: boolean
  /** The prompt. */
  children: string
}

/** How a scenario begins; most of it hides until it is asked for. */
export function HideyPrompt({ published, children }: HideyPromptProps) {
  const [isExpanded, setIsExpanded] = useState(false)
  return (
    <Column
      width="100%"
      padding="$2"
      gap="$2"
      backgroundColor="$coreA1"
      borderRadius={8}
      $isMobile={{
        backgroundColor: 'transparent',
        borderRadius: 12,
        ...(published && { borderTopLeftRadius: 0, borderTopRightRadius: 0 }),
      }}
    >
      <Text label>Prompt</Text>
      <Box overflow="hidden" {...(!isExpanded && { height: 128 })}>
        <Heading extraSmall>{children}</Heading>
        {!isExpanded && (
          <LinearGradient
            position="absolute"
            bottom={0}
            width="100%"
            height="100%"
            maxHeight="$10"
            colors={['transparent', '$background']}
            pointerEvents="none"
          />
        )}
      </Box>
      <Button theme="coreA1" onPress={() => setIsExpanded(!isExpanded)}>
        <Button.Text>{isExpanded ? 'Show less' : 'Show more'}</Button.Text>
      </Button>
    </Column>
  )
}
