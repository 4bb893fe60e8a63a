import type { CharacterClass, Race } from '../records/character'
import type { WorldConfig } from '../records/worldConfig'
import { findEntry } from './names'

/** What the world says about the race now, else what it said when the character was made. */
export function describeRace({ races }: WorldConfig, { name, description }: Race) {
  return findEntry(races, name)?.description ?? description
}

/** What the world says about the class now, else what it said when the character was made. */
export function describeClass({ classes }: WorldConfig, { name, description }: CharacterClass) {
  return findEntry(classes, name)?.description ?? description
}
