import { Button, Modal, Text } from '../../kit'

interface HostModelSettingsModalProps {
  open: boolean
  setOpen: (open: boolean) => void
}

export function HostModelSettingsModal({ open, setOpen }: HostModelSettingsModalProps) {
  return (
    <Modal open={open} setOpen={setOpen} accessibilityLabel="Host model settings">
      <Modal.Question
        title="Host model settings"
        icon={
          <Text
            small
            textTransform="uppercase"
            paddingHorizontal="$1.5"
            paddingVertical="$0.5"
            borderRadius="$4"
            backgroundColor="$coreA1"
          >
            Multiplayer AI
          </Text>
        }
      >
        When playing with friends, only the host can change the AI model settings.
      </Modal.Question>
      <Modal.Footer>
        <Button flex={1} theme="primary" onPress={() => setOpen(false)}>
          <Button.Text>Okay</Button.Text>
        </Button>
      </Modal.Footer>
    </Modal>
  )
}
