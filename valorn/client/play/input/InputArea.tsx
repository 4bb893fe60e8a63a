/*
 * Draws the player's text input with its submit and rating buttons, and above it a notice when the
 * player is dead or unconscious. The text lives in a store from outside, so other code can fill it
 * in while this component follows. Keys and the button both end in submit, which checks canSubmit
 * and sends the trimmed text to the parent. WhyNot offers its own way on and doesn't use the typed
 * text.
 */
import type { RefObject } from 'react'
import { Platform } from 'react-native'
import type { NativeSyntheticEvent, TextInput, TextInputKeyPressEventData } from 'react-native'
import { useStore } from 'zustand'
import type { StoreApi } from 'zustand'

import { Button, Column, GrowingTextArea, Row, Text, useAfterCorrection } from '../../../../kit'
import { mentions } from '../../../engine'
import type { GameState, Perk } from '../../../engine'
import { useRetire } from '../../party/useRetire'
import { useValornState } from '../../state/ValornState'

export const LONGEST_INPUT = 300
const inBrowser = Platform.OS === 'web'

/**
 * The browser's key events carry these two besides the key; React Native's type doesn't have them.
 */
type KeyPress = NativeSyntheticEvent<
  TextInputKeyPressEventData & { shiftKey?: boolean; isComposing?: boolean }
>

interface InputAreaProps {
  gameState: GameState
  inputRef?: RefObject<TextInput | null>
  /** What stands in the input. */
  typed: StoreApi<string>
  /** What the player did last; Arrow Up brings it back. */
  lastInputText: string
  isUnconscious: boolean
  isDead: boolean
  /** Those that the text may use. */
  perks: Perk[]
  submitInput: (text: string) => void
  /** The same for what wasn't typed. */
  submitChoice: (text: string) => void
  submitFeedback: (feedbackType: 'good' | 'bad') => void
}

/** Where the player says what they do, or learns why they can't. */
export function InputArea(props: InputAreaProps) {
  const { gameState, inputRef, typed, lastInputText, isUnconscious, isDead, perks } = props
  const inputText = useStore(typed)
  // A string replaces the store's whole state; only objects would be merged.
  const setInputText = (text: string) => typed.setState(text)
  const { commandLoading } = useValornState()

  const canAct = !isUnconscious && !isDead
  // A command about the game works in any state.
  const canSubmit = !commandLoading && (canAct || inputText.trimStart().startsWith('/'))
  // Whether the keys do anything special. In a browser a text in the input or a remembered one is
  // enough; elsewhere a remembered one is needed, and return then submits.
  const keysCount = !commandLoading && ((inBrowser && inputText !== '') || lastInputText !== '')
  // This is the look alone: with "/save" typed, a dead player's Submit button is dim and still
  // works.
  const isDim = commandLoading || !canAct
  // The first perk in the list that the text mentions; its description shows under the input.
  const activePerk = perks.find(({ name }) => mentions(inputText, name))

  // canSubmit is asked here as well, since Enter doesn't pass through the disabled button. An
  // empty text isn't held back.
  const submit = useAfterCorrection(() => {
    if (canSubmit) props.submitInput(inputText.trim())
  })

  function pressKey(event: KeyPress) {
    const { key, shiftKey, isComposing } = event.nativeEvent
    // Enter during composition confirms a word in an input method and mustn't send the text.
    if (!keysCount || isComposing) return
    // Shift and Enter still break the line; without preventDefault plain Enter would do so too.
    if (key === 'Enter' && !shiftKey) {
      event.preventDefault()
      submit()
    }
    // Just in an empty input, because within a text the key moves the caret.
    if (key === 'ArrowUp' && inputText === '') {
      event.preventDefault()
      setInputText(lastInputText)
    }
  }

  // The rating buttons heed commandLoading only, so the dead and the unconscious can use them.
  return (
    <Column gap="$2">
      <WhyNot
        gameState={gameState}
        isUnconscious={isUnconscious}
        isDead={isDead}
        submitChoice={props.submitChoice}
      />
      <Row role="group" flexWrap="wrap" gap="$1" alignItems="flex-end" justifyContent="flex-end">
        <GrowingTextArea
          ref={inputRef}
          flexGrow={1}
          flexBasis={0}
          minWidth={250}
          minHeight="$5"
          // One line is as high as the buttons beside it.
          paddingVertical={7}
          maxHeight="$20"
          fontSize="$3"
          lineHeight="$3"
          value={inputText}
          onChangeText={setInputText}
          maxLength={LONGEST_INPUT}
          placeholder={
            isUnconscious ? 'You are unconscious...' : isDead ? 'You are dead...' : inputPlaceholder
          }
          aria-label={inputPlaceholder}
          disabled={commandLoading}
          opacity={isDim ? 0.5 : 1}
          // A phone's own keyboard can't be stopped from breaking the line.
          {...(inBrowser
            ? { onKeyPress: pressKey as never }
            : keysCount && { submitBehavior: 'submit' as const, onSubmitEditing: submit })}
        />
        <Button theme="primary" disabled={!canSubmit} opacity={isDim ? 0.5 : 1} onPress={submit}>
          <Button.Text>Submit</Button.Text>
        </Button>
        {ratings.map(({ feedbackType, icon, label }) => (
          <Button
            key={feedbackType}
            circular
            theme="coreA1"
            aria-label={label}
            disabled={commandLoading}
            opacity={commandLoading ? 0.5 : 1}
            onPress={() => props.submitFeedback(feedbackType)}
          >
            <Button.Icon name={icon} />
          </Button>
        ))}
      </Row>
      {activePerk && (
        <Text color="$coreA8" lineHeight="$3">
          {activePerk.name}: {activePerk.description}
        </Text>
      )}
    </Column>
  )
}

