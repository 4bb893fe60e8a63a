import { findPlayer } from '../../engine/characters/findCharacter'
import type { Command } from '../../engine/records/command'
import type { GameState } from '../../engine/records/gameState'
import type { ActionResult } from '../../engine/records/intent'
import { getActionResults, getPlayerActionInfo, isSuccessful } from '../../engine/turn/turnRecords'

/** "bandit 2" is a bandit to those who meet it. */
export function removeNumber(name: string) {
  return name.replace(/\d+$/, '').trim()
}

export function getPlayerActions(gameState: GameState) {
  return getActionResults(gameState).filter(({ characterName }) => findPlayer(gameState, characterName))
}

/** What the NPCs did, without the attacks that hit: the damage tells of those. */
export function getNPCActions(gameState: GameState) {
  return getActionResults(gameState).filter(
    (result) =>
      !findPlayer(gameState, result.characterName) && !(result.type === 'attack' && isSuccessful(result)),
  )
}

export function getNPCActionLine({
  characterName,
  action = '',
  skill,
  disrupted,
  successLevel,
}: ActionResult) {
  const text = skill ? markSkill(action, skill) : action
  return `${removeNumber(characterName)}: ${text}\n[Result: ${disrupted ? 'was disrupted' : successLevel}]`
}

/** What the players try and how it goes, one after another; nothing when none of them does anything. */
export function getPlayerActionDescriptions(gameState: GameState, pendingCommands: Command[]) {
  const keys = getActingPlayers(gameState, pendingCommands)
  return keys.length > 0 ? keys.map((key) => describePlayerAction(gameState, key)).join('\n') : undefined
}

/** Who typed something acts, even when the AI made no intent of it. Otherwise the story would ignore it. */
function getActingPlayers(gameState: GameState, pendingCommands: Command[]) {
  const typed = pendingCommands.filter(({ type, input }) => type === 'Action' && input)
  const names = [
    ...getPlayerActions(gameState).map(({ characterName }) => characterName),
    ...typed.map(({ player }) => player),
  ]
  return [...new Set(names.flatMap((name) => findPlayer(gameState, name)?.key ?? []))]
}

function describePlayerAction(gameState: GameState, player: string) {
  const check = getPlayerActionInfo(gameState, player)
  if (!check) return ''
  const name = findPlayer(gameState, player)?.player.characterName ?? player
  return `${name} attempts: ${getLastActionLine(gameState, check.action, player)}\n${check.successMessage ?? ''}`
}

/** The player's action with the skill it tested, if it tested one. */
export function getLastActionLine(gameState: GameState, action: string | undefined, player: string) {
  const assessment = getPlayerActionInfo(gameState, player)?.modelResult
  if (!action || !assessment || ['impossible', 'simple'].includes(assessment.difficulty)) return action ?? ''
  return markSkill(action, assessment.relevantSkill ?? '')
}

/** "Mira: jump" becomes "Mira (acrobatics): jump". */
function markSkill(action: string, skill: string) {
  return action.replace(': ', () => ` (${skill}): `)
}
