import { findKey } from '../characters/findCharacter'
import { nameMatch } from '../characters/names'
import { getEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { ActionResult, DetectedIntent } from '../records/intent'

const failures = ['failure', 'critical failure', 'impossible']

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
  const checks = systemResults.planning?.playerActionInfo
  return getEntry(checks, findKey(checks, player))
}

export function getPlayerActionSuccessMessage(gameState: GameState, player: string) {
  return getPlayerActionInfo(gameState, player)?.successMessage
}
