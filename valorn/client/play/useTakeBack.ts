import { undoAdvice } from '../../engine'
import type { Command, GameEngine, GameState } from '../../engine'
import { useValornState } from '../state/ValornState'

/** The texts of turns that are better taken back, by the story that each followed: that is where an undo leads to again. */
const texts = new WeakMap<GameState['messages'], string>()

const isAdvised = ({ gameError = '', gameMessage }: GameState['uiState']) =>
  `${gameError}${gameMessage}`.includes(undoAdvice)

const placeOf = (gameEngine: GameEngine) => {
  const { messages = [], engineState } = gameEngine.getGameState() ?? {}
  return { messages, ticks: engineState?.ticks ?? 0 }
}

/** Undoes a turn that failed, or of which something got lost, so that it can be tried again. */
export function useTakeBack(setInputText: (text: string) => void) {
  const { gameEngine, undo } = useValornState()

  /** Runs what somebody has typed, and keeps the text if the turn fails or its message advises to take it back. */
  async function runTyped<Result>(command: Command, run: (command: Command) => Promise<Result>) {
    const { messages, ticks } = placeOf(gameEngine)
    const keepText = () => placeOf(gameEngine).ticks > ticks && texts.set(messages, command.input)
    texts.delete(messages)
    try {
      const result = await run(command)
      const gameState = gameEngine.getGameState()
      if (gameState && isAdvised(gameState.uiState)) keepText()
      return result
    } catch (error) {
      keepText()
      throw error
    }
  }

  /** Gives whether there was something to take back. */
  function takeBack() {
    const { ticks } = placeOf(gameEngine)
    const isDone = undo()
    const before = placeOf(gameEngine)
    const text = texts.get(before.messages)
    if (text && before.ticks < ticks) setInputText(text)
    return isDone
  }

  return { runTyped, takeBack }
}
