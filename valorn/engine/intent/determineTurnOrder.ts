/*
 * Ranks the players and the nearby NPCs, and writes each one's place, counted from 1, into its
 * action state. It reads intents that are already stored, so the turn's intents must be in the
 * state before it runs. The records are changed in place, with the other members of the action
 * state kept.
 */
import { nameMatch } from '../characters/names'
import { getLevel } from '../characters/progression'
import { random } from '../host'
import { getNearbyNPCs } from '../npcs/roster'
import type { GameState } from '../records/gameState'
import type { DetectedIntent } from '../records/intent'
import { roundHalfUp } from '../rounding'
import { getCharacterIntent } from '../turn/turnRecords'

/** Who acts on nobody else goes first. Then level counts, and luck as much as four levels. */
export function determineTurnOrder(gameState: GameState) {
  const players = Object.values(gameState.players).map((record) => ({ record, name: record.characterName }))
  const npcs = Object.values(getNearbyNPCs(gameState)).map((record) => ({ record, name: record.name }))
  // A level of 9 with a draw of 0.5 gives 9 * 5 + 10 = 55. An unknown level counts as 0.
  const order = [...players, ...npcs].map(({ record, name }) => ({
    record,
    hasTargets: !hasNoTargets(getCharacterIntent(gameState, name)),
    priority: roundHalfUp((getLevel(record) ?? 0) * 5 + random() * 20),
  }))
  // False sorts before true. The sort is stable, so on a full tie players stay ahead of NPCs.
  order.sort((a, b) => Number(a.hasTargets) - Number(b.hasTargets) || b.priority - a.priority)
  order.forEach(({ record }, index) => {
    record.actionState = { ...record.actionState, turnOrder: index + 1 }
  })
}

function hasNoTargets(intent: DetectedIntent | undefined) {
  const [target, ...others] = intent?.targets ?? []
  // Somebody whose single target is itself, such as a healer of its own wounds, counts as having
  // none.
  return !target || (others.length === 0 && nameMatch(target, intent?.characterName))
}
