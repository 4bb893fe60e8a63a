import { TitledModal } from '../../../kit'
import type { GameState } from '../../engine'

export interface FeedbackState {
  feedbackType: 'good' | 'bad'
  gameState: GameState
  getPreviousState: () => GameState | undefined
}

interface SubmitFeedbackModalProps {
  /** The game as it was when the turn was rated. */
  state?: FeedbackState
  setState: (state?: undefined) => void
}

export function SubmitFeedbackModal({ state, setState }: SubmitFeedbackModalProps) {
  return <TitledModal open={Boolean(state)} setOpen={() => setState()} title="Feedback" />
}
