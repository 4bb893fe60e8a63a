import type { CharacterState } from '../records/character'
import type { GameState } from '../records/gameState'
import type { ActionInfoResults } from '../records/turnResults'
import type { WorldState } from '../world/worldState'

export type Roll = Pick<
  ActionInfoResults,
  | 'success'
  | 'successLevel'
  | 'bonus'
  | 'check'
  | 'successScore'
  | 'bonuses'
  | 'actionRandomnessCards'
  | 'allModifiers'
>

/** Draws a card and adds up every modifier. May find an "impossible" action only "extremely hard". */
export function getBonusAndDifficulty(
  gameState: GameState,
  worldState: WorldState,
  actionInfo: Pick<ActionInfoResults, 'action' | 'modelResult'>,
  player: string,
): Roll {
  throw new Error('not built yet')
}

/** What the character's equipment adds to checks of a skill. */
export function calculateSkillBonus(gameState: GameState, character: CharacterState, skill: string): number {
  throw new Error('not built yet')
}

/** What the character's equipment adds to checks of an attribute. */
export function calculateAttributeBonus(
  gameState: GameState,
  character: CharacterState,
  attribute: string,
): number {
  throw new Error('not built yet')
}

/** The party's deck without this turn's card. */
export function updateActionRandomnessCards(gameState: GameState): number[] {
  throw new Error('not built yet')
}
