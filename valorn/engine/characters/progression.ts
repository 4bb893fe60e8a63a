import type { CharacterState } from '../records/character'
import { indexByName } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { NPC } from '../records/npc'
import type { CharacterOptions, WorldConfig, WorldSkill } from '../records/worldConfig'
import type { WorldState } from '../world/worldState'
import { getPlayer } from './findCharacter'
import { findEntry } from './names'

/** From a level to the experience that leads to the next one. */
export type XPTable = Record<number, number>

/** A world may name any highest level, and its table is made every turn. */
const longestTable = 10_000

export function getXPToLevelUp(maxLevel = 200, extraPerLevel = 50, start = 1000): XPTable {
  const table: XPTable = { 1: start, 2: start + extraPerLevel }
  for (let level = 3; level <= Math.min(maxLevel, longestTable); level++)
    table[level] = table[level - 1] + extraPerLevel
  return table
}

export function getCharacterXPLevels({ worldConfig }: WorldState) {
  const { maxCharacterLevel, extraRequiredXPPerCharacterLevel, startingCharacterLevelUpRequirement } =
    worldConfig.otherSettings
  return getXPToLevelUp(
    maxCharacterLevel,
    extraRequiredXPPerCharacterLevel,
    startingCharacterLevelUpRequirement,
  )
}

export function getSkillXPLevels({ worldConfig }: WorldState) {
  const { maxSkillLevel, additionalXPRequiredPerSkillLevel, startingXPToLevelUpSkill } =
    worldConfig.skillSettings
  return getXPToLevelUp(maxSkillLevel, additionalXPRequiredPerSkillLevel, startingXPToLevelUpSkill)
}

/** A level beyond the table has no threshold. Records need a number there: one nobody reaches. */
const unreachable = Number.MAX_SAFE_INTEGER

export function getThreshold(table: XPTable, level: number) {
  return table[Math.max(level, 1)] ?? unreachable
}

/** False at the highest level. */
export const isReachable = (threshold: number) => threshold < unreachable

/** Ten percent more experience for each character that retired before, up to double. */
export function getNGPlusXPMultiplier(
  { legacyState }: Pick<GameState, 'legacyState'>,
  player?: CharacterState,
) {
  if (typeof player?.ngPlusXPMultiplier === 'number') return player.ngPlusXPMultiplier
  return Math.min(1 + 0.1 * Math.max(legacyState?.legacyNumber ?? 0, 0), 2)
}

/** The character level at which the next class opens. */
export function getNextClassAdvancement(worldState: WorldState, tier: string) {
  return getClassTier(worldState, tier).endingLevel + 1
}

export function getNextTierString(worldState: WorldState, tier: string) {
  return getClassTier(worldState, tier).nextTier
}

function getClassTier(worldState: WorldState, tier: string) {
  const found = findClassTier(worldState, tier)
  if (!found) throw new Error(`Invalid class tier ${tier}`)
  return found
}

export function findClassTier({ worldConfig }: WorldState, tier: string) {
  return findEntry(worldConfig.classSettings.classTiers, tier)
}

export function getCharacterOptions(worldConfig: WorldConfig): CharacterOptions {
  // Authors may store a world without them, and must still find it in their list.
  const {
    attributeNames,
    startingAttributeValue,
    startingAttributePoints,
    attributeDoubleCostAt,
    maxStartingAttribute,
  } = worldConfig.attributeSettings ?? ({} as WorldConfig['attributeSettings'])
  return {
    classes: worldConfig.classes,
    races: worldConfig.races,
    attributeDetails: {
      attributeNames,
      startingAttributeValue,
      startingAttributePoints,
      attributeDoubleCostAt,
      maxStartingAttribute,
    },
    allSkills: indexByName(worldConfig.skills ?? []),
    storyStarts: worldConfig.storyStarts,
  }
}

/** "none" for a skill the world doesn't list. */
export function getSkillAttribute({ allSkills }: { allSkills: Record<string, WorldSkill> }, skill: string) {
  return findEntry(allSkills, skill)?.attribute || 'none'
}

export function getLevel(character: CharacterState | NPC | undefined): number | undefined {
  if (!character) return undefined
  return 'characterLevel' in character ? (character as CharacterState).characterLevel : character.level
}

export function getBoostedSkill(gameState: GameState, skill: string, player: string) {
  return findEntry(getPlayer(gameState, player).skills, skill)?.level ?? 0
}
