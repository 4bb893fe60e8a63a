import type { CharacterState } from '../../engine/records/character'
import type { WorldState } from '../../engine/world/worldState'

/** The world's skills, then those that only these players have. */
export function getSkillNames({ allSkills }: WorldState, players: CharacterState[]) {
  return [...new Set([...Object.keys(allSkills), ...players.flatMap(({ skills }) => Object.keys(skills))])]
}
