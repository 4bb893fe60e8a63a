import { asRead } from '../../../kit/text/asRead'
import { calculateAttributeBonus, calculateSkillBonus, findEntry, isReachable } from '../../engine'
import type { CharacterState, GameState, WorldState } from '../../engine'

/** What is worn counts, and is told: "14 (+2)". */
const withBonus = (value: number, bonus: number) =>
  bonus === 0 ? `${value}` : `${value + bonus} (+${bonus})`

const attributesOf = ({ worldConfig }: WorldState) => worldConfig.attributeSettings.attributeNames

export const attributeFacts = (gameState: GameState, worldState: WorldState, player: CharacterState) =>
  attributesOf(worldState).map((name) => ({
    label: name,
    value: withBonus(
      findEntry(player.attributes, name) ?? 0,
      calculateAttributeBonus(gameState, player, name),
    ),
  }))

/** The skills by the attribute that governs them. Those of an attribute that the world doesn't know are left out. */
export function skillGroups(gameState: GameState, worldState: WorldState, player: CharacterState) {
  const skills = Object.values(player.skills).sort((one, other) => (one.name < other.name ? -1 : 1))
  return [...attributesOf(worldState), 'none']
    .map((attribute) => ({
      attribute,
      facts: skills
        // Skills of older games may have none.
        .filter((skill) => asRead(skill.attribute || 'none') === asRead(attribute))
        .map(({ name, level, xp, xpToNextLevel }) => {
          const reached = withBonus(level, calculateSkillBonus(gameState, player, name))
          const points = isReachable(xpToNextLevel) ? `${xp}/${xpToNextLevel}` : xp
          return { label: name, value: `Level ${reached} (${points} XP)` }
        }),
    }))
    .filter(({ facts }) => facts.length > 0)
}
