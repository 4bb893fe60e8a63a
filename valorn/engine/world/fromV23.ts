import type { NPCType } from '../records/npc'
import type { Location } from '../records/place'

// Saves and worlds of version 23 had neither regions nor kinds of NPC. Both get the same ones here.

export type OldRecord = Record<string, unknown>

/** Places kept their coordinates in a list. */
export function convertPlace(place: OldRecord & { basicInfo?: string; coordinates?: number[] }) {
  const [x = 0, y = 0] = place.coordinates ?? []
  const converted: Partial<Location> = { basicInfo: place.basicInfo ?? '', x, y, radius: 5, region: '' }
  return { ...place, ...converted }
}

export function getBanditType(): Record<string, NPCType> {
  return {
    bandit: {
      name: 'bandit',
      description: 'A roughshod warrior in tattered leathers.',
      vulnerabilities: ['piercing'],
      resistances: [],
      immunities: [],
      imageURL: '',
    },
  }
}
