import { useAiVersions } from '../../ai-models/useAiVersions'
import { useSaveChoice } from '../../foundation/settings/useSaveChoice'
import { Button, Icon, Modal } from '../../kit'

interface ChangeAIModalProps {
  open: boolean
  setOpen: (open: boolean) => void
  /** Called once the mature mode and the other model are chosen. */
  onChange?: () => void
}

/** For people who want the mature safety mode while their stories are written by a model that can't do it. */
export function ChangeAIModal({ open, setOpen, onChange }: ChangeAIModalProps) {
  const saveChoice = useSaveChoice()
  const { changeToDefaultPremiumModel, defaultPromoVersion } = useAiVersions()
  const latest = ['latest', defaultPromoVersion?.aiDetails?.title, 'AI Model.'].filter(Boolean).join(' ')

  function proceed() {
    const safeModeSetting = 'mature'
    // By itself too: the model may be chosen already, or not to be had.
    void saveChoice({ safeModeSetting })
    changeToDefaultPremiumModel({ safeModeSetting })
    onChange?.()
    setOpen(false)
  }

  return (
    <Modal open={open} setOpen={setOpen} accessibilityLabel="Change AI Models?">
      <Modal.Question title="Change AI Models?" icon={<Icon name="circle_info" large color="$primary" />}>
        {`You're currently a model which isn't compatible with Mature safety settings. If you proceed, we'll switch you to our ${latest}`}
      </Modal.Question>
      <Modal.Footer stacked>
        <Button theme="primary" onPress={proceed}>
          <Button.Text>Proceed</Button.Text>
        </Button>
        <Button onPress={() => setOpen(false)}>
          <Button.Text>Cancel</Button.Text>
        </Button>
      </Modal.Footer>
    </Modal>
  )
}
