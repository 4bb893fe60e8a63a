/*
 * Shows a modal with a text field and sends what was typed as a `SubmitFeedback` mutation. The
 * modal keeps no state: `open` and `setOpen` come from the caller, while the text, the client and
 * the events belong to the form inside it. Submitting starts the mutation, records an event and
 * closes; cancelling only records an event and closes. Neither path waits for the service.
 */
import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { useState } from 'react'

import { once } from '../../foundation/graphql/once'
import { requestChange } from '../../foundation/graphql/requestChange'
import type { Operation } from '../../foundation/graphql/operations'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Column, hint, Modal, TextArea, useAfterCorrection } from '../../kit'
import { useGameplayState } from '../gameplay/useGameplayState'
import { ReviewAction } from './ReviewAction'

const SUBMIT_FEEDBACK: Operation<'SubmitFeedback'> = gql`
  mutation SubmitFeedback($input: SubmitFeedbackInput!) {
    submitFeedback(input: $input) {
      code
      success
      message
    }
  }
`

interface CouldBeBetterModalProps {
  open: boolean
  setOpen: (open: boolean) => void
}

/** Takes down what somebody misses. */
export function CouldBeBetterModal({ open, setOpen }: CouldBeBetterModalProps) {
  return (
    <Modal open={open} setOpen={setOpen} accessibilityLabel="Your feedback matters!">
      <FeedbackForm close={() => setOpen(false)} />
    </Modal>
  )
}

function FeedbackForm({ close }: { close: () => void }) {
  const client = useApolloClient()
  const { sendUserEvent } = useEvents()
  const { adventure } = useGameplayState()
  // Kept exactly as typed, without trimming. Only the empty string disables the submit button, so
  // a single space can already be sent.
  const [comments, setComments] = useState('')

  const submit = useAfterCorrection(() => {
    // Outside an adventure the id is an empty string, so `metadata` has the same shape either way.
    const feedback = {
      feedbackType: 'prompted_user_feedback',
      comments,
      metadata: { adventureId: adventure?.id ?? '' },
    }
    // The GraphQL link reports a failure; nobody waits for the answer.
    void requestChange(client, SUBMIT_FEEDBACK, once({ input: feedback }))
    // Recorded once the request has started, so it counts submissions, not answers that the
    // service accepted.
    sendUserEvent({ eventName: 'review_app_feedback_submitted' })
    close()
  })

  function cancel() {
    sendUserEvent({ eventName: 'review_app_feedback_cancel' })
    close()
  }

  return (
    <Modal.Question title="Your feedback matters!" alignItems="stretch">
      <TextArea
        value={comments}
        onChangeText={setComments}
        placeholder="How can we make the experience better?"
        aria-label="Your feedback matters"
        {...hint('Type in your feedback here.')}
      />
      <Column gap="$1">
        <ReviewAction primary label="SUBMIT FEEDBACK" disabled={comments === ''} onAct={submit} />
        <ReviewAction label="CANCEL" onAct={cancel} />
      </Column>
    </Modal.Question>
  )
}
