import { useAccess } from '../../foundation/access/useAccess'
import { deviceStore } from '../../foundation/store/deviceStore'
import { Button, Modal } from '../../kit'

const OVER_18 = 'userOver18'

/** Whether somebody confirmed on this device to be of age. */
export const isConfirmedOver18 = async () => (await deviceStore.getItem(OVER_18)) === true

interface Over18ModalProps {
  open: boolean
  setOpen: (open: boolean) => void
  /** Called once the person has confirmed to be of age. */
  selectMature: () => void
}

/** Asks for the person's age before anything for adults is switched on. */
export function Over18Modal({ open, setOpen, selectMature }: Over18ModalProps) {
  const { requireVerify } = useAccess()
  const close = () => setOpen(false)

  async function confirm() {
    if (!requireVerify()) return
    await deviceStore
      .setItem(OVER_18, 'true')
      .catch((error) => console.warn('Storing the age check failed:', error))
    selectMature()
    close()
  }

  return (
    <Modal open={open} setOpen={setOpen} accessibilityLabel="Mature (18+)">
      <Modal.Question title="Mature (18+)">
        You must be 18 or older to use Mature Safety Settings
      </Modal.Question>
      <Modal.Footer stacked>
        <Button theme="primary" onPress={confirm}>
          <Button.Text>{"I'M OVER 18"}</Button.Text>
        </Button>
        <Button onPress={close}>
          <Button.Text>{"I'M UNDER 18"}</Button.Text>
        </Button>
      </Modal.Footer>
    </Modal>
  )
}
