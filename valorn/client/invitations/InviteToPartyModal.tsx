import { TitledModal } from '../../../kit'

interface InviteToPartyModalProps {
  code: string
  open: boolean
  setOpen: (open: boolean) => void
}

export function InviteToPartyModal({ open, setOpen }: InviteToPartyModalProps) {
  return <TitledModal open={open} setOpen={setOpen} title="Invite Friends" />
}
