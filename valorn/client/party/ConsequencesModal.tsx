import { TitledModal } from '../../../kit'

interface ConsequencesModalProps {
  open: boolean
  setOpen: (open: boolean) => void
}

/** What a retired character has left behind in the world, and the way to the next one. */
export function ConsequencesModal({ open, setOpen }: ConsequencesModalProps) {
  return <TitledModal open={open} setOpen={setOpen} title="Character Retirement" icon="scroll" />
}
