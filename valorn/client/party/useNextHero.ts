import { useRouter } from 'expo-router'

import { useValornState } from '../state/ValornState'

/**
 * Opens character creation for the running game: for one more hero on this device, or for the one who begins with the
 * legacy of those before.
 */
export function useNextHero() {
  const router = useRouter()
  const { gameEngine } = useValornState()

  return function createHero(role: 'addLocal' | 'legacyStart') {
    const gameState = gameEngine.getGameState()
    if (!gameState) return
    const { saveSlot, worldShortId } = gameState.gameConfig
    router.push({
      pathname: '/valorn/createCharacter',
      params: { [role]: 'true', slotNumber: String(saveSlot), worldShortId },
    })
  }
}
