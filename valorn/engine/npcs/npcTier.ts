import type { WorldState } from '../world/worldState'

/** An NPC has no class. Its tier is the first whose levels hold its own; none gives every modifier as 1. */
export function getNPCTier({ worldConfig }: WorldState, level: number) {
  return Object.values(worldConfig.classSettings.classTiers).find(
    ({ startingLevel, endingLevel }) => startingLevel <= level && level <= endingLevel,
  )
}
