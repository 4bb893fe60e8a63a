/*
 * Shows a fixed warning with a single button, and leaves both the open state and the memory of
 * acceptance to its caller.
 */
import { Button, Icon, Modal } from '../../kit'

interface AdvancedWarningModalProps {
  open: boolean
  setOpen: (open: boolean) => void
  /**
   * The button calls this alone and not `setOpen`, so the callback has to close the modal itself.
   */
  onAccept: () => void
}

/** Warns those who are about to change how a model writes. */
export function AdvancedWarningModal({ open, setOpen, onAccept }: AdvancedWarningModalProps) {
  return (
    <Modal open={open} setOpen={setOpen} accessibilityLabel="AI Settings Are Sensitive!">
      <Modal.Question
        title="AI Settings Are Sensitive!"
        icon={<Icon name="triangle_warn" large color="$primaryL1" />}
      >
        Each model responds differently to settings adjustments. As you adjust settings, prepare for
        unexpected results.
      </Modal.Question>
      <Modal.Footer>
        <Button flex={1} theme="primary" onPress={onAccept}>
          <Button.Text>Got it</Button.Text>
        </Button>
      </Modal.Footer>
    </Modal>
  )
}
