/*
 * Turns the difficulty and score of a check into a named level and a bracketed sentence about it.
 * The difficulty is looked at first, so the score decides only when the action is neither
 * impossible nor simple nor easy. The level then picks the sentence, which always names the
 * character, and names the skill or the reason when the action fails.
 */
import { getPlayer } from '../characters/findCharacter'
import type { GameState } from '../records/gameState'
import type { ActionInfoResults } from '../records/turnResults'

/** From the worst to the best. A score belongs to the first level whose `below` it stays under. */
const levels: [below: number, successLevel: string][] = [
  [-65, 'critical failure'],
  [-50, 'failure'],
  [-25, 'minimal success'],
  [0, 'basic success'],
  [25, 'success'],
  [50, 'great success'],
  [Infinity, 'critical success'],
]

/** How well the player's action goes, with a note for the storyteller. */
export function getSuccessLevel(
  gameState: GameState,
  actionInfo: Pick<ActionInfoResults, 'modelResult' | 'successScore'> | undefined,
  player: string,
) {
  const { characterName } = getPlayer(gameState, player)
  if (!actionInfo) return { successLevel: 'simple', successMessage: '' }
  const { reason, relevantSkill } = actionInfo.modelResult
  const successLevel = findLevel(actionInfo)
  const detail = successLevel === 'impossible' ? reason : relevantSkill
  return { successLevel, successMessage: getSuccessMessage(characterName, successLevel, detail) }
}

function findLevel({ modelResult, successScore }: Pick<ActionInfoResults, 'modelResult' | 'successScore'>) {
  const { difficulty } = modelResult
  // Has to come before the table, where the -100 of an impossible action would read as 'critical
  // failure'.
  if (difficulty === 'impossible') return 'impossible'
  if (difficulty === 'simple' || difficulty === 'easy') return 'simple'
  // The bounds are exclusive: -51 is a 'failure', -50 already a 'minimal success'. NaN stays under
  // no bound and ends as 'simple'.
  return levels.find(([below]) => successScore < below)?.[1] ?? 'simple'
}

/** `detail` is the reason of an impossible action, else the skill used. */
export function getSuccessMessage(name: string, successLevel: string, detail: string) {
  const tries = `${name} tries to do the action, but`
  // Needs a key for each level that `findLevel` returns; without one the note would read
  // 'undefined'.
  const notes: Record<string, string> = {
    impossible: `${tries} it is impossible because ${detail}.`,
    'critical failure': `${tries} their ${detail} skill isn't good enough and it fails in a dramatic, catastrophic, way.`,
    failure: `${tries} their ${detail} skill isn't good enough and it fails.`,
    'minimal success': `${name} does the action, but it is only minimally successful.`,
    simple: `${name}'s action is successful.`,
    'basic success': `${name}'s action is successful.`,
    success: `${name}'s action is quite successful.`,
    'great success': `${name}'s action is very successful.`,
    'critical success': `${name}'s action is amazingly successful in an awesome way.`,
  }
  return `[Note: ${notes[successLevel]}]`
}
