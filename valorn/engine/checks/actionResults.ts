import { findCharacter } from '../characters/findCharacter'
import { random } from '../host'
import type { CharacterState } from '../records/character'
import type { GameState } from '../records/gameState'
import type { ActionResult, DetectedIntent } from '../records/intent'
import type { NPC } from '../records/npc'
import { roundHalfUp } from '../rounding'
import { getIntents, isSuccessful } from '../turn/turnRecords'
import { getBaseCheck } from './difficulty'

type Outcome = Pick<ActionResult, 'successLevel' | 'successScore' | 'canBeDisrupted'>

/** Lower is better, unlike the score of a skill check. */
const outcomeScale: [successLevel: string, score: number][] = [
  ['critical success', -50],
  ['great success', 20],
  ['success', 35],
  ['minimal success', 60],
  ['minor failure', 80],
  ['failure', 100],
  ['critical failure', 120],
  ['impossible', 200],
]

const plainSuccess: Outcome = { successLevel: 'success', successScore: 35, canBeDisrupted: true }

/** Gives every intent of the turn its level of success. */
export function determineActionResults(gameState: GameState): GameState {
  const intents = getIntents(gameState)
  if (intents.length === 0) return gameState

  const actions = intents.map((intent): ActionResult => ({
    ...intent,
    disrupted: false,
    ...calculateSuccessLevel(gameState, intent),
  }))
  gameState.systemResults.planning.actionResults = { modelResult: { actions } }
  gameState.pastUpdates.actionResults = actions
  updateActions(gameState, actions)
  return gameState
}

/** A player's skill check has settled it. An NPC gets what its difficulty and luck give. */
function calculateSuccessLevel(gameState: GameState, intent: DetectedIntent): Outcome {
  const { outcome, outcomeScore, difficulty, characterName } = intent
  if (outcome) {
    return { successLevel: outcome, successScore: convertSuccessScore(outcomeScore), canBeDisrupted: false }
  }
  if (!difficulty) return plainSuccess
  if (!findCharacter(gameState, characterName)) {
    return { successLevel: 'impossible', successScore: 200, canBeDisrupted: false }
  }
  const successScore = getBaseCheck(difficulty) + random() * 50 - 25
  return { successLevel: findClosestLevel(successScore), successScore, canBeDisrupted: true }
}

/** From the scale of skill checks, where 50 is a critical success and -65 a critical failure, to this one. */
export function convertSuccessScore(score: number | undefined) {
  if (score === undefined) return plainSuccess.successScore
  return roundHalfUp(-50 + ((score - 50) * (120 + 50)) / (-65 - 50))
}

/** On a tie "success" wins, then the better level. */
export function findClosestLevel(score: number) {
  let [closest, distance] = ['success', Math.abs(35 - score)]
  for (const [level, levelScore] of outcomeScale) {
    if (Math.abs(levelScore - score) < distance) {
      closest = level
      distance = Math.abs(levelScore - score)
    }
  }
  return closest
}

/** Leaves each character's results with it. One failure disrupts what it was doing. */
function updateActions(gameState: GameState, results: ActionResult[]) {
  const actionsOf = new Map<CharacterState | NPC, ActionResult[]>()
  for (const result of results) {
    const actor = findCharacter(gameState, result.characterName)
    if (actor) actionsOf.set(actor, [...(actionsOf.get(actor) ?? []), result])
  }
  for (const [actor, actions] of actionsOf) {
    actor.actionState = { ...actor.actionState, actions }
    if (!actions.every(isSuccessful)) actor.actionState.status = 'disrupted'
  }
}
