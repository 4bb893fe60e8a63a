/*
 * Works out a skill check in numbers. One random card, an early-game bonus and the modifiers make
 * up the bonus; the action's difficulty and the skill's type make up the check; the difference is
 * the score that decides success. The game's own difficulty setting works on the cards and on the
 * weight of the situation, not on the check. The remaining cards are returned for the caller to
 * store, while the assessment handed in may have its difficulty changed in place.
 */
import { getPlayer } from '../characters/findCharacter'
import { findEntry, nameMatch } from '../characters/names'
import { getBoostedSkill, getSkillAttribute } from '../characters/progression'
import { getEquippedBonuses } from '../items/getEquippedBonuses'
import type { CharacterState } from '../records/character'
import { getEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { ActionInfoResults, Modifier } from '../records/turnResults'
import { roundDown } from '../rounding'
import { getRandom } from '../turn/getRandom'
import type { WorldState } from '../world/worldState'
import { getBaseCheck } from './difficulty'
import { drawBonusCard } from './drawBonusCard'
import { findUsedPerk } from './findUsedPerk'

/**
 * The part of a check's result that the roll supplies. The caller adds the action and the
 * assessment, and replaces the success level.
 */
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

/** Stands in for a party's deck of fewer than two cards. */
const rollDeck = [-50, -25, -10, 0, 0, 10, 15, 20, 25, 50]
/** What the party's deck is filled up with once it is empty. */
const newPartyDeck = [-40, -20, -10, 0, 10, 20, 20, 40]

/** The game's difficulty adds cards to every draw, and weighs what the situation adds or takes. */
const difficultySettings: Record<string, { extraCards: number[]; scale: number }> = {
  'very easy': { extraCards: [15, 20, 25, 30], scale: 0.7 },
  easy: { extraCards: [10, 15, 20], scale: 0.85 },
  hard: { extraCards: [-20, -15, -10], scale: 1.15 },
  'very hard': { extraCards: [-30, -25, -20, -15], scale: 1.3 },
}
/**
 * Holds for each setting without an entry above, such as 'medium': no extra cards, and the
 * situation at full weight.
 */
const mediumSetting = { extraCards: [], scale: 1 }

/** Draws a card and adds up every modifier. May find an "impossible" action only "extremely hard". */
export function getBonusAndDifficulty(
  gameState: GameState,
  worldState: WorldState,
  actionInfo: Pick<ActionInfoResults, 'action' | 'modelResult'>,
  player: string,
): Roll {
  const { modelResult } = actionInfo
  const skill = modelResult.relevantSkill.toLowerCase()
  // Both exits come before the draw, so no card is used up. This one goes first, so a simple
  // action without a skill scores 100, not 10.
  if (modelResult.difficulty === 'simple') return succeedWithoutRoll(gameState, 100)
  if (skill === 'none' || skill === '') return succeedWithoutRoll(gameState, 10)

  const { extraCards } = getDifficultySetting(gameState)
  const partyDeck = gameState.partyState.actionRandomnessCards
  // A short party deck is replaced, not filled up. The extra cards join the same array, so those
  // not drawn are part of `rest` as well.
  const deck = [...(partyDeck.length < 2 ? rollDeck : partyDeck), ...extraCards]
  const { card, rest } = drawBonusCard(deck, getRandom(gameState, 'randomIndex'))

  const allModifiers = getModifiers(gameState, worldState, actionInfo, player, skill)
  const bonuses = {
    randomBonus: card,
    earlyGameBonus: gameState.engineState.ticks < 50 ? 10 : 0,
    modifierBonus: sum(allModifiers.map(({ modifier }) => modifier)),
  }
  // Rounded once, after adding, so that fractions from the scaling aren't lost one by one: 11 -
  // 4.6 + 5.75 = 12.15 gives 12.
  const bonus = roundDown(bonuses.randomBonus + bonuses.earlyGameBonus + bonuses.modifierBonus)
  const check = roundDown(getBaseCheck(modelResult.difficulty) + getSkillTypeCheck(worldState, skill))
  const successScore = bonus - check
  // Comes after `check` is computed, which therefore keeps the base of 'impossible'. The caller
  // shares this object and no longer finds the action impossible: a score of 51 changes it, 50
  // doesn't.
  if (successScore > 50 && modelResult.difficulty === 'impossible') modelResult.difficulty = 'extremely hard'
  // A score of exactly -50 still succeeds, in step with the levels, where 'failure' ends below
  // -50.
  return {
    success: successScore >= -50,
    successLevel: 'unknown',
    bonus,
    check,
    successScore,
    bonuses,
    actionRandomnessCards: rest,
    allModifiers,
  }
}

function succeedWithoutRoll({ partyState }: GameState, successScore: number): Roll {
  // The deck is handed back as it is, the same array and not a copy.
  return {
    success: true,
    successLevel: 'simple',
    bonus: 0,
    check: 0,
    successScore,
    bonuses: {},
    actionRandomnessCards: partyState.actionRandomnessCards,
    allModifiers: [],
  }
}

/** The character's own strengths count in full, the situation as the game's difficulty weighs it. */
function getModifiers(
  gameState: GameState,
  worldState: WorldState,
  { action, modelResult }: Pick<ActionInfoResults, 'action' | 'modelResult'>,
  playerName: string,
  skill: string,
): Modifier[] {
  const player = getPlayer(gameState, playerName)
  const { attributeSettings, skillSettings } = worldState.worldConfig
  const attribute = getSkillAttribute(worldState, skill)
  // 10 is neutral and also stands in for an attribute that the character lacks: 14 gives 4 points,
  // 8 gives -2.
  const attributePoints = (findEntry(player.attributes, attribute) ?? 10) - 10
  const attributeModifier =
    attributePoints * attributeSettings.attributeBonusModifier +
    calculateAttributeBonus(gameState, player, attribute)
  // Equipment raises the level before the multiplication, whereas for attributes it is added after
  // it. At 2 per level, level 3 with 2 from boots gives 10, not 8.
  const skillLevel =
    getBoostedSkill(gameState, skill, playerName) + calculateSkillBonus(gameState, player, skill)
  const skillModifier = skillLevel * skillSettings.skillBonusModifier
  const perk = findUsedPerk(gameState, player, action)

  // Drops what the assessment gave for the perk by name, since the perk is added below with its
  // own strength and would count twice.
  const modifiers = [
    ...modelResult.contextModifiers,
    { name: attribute, modifier: attributeModifier },
  ].filter(({ name }) => !nameMatch(name.trim(), perk?.name.trim()))
  // Without a positive modifier the skill gets no entry at all.
  if (skillModifier > 0) modifiers.push({ name: skill, modifier: skillModifier })
  if (perk) modifiers.push({ name: perk.name, modifier: perk.strength })

  const { scale } = getDifficultySetting(gameState)
  // Ownership goes by exact name, so a modifier from the assessment that is called like the
  // attribute, skill or perk also escapes the scaling.
  const isOwn = ({ name }: Modifier) => name === attribute || name === skill || name === perk?.name
  return [
    ...modifiers.filter(isOwn),
    ...modifiers
      .filter((modifier) => !isOwn(modifier))
      .map(({ name, modifier }) => ({ name, modifier: modifier * scale })),
  ]
}

function getDifficultySetting({ gameSettings }: GameState) {
  return getEntry(difficultySettings, gameSettings.difficulty) ?? mediumSetting
}

function getSkillTypeCheck({ allSkills, worldConfig }: WorldState, skill: string) {
  // `||` catches an empty type as well as an unknown skill. A type without a bonus in the world's
  // settings adds 0.
  const type = findEntry(allSkills, skill)?.type || 'none'
  return findEntry(worldConfig.skillSettings.skillTypeDifficultyBonus, type) ?? 0
}

/** What the character's equipment adds to checks of a skill. */
export function calculateSkillBonus(gameState: GameState, character: CharacterState, skill: string): number {
  return sum(getEquippedBonuses(gameState, character, 'skill', skill))
}

/** What the character's equipment adds to checks of an attribute. */
export function calculateAttributeBonus(
  gameState: GameState,
  character: CharacterState,
  attribute: string,
): number {
  return sum(getEquippedBonuses(gameState, character, 'attribute', attribute))
}

function sum(values: number[]) {
  // Starts from 0, so a character without fitting equipment adds nothing.
  return values.reduce((total, value) => total + value, 0)
}

/** The party's deck without this turn's card. */
export function updateActionRandomnessCards(gameState: GameState): number[] {
  const { actionRandomnessCards } = gameState.partyState
  // Unlike the roll, this waits until the deck is empty: a last single card is still drawn. The
  // extra cards of the game's difficulty play no part. The caller has to store the result.
  const deck = actionRandomnessCards.length === 0 ? newPartyDeck : actionRandomnessCards
  return drawBonusCard(deck, getRandom(gameState, 'randomIndex')).rest
}
