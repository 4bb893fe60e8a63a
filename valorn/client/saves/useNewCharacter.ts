import { useRouter } from 'expo-router'

import { useNotePlace } from '../../../foundation/paths/useNotePlace'
import { useValornState } from '../state/ValornState'

/** Opens character creation for a game of its own, in the first slot that is free. */
export function useNewCharacter() {
  const router = useRouter()
  const notePlace = useNotePlace()
  const { findFreeSlot } = useValornState()

  return async function createCharacter(worldShortId?: string) {
    const isStillThere = notePlace()
    // Who couldn't be told which slots are free has been told that.
    const slotNumber = await findFreeSlot().catch(() => undefined)
    if (!slotNumber || !isStillThere()) return
    // A second tap may have been waiting as well.
    router.navigate({
      pathname: '/valorn/createCharacter',
      params: { slotNumber: String(slotNumber), ...(worldShortId && { worldShortId }) },
    })
  }
}
