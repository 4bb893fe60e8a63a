import { TitledModal } from '../../../kit'
import type { GameState, WorldState } from '../../engine'

export interface JournalState {
  gameState: GameState
  worldState: WorldState
}

interface JournalModalProps {
  /** As it was when the journal was opened. */
  state?: JournalState
  setState: (state?: undefined) => void
}

/** The places and people met so far. */
export function JournalModal({ state, setState }: JournalModalProps) {
  return <TitledModal open={Boolean(state)} setOpen={() => setState()} title="Journal" icon="scroll" />
}
