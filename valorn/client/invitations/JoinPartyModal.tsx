import { TitledModal } from '../../../kit'

interface JoinPartyModalProps {
  open: boolean
  setOpen: (open: boolean) => void
}

export function JoinPartyModal({ open, setOpen }: JoinPartyModalProps) {
  return <TitledModal open={open} setOpen={setOpen} title="Multiplayer" />
}
