import { Text } from '../../../kit'
import { CodeToCopy } from '../sheet/CodeToCopy'
import { GameSheet } from '../sheet/GameSheet'

interface InviteToPartyModalProps {
  code: string
  open: boolean
  setOpen: (open: boolean) => void
}

/** Shows the party's code, for friends to join it by. */
export function InviteToPartyModal({ code, open, setOpen }: InviteToPartyModalProps) {
  if (!code) return null
  return (
    <GameSheet open={open} setOpen={setOpen} title="Invite Friends" maxWidth={440} gap="$3">
      <Text textAlign="center" lineHeight="$3">
        Send this code to friends to invite them to your party.
      </Text>
      <CodeToCopy code={code} label="Invitation code" copyLabel="Copy invitation code to clipboard" />
    </GameSheet>
  )
}