/**
 * Also the accessible name, which stays the same when the placeholder tells of death or
 * unconsciousness.
 */
const inputPlaceholder = 'What do you do?'

const ratings = [
  { feedbackType: 'good', icon: 'thumbsup', label: 'Submit Feedback Good' },
  { feedbackType: 'bad', icon: 'thumbsdown', label: 'Submit Feedback Bad' },
] as const

type WhyNotProps = Pick<InputAreaProps, 'gameState' | 'isUnconscious' | 'isDead' | 'submitChoice'>

/** Why the local player can't act, and what can be done instead. */
function WhyNot({ gameState, isUnconscious, isDead, submitChoice }: WhyNotProps) {
  const { commandLoading, runCommand, getLocalPlayerName } = useValornState()
  const { retire } = useRetire()
  // Goes by status effects alone. With no players at all this is true.
  const everybodyIsOut = Object.values(gameState.players).every(({ statusEffects }) =>
    statusEffects.includes('unconscious'),
  )

  function fastForward() {
    const player = getLocalPlayerName()
    // The person is told of a failure by the engine's host.
    if (player) runCommand({ type: 'FastForward', input: '', player }).catch(console.warn)
  }

  // The first case that fits wins: death, then everybody unconscious, then this player alone. With
  // Odo still awake, an unconscious Mira is offered "Continue the story".
  const [text, label, act] = isDead
    ? ['You are dead...', 'Start New Character', () => retire({ isDead: true })]
    : everybodyIsOut
      ? ['All players are unconscious and cannot take any actions.', 'Fast Forward', fastForward]
      : [
          'You are unconscious and cannot take any actions.',
          'Continue the story',
          () => submitChoice('Continue the story'),
        ]
  // InputArea draws this component at all times, so a player who can act gets nothing here.
  if (!isDead && !isUnconscious) return null
  return (
    <Column gap="$2" alignItems="flex-start" role="alert">
      <Text color="$redL1" lineHeight="$3">
        {text}
      </Text>
      <Button theme="primary" disabled={commandLoading} opacity={commandLoading ? 0.5 : 1} onPress={act}>
        <Button.Text>{label}</Button.Text>
      </Button>
    </Column>
  )
}
