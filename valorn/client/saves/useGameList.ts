import { useRouter } from 'expo-router'

import { useValornState } from '../state/ValornState'

/**
 * Leads to the list of saved games, also while one of them is being played. A new game begun there is set in the
 * given world.
 */
export function useGameList() {
  const router = useRouter()
  const { setChoosingGame } = useValornState()

  return function showGames(worldShortId?: string) {
    setChoosingGame(true)
    router.dismissTo({ pathname: '/valorn', params: worldShortId ? { worldShortId } : {} })
  }
}
