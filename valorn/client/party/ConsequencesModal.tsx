import { useState } from 'react'

import { useLastShown } from '../../../foundation/modals/useLastShown'
import { useNotePlace } from '../../../foundation/paths/useNotePlace'
import { Button, SavingSpinner } from '../../../kit'
import { GameSheet } from '../sheet/GameSheet'
import { Highlight, Line } from '../sheet/Section'
import { usePlayerCommand } from '../state/usePlayerCommand'
import { useGameState, useValornState } from '../state/ValornState'
import { useNextHero } from './useNextHero'

interface ConsequencesModalProps {
  open: boolean
  setOpen: (open: boolean) => void
}

/** What a retired character has left behind in the world, and the way to the next one. */
export function ConsequencesModal({ open, setOpen }: ConsequencesModalProps) {
  const results = useGameState()?.partyState.retirementResults
  // The new beginning takes them out of the game before the way there is open.
  const consequences = useLastShown(results?.consequences ?? null)
  if (!consequences) return null
  return (
    <GameSheet open={open} setOpen={setOpen} title="Character Retirement" icon="scroll" gap="$3">
      <Consequences consequences={consequences} close={() => setOpen(false)} />
    </GameSheet>
  )
}

/** One at a time. It is there while the modal is open, so every opening begins with the first. */
function Consequences({ consequences, close }: { consequences: string[]; close: () => void }) {
  const { commandLoading, isLoading } = useValornState()
  const run = usePlayerCommand()
  const createHero = useNextHero()
  const notePlace = useNotePlace()
  const [index, setIndex] = useState(0)

  async function beginAnew() {
    const isStillThere = notePlace()
    if (!(await run({ type: 'resetWorld', input: '' }))) return
    close()
    // Whoever has gone on finds the way to the next hero in the game.
    if (isStillThere()) createHero('legacyStart')
  }

  return (
    <>
      <Highlight title="Consequences and Legacy">
        <Line fontSize="$3" lineHeight="$4">
          {consequences[index]}
        </Line>
      </Highlight>
      {index < consequences.length - 1 ? (
        <Button theme="primary" aria-label="Next consequence" onPress={() => setIndex(index + 1)}>
          <Button.Text>Next</Button.Text>
        </Button>
      ) : (
        <Button
          theme="primary"
          aria-label="Start a new character"
          disabled={commandLoading}
          opacity={commandLoading || isLoading ? 0.5 : 1}
          onPress={beginAnew}
        >
          <Button.Text>Start New Character</Button.Text>
          {commandLoading && <SavingSpinner />}
        </Button>
      )}
    </>
  )
}
