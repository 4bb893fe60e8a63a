import { gql } from '@apollo/client'
import { useState } from 'react'

import { timeLimits } from '../../../foundation/graphql/lostRequests'
import { once } from '../../../foundation/graphql/once'
import type { Operation } from '../../../foundation/graphql/operations'
import { useServiceChange } from '../../../foundation/graphql/useServiceChange'
import { BusyButton, Field, GrowingTextArea, useAfterCorrection, useToastController } from '../../../kit'
import { newShortId } from '../../engine'
import type { GameState } from '../../engine'
import { CodeToCopy } from '../sheet/CodeToCopy'
import { GameSheet } from '../sheet/GameSheet'
import { Line } from '../sheet/Section'

const SUBMIT_FEEDBACK: Operation<'ValornSubmitFeedback'> = gql`
  mutation ValornSubmitFeedback(
    $newGameState: JSONObject!
    $feedback: JSONObject!
    $oldGameState: JSONObject
  ) {
    valornSubmitFeedback(newGameState: $newGameState, feedback: $feedback, oldGameState: $oldGameState) {
      success
      message
    }
  }
`

export interface FeedbackState {
  feedbackType: 'good' | 'bad'
  gameState: GameState
  getPreviousState: () => GameState | undefined
}

interface SubmitFeedbackModalProps {
  /** The game as it was when the turn was rated. */
  state?: FeedbackState
  setState: (state?: undefined) => void
}

/** Asks why a turn was good or bad, and sends that with the game before and after it. */
export function SubmitFeedbackModal({ state, setState }: SubmitFeedbackModalProps) {
  const toast = useToastController()
  const [uuid] = useState(() => newShortId().toUpperCase())
  const [send, isSending] = useServiceChange(SUBMIT_FEEDBACK, uuid)
  const [reason, setReason] = useState('')
  const [isSubmitted, setIsSubmitted] = useState(false)

  // On a phone it lies over the id, which is there to be read.
  const succeed = (text: string) => toast.show(text, { duration: 2000, customData: { type: 'success' } })

  const submit = useAfterCorrection(async () => {
    if (!state) return
    const { feedbackType: rating, gameState, getPreviousState } = state
    const { outcome } = await send(
      once({
        newGameState: gameState,
        feedback: { rating, systemType: '', reason, failureType: '', uuid },
        oldGameState: getPreviousState() ?? null,
      }),
      {
        timeLimit: timeLimits.work,
        fetchPolicy: 'no-cache',
        failure: () => 'Failed to submit feedback. Please try again.',
        tell: (text) => toast.show(text, { customData: { type: 'error' } }),
      },
    )
    if (outcome !== 'accepted') return
    setIsSubmitted(true)
    succeed('Feedback submitted successfully!')
  })

  return (
    <GameSheet
      open={Boolean(state)}
      setOpen={() => setState()}
      title={isSubmitted ? 'Feedback Submitted' : 'Submit Feedback'}
      icon="share"
      maxWidth={512}
      gap="$3"
    >
      <Field label="Why did you give this rating? If bad, what should it do different?">
        <GrowingTextArea
          value={reason}
          onChangeText={setReason}
          minHeight="$12"
          placeholder="What made this good or bad? If bad what should it do different?"
          aria-label="Feedback reason"
        />
      </Field>
      <BusyButton
        theme="primary"
        width="100%"
        label="Submit Feedback"
        aria-label="Submit feedback"
        disabled={isSending}
        onPress={submit}
      />
      {isSubmitted && (
        <>
          <Line color="$coreA8">
            Use this feedback id to reference your feedback when communicating with the developers.
          </Line>
          <CodeToCopy
            code={uuid}
            label="Feedback ID"
            copyLabel="Copy feedback ID to clipboard"
            onCopied={() => succeed('Feedback ID copied to clipboard!')}
          />
        </>
      )}
    </GameSheet>
  )
}
