import type { GameState } from '../../engine'
import { EditorFrame } from './EditorFrame'

interface StateEditorProps {
  gameState: GameState
  /** Takes the whole edited state. */
  onSubmit: (gameState: GameState) => void
}

/** The game's state as JSON, over the whole screen. */
export function StateEditor({ gameState, onSubmit }: StateEditorProps) {
  return <EditorFrame onClose={() => onSubmit(gameState)} />
}
