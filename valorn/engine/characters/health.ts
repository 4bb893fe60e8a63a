import type { CharacterState } from '../records/character'
import { findEntry, nameMatch } from './names'

/** Whether it is the one resource that the rules know themselves: what fights take, and what leaves players downed. */
export const isHealth = (resource: string) => nameMatch(resource, 'health')

/** Nothing in a world without it. */
export const getHealth = ({ characterResources }: Pick<CharacterState, 'characterResources'>) =>
  findEntry(characterResources, 'health')
