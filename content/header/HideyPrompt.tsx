import { useState } from 'react'

import { AdventureText, Box, Button, Column, LinearGradient, Text } from '../../kit'

const COLLAPSED_HEIGHT = 128

interface HideyPromptProps {
  published: boolean
  /** The prompt. */
  children: string
}

/** How a scenario begins; most of a long prompt hides until it is asked for. */
export function HideyPrompt({ published, children }: HideyPromptProps) {
  const [isExpanded, setIsExpanded] = useState(false)
  const [textHeight, setTextHeight] = useState(Infinity)
  const isHidden = !isExpanded && textHeight > COLLAPSED_HEIGHT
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
      <Box {...(isHidden && { height: COLLAPSED_HEIGHT, overflow: 'hidden' })}>
        <Box
          {...(isHidden && atFullHeight)}
          onLayout={({ nativeEvent }) => setTextHeight(nativeEvent.layout.height)}
        >
          <AdventureText extraSmall>{children}</AdventureText>
        </Box>
        {isHidden && (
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
      {textHeight > COLLAPSED_HEIGHT && (
        <Button theme="coreA1" onPress={() => setIsExpanded(!isExpanded)}>
          <Button.Text>{isExpanded ? 'Show less' : 'Show more'}</Button.Text>
        </Button>
      )}
    </Column>
  )
}

/** A phone measures a text no higher than the box that it lies in, unless it lies there freely. */
const atFullHeight = { position: 'absolute', left: 0, right: 0 } as const
