import { useModalState } from '../../../foundation/modals/useModalState'
import { useNotePlace } from '../../../foundation/paths/useNotePlace'
import { useToastController } from '../../../kit'
import type { GameState } from '../../engine'
import { useNewCharacter } from '../saves/useNewCharacter'
import { useValornState } from '../state/ValornState'

/**
 * Ends the local player's story. The play screen then shows what it has left behind. `retire` gives whether it came
 * to that; the person has been told if it hasn't.
 */
export function useRetire() {
  const { gameEngine, runCommand, getLocalPlayerName } = useValornState()
  const { openDialog } = useModalState()
  const toast = useToastController()
  const notePlace = useNotePlace()
  const createCharacter = useNewCharacter()

  async function retire({ isDead = false } = {}) {
    const player = getLocalPlayerName()
    if (!player) return false

    const isStillThere = notePlace()
    let isRetired = false
    const watch = ({ uiState }: GameState) => {
      isRetired ||= uiState.modalRoute === 'consequences'
    }
    gameEngine.on('gameStateChanged', watch)
    try {
      await runCommand({ type: 'retire', input: '', player })
      if (!isRetired && !isDead) toast.show(tooLittle, { customData: { type: 'warning' } })
    } catch (error) {
      console.warn('Retiring failed:', error)
    } finally {
      gameEngine.off('gameStateChanged', watch)
    }
    if (!isRetired && isDead && isStillThere()) {
      openDialog({
        title: 'Start New Character',
        description: `${tooLittle} You can begin a new game with another character.`,
        acceptButtonText: 'New Game',
        onAccept: () => createCharacter(),
      })
    }
    return isRetired
  }
  return { retire }
}

const tooLittle =
  "There is no legacy yet: too little of this story has been told, or it couldn't be summed up."
