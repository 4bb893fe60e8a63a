import { isPartyMember } from '../characters/findCharacter'
import { findKey } from '../characters/names'
import { readName } from '../ai/answers'
import type { GameState } from '../records/gameState'
import type { NPC } from '../records/npc'
import type { NPCUpdate } from '../records/stateUpdates'

/** The NPCs that are with the party, under their keys. Older saves may hold one without a name: it is nobody. */
export function getNearbyNPCs({ npcs }: Pick<GameState, 'npcs'>): Record<string, NPC> {
  return Object.fromEntries(Object.entries(npcs).filter(([, { isNearby, name }]) => isNearby && name))
}

/** Those that aren't any more, but were within the last `window` ticks. */
export function getRecentlyNearbyNPCs({ npcs }: GameState, tick: number, window = 100) {
  return Object.values(npcs).filter(
    ({ isNearby, lastSeenTick }) => !isNearby && lastSeenTick > 0 && tick - lastSeenTick <= window,
  )
}

/** The text an NPC's vector is made of. */
export function getNPCMemoryText({ name, basicInfo }: Pick<NPC, 'name' | 'basicInfo'>) {
  return `${name} - ${basicInfo ?? ''}`
}

/** Forgets NPCs that nobody got to know: the dead soon, the others later, companions never. */
export function cleanupNPCs(gameState: GameState) {
  for (const [key, { detailType, status, isNearby, lastSeenTick }] of Object.entries(gameState.npcs)) {
    const age = gameState.engineState.ticks - lastSeenTick
    const isStale = age > 50 || (status === 'dead' && !isNearby && age > 8)
    if (detailType === 'basic' && isStale && !isPartyMember(gameState, key)) delete gameState.npcs[key]
  }
}

/** Gives an NPC the name in `changeValue`, unless that is somebody else's. */
export function renameNPC(
  gameState: GameState,
  npc: NPC | undefined,
  { changeValue }: Pick<NPCUpdate, 'changeValue'>,
) {
  const { npcs, players, partyState } = gameState
  const name = readName(changeValue)
  const oldKey = Object.keys(npcs).find((key) => npcs[key] === npc)
  if (!npc || !name || oldKey === undefined) return

  const holder = findKey(npcs, name, (other) => other.name)
  const isTaken = (holder !== undefined && holder !== oldKey) || findKey(players, name) !== undefined
  if (isTaken) return

  partyState.partyMembers = partyState.partyMembers.map((member) =>
    member === oldKey || member === npc.name ? name : member,
  )
  delete npcs[oldKey]
  npc.name = name
  npcs[name] = npc
}
