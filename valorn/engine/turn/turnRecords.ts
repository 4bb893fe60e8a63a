import { findEntry, nameMatch } from '../characters/names'
import type { Command } from '../records/command'
import type { GameState } from '../records/gameState'
import type { ActionResult, DetectedIntent } from '../records/intent'

const failures = ['failure', 'critical failure', 'impossible']

/** What the players do this turn, in the order in which they first had a command. */
export function getPendingCommands({ partyState }: Pick<GameState, 'partyState'>): Command[] {
  return Object.values(partyState.pendingCommands ?? {})
}

export function getPendingCommand({ partyState }: Pick<GameState, 'partyState'>, player: string) {
  return findEntry(partyState.pendingCommands, player)
}

/** An action succeeds unless its level says otherwise or is missing. */
export function isSuccessful({ successLevel }: { successLevel?: string }) {
  return !!successLevel && !failures.includes(successLevel)
}

export function getIntents({ systemResults }: GameState): DetectedIntent[] {
  return systemResults.intent?.intentResults?.modelResult?.intents ?? []
}

/** The first thing the character does this turn. */
export function getCharacterIntent(gameState: GameState, name: string) {
  const intents = getIntents(gameState)
  return (
    intents.find(({ characterName }) => characterName === name) ??
    intents.find(({ characterName }) => nameMatch(characterName, name))
  )
}

export function getActionResults({ systemResults }: GameState): ActionResult[] {
  return systemResults.planning?.actionResults?.modelResult?.actions ?? []
}

/** The player's skill check of this turn. */
export function getPlayerActionInfo({ systemResults }: GameState, player: string) {
  return findEntry(systemResults.planning?.playerActionInfo, player)
}

export function getPlayerActionSuccessMessage(gameState: GameState, player: string) {
  return getPlayerActionInfo(gameState, player)?.successMessage
}
