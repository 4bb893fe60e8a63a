/*
 * Offers two answers and opens the modal that belongs to the one chosen. The state of all three
 * modals lives in the caller, so this one only calls setters: it opens the next modal, records the
 * answer and closes itself.
 */
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Column, Modal, Text } from '../../kit'
import { ReviewAction } from './ReviewAction'

interface ReviewUsModalProps {
  open: boolean
  setOpen: (open: boolean) => void
  setCouldBeBetterOpen: (open: boolean) => void
  setLovingItOpen: (open: boolean) => void
}

/** Asks how somebody likes the app, and goes on with the form that fits the answer. */
export function ReviewUsModal({ open, setOpen, setCouldBeBetterOpen, setLovingItOpen }: ReviewUsModalProps) {
  const { sendUserEvent } = useEvents()

  return (
    <Modal open={open} setOpen={setOpen} accessibilityLabel="Enjoying Quillmere?">
      <Modal.Question title="Enjoying Quillmere?" alignItems="stretch">
        <Text textAlign="center">Tell us about your experience!</Text>
        <Column gap="$1">
          <ReviewAction
            label="COULD BE BETTER"
            onAct={() => {
              // Both setters run in one handler, so React applies them in one render and the
              // prompt never shows a moment without a modal.
              setCouldBeBetterOpen(true)
              sendUserEvent({ eventName: 'review_app_could_be_better' })
              setOpen(false)
            }}
          />
          <ReviewAction
            label="LOVING IT!"
            onAct={() => {
              setLovingItOpen(true)
              sendUserEvent({ eventName: 'review_app_loving_it' })
              setOpen(false)
            }}
          />
        </Column>
      </Modal.Question>
    </Modal>
  )
}
