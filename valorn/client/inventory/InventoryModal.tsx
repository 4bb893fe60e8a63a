import { TitledModal } from '../../../kit'

interface InventoryModalProps {
  open: boolean
  onClose: () => void
  /** Sets what stands in the story's input. */
  setInputText?: (text: string) => void
}

export function InventoryModal({ open, onClose }: InventoryModalProps) {
  return <TitledModal open={open} setOpen={onClose} title="Inventory" icon="hammer" />
}
