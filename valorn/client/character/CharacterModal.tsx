import { TitledModal } from '../../../kit'

interface CharacterModalProps {
  open: boolean
  /** Called for every way of closing. */
  onClose: () => void
  /** Opens the choice of a class over the sheet, which stays open. */
  onAdvanceClass: () => void
}

/** The local player's character sheet. */
export function CharacterModal({ open, onClose }: CharacterModalProps) {
  return <TitledModal open={open} setOpen={onClose} title="Character" icon="run" />
}
