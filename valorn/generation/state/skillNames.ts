import { nameMatch } from '../../engine/characters/names'
import type { CharacterState } from '../../engine/records/character'
import type { WorldState } from '../../engine/world/worldState'

/** The world's skills, then those that only these players have. */
export function getSkillNames({ allSkills }: WorldState, players: CharacterState[]) {
  const names = [...Object.keys(allSkills), ...players.flatMap(({ skills }) => Object.keys(skills))]
  return names.filter((name, index) => names.findIndex((other) => nameMatch(other, name)) === index)
}
