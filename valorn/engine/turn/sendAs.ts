import { getPlayer } from '../characters/findCharacter'
import type { SendEvent, SendValornEvent } from './phase'

/** Sends events with the tick and the level of this player, or of the party's first. */
export function sendAs(player: string | undefined, sendValornEvent: SendValornEvent): SendEvent {
  return (event, gameState) => {
    const character =
      player === undefined ? Object.values(gameState.players)[0] : getPlayer(gameState, player)
    const characterLevel = character?.characterLevel ?? 1
    const { ticks } = gameState.engineState
    return sendValornEvent({ ...event, metadata: { ...event.metadata, ticks, characterLevel } })
  }
}
