/*
 * Asks for a store review and hands the answer to `useReviewApp`, which opens the store's form or
 * stores the refusal. Both buttons record their press and close the modal before they pass control
 * on.
 */
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Column, Modal, Text } from '../../kit'
import { ReviewAction } from './ReviewAction'
import { useReviewApp } from './useReviewApp'

interface LovingItModalProps {
  open: boolean
  setOpen: (open: boolean) => void
}

/** Asks those who like the app to say so in the store. */
export function LovingItModal({ open, setOpen }: LovingItModalProps) {
  const { sendUserEvent } = useEvents()
  const { rate, notNow } = useReviewApp()

  return (
    <Modal open={open} setOpen={setOpen} accessibilityLabel="Leave a review!">
      <Modal.Question title="Leave a review!" alignItems="stretch">
        <Text textAlign="center">
          Your reviews keep our team motivated to make the experience even better.
        </Text>
        <Column gap="$1">
          <ReviewAction
            primary
            label="WRITE A REVIEW"
            onAct={() => {
              // `rate` sends an event of its own later, but only where the device has a store
              // form; elsewhere this one stands alone.
              sendUserEvent({ eventName: 'review_app_button_pressed' })
              setOpen(false)
              // Not awaited: the modal closes even if the store's form is slow, fails or never
              // appears.
              void rate()
            }}
          />
          <ReviewAction
            label="NO THANKS"
            onAct={() => {
              sendUserEvent({ eventName: 'review_app_not_now_button_pressed' })
              setOpen(false)
              notNow()
            }}
          />
        </Column>
      </Modal.Question>
    </Modal>
  )
}
