import { useState } from 'react'
import type { RefObject } from 'react'
import { View } from 'react-native'
import type { LayoutChangeEvent } from 'react-native'

import { StoryText } from '../../../../content/reader/StoryText'
import { Button, canBeSelected, Column, Text } from '../../../../kit'
import type { GameState } from '../../../engine'
import { useValornState } from '../../state/ValornState'
import { checkParts, notices, RECENT, storyParts } from './storyParts'

interface StoryDisplayProps {
  gameState: GameState
  localPlayerName?: string
  /** The newest passage, with the move that led to it. */
  passageRef?: RefObject<View | null>
  /** A passage has come, and its place on the page is known. */
  onNewPassage?: (event: LayoutChangeEvent) => void
}

/** The story so far. What is long past comes on demand. */
export function StoryDisplay({ gameState, localPlayerName, passageRef, onNewPassage }: StoryDisplayProps) {
  const { gameEngine, commandLoading } = useValornState()
  const [showsAll, setShowsAll] = useState(false)
  const { messages } = gameState
  const { earlier, action, passage } = storyParts(messages, showsAll)
  const { result, modifiers } = checkParts(gameState, localPlayerName)
  const { message, error } = notices(gameState, gameEngine)

  return (
    <Column gap="$4">
      {messages.length > RECENT + 2 && (
        <Button theme="coreA1" alignSelf="center" onPress={() => setShowsAll(!showsAll)}>
          <Button.Text>{showsAll ? 'Show Less' : 'Show All'}</Button.Text>
        </Button>
      )}

      {earlier.map((text, index) => (
        // The same place in the list is the same message, until all of them are shown.
        <Message key={`${showsAll} ${index}`} text={text} isAction={index % 2 === 1} isPast />
      ))}

      <View ref={passageRef} key={messages.length} onLayout={onNewPassage}>
        <Column gap="$3">
          {Boolean(action || result) && (
            <StoryText {...canBeSelected} color="$coreA8">
              {action}
              {result && (
                <StoryText color="$primary" {...canBeSelected}>
                  {result}
                </StoryText>
              )}
            </StoryText>
          )}
          {modifiers && (
            <Text {...canBeSelected} color="$coreA6" paddingLeft="$3" lineHeight="$3">
              {modifiers}
            </Text>
          )}
          <Message text={passage} />
        </Column>
      </View>

      {message !== '' && !commandLoading && (
        <Text {...canBeSelected} color="$coreA8" lineHeight="$3">
          {message}
        </Text>
      )}
      {error !== '' && (
        <Column gap="$2">
          <Text color="$redL1">Encountered an Error</Text>
          <Text {...canBeSelected} lineHeight="$3">
            {error}
          </Text>
        </Column>
      )}
    </Column>
  )
}

interface MessageProps {
  text: string
  isAction?: boolean
  isPast?: boolean
}

function Message({ text, isAction = false, isPast = false }: MessageProps) {
  if (!text) return null
  return (
    <StoryText {...canBeSelected} color={isAction ? '$coreA6' : isPast ? '$coreA8' : '$core9'}>
      {text}
    </StoryText>
  )
}
