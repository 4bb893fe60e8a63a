import { isInCombat } from '../../engine/combat/isInCombat'
import { getNearbyNPCs } from '../../engine/npcs/roster'
import type { GameState } from '../../engine/records/gameState'
import type { ActionState } from '../../engine/records/intent'
import type { WorldState } from '../../engine/world/worldState'

/** Counts the turn's time off the actions that last longer than one turn. */
export function updateActionState(gameState: GameState, { worldConfig }: WorldState): GameState {
  const { combatTurnTicks, nonCombatTurnTicks } = worldConfig.otherSettings
  const turnLength = isInCombat(gameState) ? (combatTurnTicks ?? 100) : (nonCombatTurnTicks ?? 1000)
  const characters = [...Object.values(gameState.players), ...Object.values(getNearbyNPCs(gameState))]
  for (const { actionState } of characters) {
    if (actionState?.actions?.length) continueActions(actionState, actionState.actions, turnLength)
  }
  return gameState
}

/** Every action moves the status on, so a character who does two things at once is past the start sooner. */
function continueActions(
  actionState: ActionState,
  actions: NonNullable<ActionState['actions']>,
  time: number,
) {
  actionState.actions = actions.filter((action) => {
    if (actionState.status === 'disrupted' || actionState.status === 'finishing') return false
    actionState.status = actionState.status ? 'ongoing' : 'starting'
    if (!action.duration || action.duration === -1) return true
    action.duration -= time
    return action.duration > 0
  })
  if (actionState.actions.length > 0) return
  delete actionState.description
  delete actionState.status
}
