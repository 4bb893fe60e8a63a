import { Button, Icon, Modal } from '../../kit'

interface RemovingThemeNoticeProps {
  open: boolean
  setOpen: (open: boolean) => void
}

export function RemovingThemeNotice({ open, setOpen }: RemovingThemeNoticeProps) {
  return (
    <Modal open={open} setOpen={setOpen} accessibilityLabel="Your theme was reset">
      <Modal.Question title="Your theme was reset" icon={<Icon name="wide_brush" large />}>
        The theme you were using was updated, removed, or incompatible. Please set a new theme in game
        settings.
      </Modal.Question>
      <Modal.Footer>
        <Button flex={1} theme="primary" onPress={() => setOpen(false)}>
          <Button.Text> Okay </Button.Text>
        </Button>
      </Modal.Footer>
    </Modal>
  )
}
