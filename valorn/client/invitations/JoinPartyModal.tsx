import { useState } from 'react'

import { Button, CODE_LENGTH, CodeField } from '../../../kit'
import { GameSheet } from '../sheet/GameSheet'

interface JoinPartyModalProps {
  open: boolean
  setOpen: (open: boolean) => void
}

/** Takes the code of a friend's party. */
export function JoinPartyModal({ open, setOpen }: JoinPartyModalProps) {
  const [code, setCode] = useState('')
  return (
    <GameSheet open={open} setOpen={setOpen} title="Multiplayer" maxWidth={440} gap="$2">
      <CodeField code={code} setCode={setCode} label="Enter invite code" />
      {code.length === CODE_LENGTH && (
        // Nothing joins parties on different devices yet.
        <Button
          theme="primary"
          width="100%"
          transition="quick"
          enterStyle={{ opacity: 0, y: -8 }}
          aria-label="Join party"
        >
          <Button.Text>Join party</Button.Text>
        </Button>
      )}
    </GameSheet>
  )
}
