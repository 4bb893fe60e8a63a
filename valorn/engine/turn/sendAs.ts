import { getPlayer } from '../characters/findCharacter'
import type { SendEvent, SendValornEvent, ValornEvent } from './phase'

/** Sends events with the tick and the level of this player, or of the party's first. */
export function sendAs(player: string | undefined, sendValornEvent: SendValornEvent): SendEvent {
  /** An event that doesn't arrive changes nothing in the game. */
  async function send(event: ValornEvent) {
    try {
      await sendValornEvent(event)
    } catch (error) {
      console.warn(`The event "${event.eventName}" could not be sent:`, error)
    }
  }

  return (event, gameState) => {
    const character =
      player === undefined ? Object.values(gameState.players)[0] : getPlayer(gameState, player)
    const characterLevel = character?.characterLevel ?? 1
    const { ticks } = gameState.engineState
    return send({ ...event, metadata: { ...event.metadata, ticks, characterLevel } })
  }
}
