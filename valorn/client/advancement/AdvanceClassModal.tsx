import { TitledModal } from '../../../kit'

interface AdvanceClassModalProps {
  open: boolean
  /** Called for every way of closing, and after an upgrade. */
  onClose: () => void
}

export function AdvanceClassModal({ open, onClose }: AdvanceClassModalProps) {
  return <TitledModal open={open} setOpen={onClose} title="Class Advancement!" icon="run" />
}
