import { TitledModal } from '../../../kit'
import type { ValornWorldConfig } from '../../engine'

interface EditValornWorldModalProps {
  /** The world being edited; the modal is open while there is one. */
  valornWorld?: ValornWorldConfig
  setValornWorld: (world?: ValornWorldConfig) => void
  onClose?: () => void
}

export function EditValornWorldModal({ valornWorld, setValornWorld, onClose }: EditValornWorldModalProps) {
  function close() {
    setValornWorld()
    onClose?.()
  }
  return <TitledModal open={Boolean(valornWorld)} setOpen={close} title={valornWorld?.title || 'World'} />
}
