import type { CharacterClass, Race } from '../records/character'
import { getEntry } from '../records/entries'
import type { WorldConfig } from '../records/worldConfig'

/** What the world says about the race now, else what it said when the character was made. */
export function describeRace({ races }: WorldConfig, { name, description }: Race) {
  return getEntry(races, name)?.description ?? description
}

/** What the world says about the class now, else what it said when the character was made. */
export function describeClass({ classes }: WorldConfig, { name, description }: CharacterClass) {
  return getEntry(classes, name)?.description ?? description
}
