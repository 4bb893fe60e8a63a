import { TitledModal } from '../../../kit'

interface PartyModalProps {
  open: boolean
  setOpen: (open: boolean) => void
}

/** Who is in the party, and the way to bring another character in. */
export function PartyModal({ open, setOpen }: PartyModalProps) {
  return <TitledModal open={open} setOpen={setOpen} title="Party" icon="group" />
}
