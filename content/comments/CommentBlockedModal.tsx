import { Button, Modal } from '../../kit'

interface CommentBlockedModalProps {
  open: boolean
  setOpen: (open: boolean) => void
}

/** Tells somebody why their comment doesn't appear. */
export function CommentBlockedModal({ open, setOpen }: CommentBlockedModalProps) {
  return (
    <Modal open={open} setOpen={setOpen} accessibilityLabel="Comment blocked">
      <Modal.Question title="Sorry, that's not okay..." width="$48">
        {
          "We use Perspective API to help keep the comments civil, and Perspective API didn't like what you just posted. Try softening your tone?"
        }
      </Modal.Question>
      <Modal.Footer>
        <Button flex={1} theme="primary" onPress={() => setOpen(false)}>
          <Button.Text>Okay</Button.Text>
        </Button>
      </Modal.Footer>
    </Modal>
  )
}
