/*
 * Provides the button at the foot of a card and the action behind it. cardAction chooses the label
 * and the icon, and useStoryAction adds the spoken name and an open function that reports the
 * press and then navigates. Card calls the same hook for its screen reader action, so a change to
 * open affects both ways in. UndoButton looks the same but only takes back the dislike.
 */
import { useRouter } from 'expo-router'
import { Pressable, StyleSheet, Text } from 'react-native'

import { navigateToGameplay } from '../../foundation/paths/navigateToGameplay'
import { navigateToRead } from '../../foundation/paths/navigateToRead'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { growsLittle, hint } from '../../kit'
import { useContentPreference } from '../actions/useContentPreference'
import { cardAction } from './cardAction'
import type { CardContent } from './CardSearchable'
import { colors, texts } from './looks'

interface StoryButtonProps {
  content: CardContent
  /** Shows the icon alone. */
  isRound: boolean
  /**
   * Only adds the carousel event when the story opens. UndoButton accepts it because CardBody
   * gives both buttons the same props, but doesn't read it.
   */
  carouselId?: string
}

/** What the button of a story does: play, continue or read it. */
export function useStoryAction(content: CardContent, carouselId?: string) {
  const router = useRouter()
  const { sendUserEvent } = useEvents()
  const { contentType, shortId, image } = content
  const { label, icon } = cardAction(content)
  const title = content.title || 'Untitled'
  // Reads, for example, "Play scenario The Last Lamp". The type and the title are in it because a
  // round button shows no text, and a list holds many buttons with the same label.
  const name = `${label} ${contentType} ${title}`

  function open() {
    // The event is named after the type and not the label, so reading an adventure is reported as
    // card_play_adventure, just like continuing one.
    sendUserEvent({ eventName: `card_play_${contentType}`, metadata: { shortId } })
    if (carouselId) sendUserEvent({ eventName: 'carousel_card_played', metadata: { carouselId, shortId } })
    // The label doubles as the switch: cardAction gives "Read" only for an adventure that the
    // person neither owns nor has joined. Rewording that label without changing this test would
    // send readers to the game.
    const navigate = label === 'Read' ? navigateToRead : navigateToGameplay
    router.push(navigate({ contentType, shortId, title, imageUrl: image ?? '' }))
  }

  return { label, icon, name, open }
}

/** Plays, continues or reads a story. */
export function StoryButton({ content, isRound, carouselId }: StoryButtonProps) {
  const { label, icon, name, open } = useStoryAction(content, carouselId)
  return (
    <CardButton
      label={label}
      icon={icon}
      name={name}
      explanation={`Press to ${name}`}
      isRound={isRound}
      onPress={open}
    />
  )
}

/** Shows a hidden story again. */
export function UndoButton({ content, isRound }: StoryButtonProps) {
  const { removeDislikePreference } = useContentPreference(content)
  return (
    <CardButton
      label="Undo"
      icon="undo"
      name="Undo"
      explanation="Press to undo"
      isRound={isRound}
      onPress={removeDislikePreference}
    />
  )
}

interface CardButtonProps {
  label: string
  icon: string
  name: string
  explanation: string
  isRound: boolean
  onPress: () => void
}

/**
 * Lies inside the card's own Pressable and takes the press for itself, so the story's page doesn't
 * open as well.
 */
function CardButton({ label, icon, name, explanation, isRound, onPress }: CardButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={name}
      {...hint(explanation)}
      onPress={onPress}
      style={({ pressed }) => [styles.button, isRound && styles.round, pressed && styles.pressed]}
    >
      <Text aria-hidden {...growsLittle} style={texts.icon}>{`w_${icon}`}</Text>
      {!isRound && (
        <Text {...growsLittle} style={[texts.body, styles.label]}>
          {label}
        </Text>
      )}
    </Pressable>
  )
}

/**
 * The round form is a circle because its width equals the height of 40 and its radius is half of
 * that; change the three together.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    height: 40,
    paddingHorizontal: 16,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: colors.line,
  },
  round: { width: 40, paddingHorizontal: 0, borderRadius: 20 },
  pressed: { backgroundColor: colors.faint },
  label: { textTransform: 'uppercase' },
})
