/*
 * Changes the given game state in place, in an order that matters: newcomers first, then the
 * updates to single NPCs, then who is near, and last the clearing out of forgotten ones. Each NPC
 * carries the place and tick at which it was last with the party, and these stamps decide whether
 * it is still here and how soon it is forgotten. Names of those who leave are gathered in one
 * list, so that they share a single message.
 */
import { findNPC, findPlayer, getPartyAverageLevel } from '../characters/findCharacter'
import { random } from '../host'
import { hasEntry, setEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { NPC } from '../records/npc'
import type {
  LocationUpdateResults,
  NewNPC,
  NewNPCResults,
  NPCUpdate,
  NPCUpdateResults,
} from '../records/stateUpdates'
import { roundHalfUp } from '../rounding'
import type { WorldState } from '../world/worldState'
import { handleNPCDeath } from './handleNPCDeath'
import { getNPCTier } from './npcTier'
import { cleanupNPCs, renameNPC } from './roster'

/** Applies what the story did to NPCs, adds the new ones, and settles who is near the party. */
export function updateNPCState(
  gameState: GameState,
  worldState: WorldState,
  npcUpdateResults: NPCUpdateResults,
  newNPCResults: NewNPCResults,
  locationUpdateResults: LocationUpdateResults,
): GameState {
  // Newcomers go in before the updates are read, so an update can already hurt, rename or remove
  // somebody who appeared in the same turn.
  const { newNPCs = [], newNPCTypes = [] } = newNPCResults.modelResult
  for (const newNPC of newNPCs) addNPC(gameState, worldState, newNPC)
  for (const type of newNPCTypes) addNPCType(gameState, type)

  const departed: string[] = []
  for (const update of npcUpdateResults.modelResult.npcUpdates) {
    // Looked up anew for each update, so one that follows a rename finds the NPC under the new
    // name. An update about nobody known is dropped.
    const npc = findNPC(gameState, update.characterName)?.npc
    if (npc) applyUpdate(gameState, worldState, npc, update, departed)
  }
  if (departed.length > 0) {
    const have = departed.length > 1 ? 'have' : 'has'
    gameState.uiState.gameMessage += `\n${departed.join(', ')} ${have} left the area.`
  }

  // Stamps everybody still here with the current tick. After that their age is 0 and cleanupNPCs
  // keeps them; the other way round, it would judge them by an old tick.
  updateNearbyNPCs(gameState, locationUpdateResults)
  cleanupNPCs(gameState)
  return gameState
}

/**
 * A name that belongs to a player is skipped. One that belongs to an NPC brings that NPC back with
 * its own type, level and hit points limit, whatever the answer says of them.
 */
function addNPC(gameState: GameState, { worldConfig }: WorldState, { characterName, type, level }: NewNPC) {
  if (!characterName || findPlayer(gameState, characterName)) return
  const known = findNPC(gameState, characterName)
  if (known) return handleNPCReturn(gameState, known.npc)

  const { npcHealthPerLevel, npcMinHealth } = worldConfig.otherSettings
  // For a party of average level 4 the scale is 1.2. An NPC of level 5 at 10 hit points a level
  // has a base of 50, scaled to 60, and chance moves that by up to 10 either way: from the plain
  // base to 70.
  const scale = getPartyAverageLevel(gameState) * 0.05 + 1
  const base = level * npcHealthPerLevel
  const spread = (random() * 2 - 1) * (scale - 1) * base
  const health = Math.max(npcMinHealth, roundHalfUp(base * scale + spread))
  // 'basic' leaves the NPC open to cleanupNPCs. The health above comes from the level as given,
  // while the level kept is at least 1.
  setEntry(gameState.npcs, characterName, {
    type,
    name: characterName,
    hpCurrent: health,
    hpMax: health,
    isLootable: false,
    level: Math.max(1, level),
    detailType: 'basic',
    isNearby: true,
    ...getPlaceAndTime(gameState),
    armor: 0,
    damage: 0,
    relationship: 0,
    status: '',
  })
}

function addNPCType(
  { npcTypes }: GameState,
  type: NonNullable<NewNPCResults['modelResult']['newNPCTypes']>[0],
) {
  // The first description of a type stands; a later one under the same name changes nothing.
  if (!type.name || hasEntry(npcTypes, type.name)) return
  const { name, description, vulnerabilities = [], immunities = [], resistances = [] } = type
  setEntry(npcTypes, name, { name, description, vulnerabilities, immunities, resistances, imageURL: '' })
}

function applyUpdate(
  gameState: GameState,
  worldState: WorldState,
  npc: NPC,
  update: NPCUpdate,
  departed: string[],
) {
  switch (update.changeType) {
    case 'died':
      return handleNPCDeath(gameState, worldState, npc)
    case 'remove':
      return handleNPCRemoval(gameState, npc, update, departed)
    case 'return':
      return handleNPCReturn(gameState, npc)
    case 'rename':
      return renameNPC(gameState, npc, update)
    default:
      return applyAmount(gameState, worldState, npc, update)
  }
}

/** Reads "12 hp" as 12. Without a number nothing changes. */
function applyAmount(
  gameState: GameState,
  worldState: WorldState,
  npc: NPC,
  { changeType, changeValue }: NPCUpdate,
) {
  // Takes the whole number at the start: '+2' gives 2 and '3.7' gives 3, but 'about 5' gives none.
  const amount = Number.parseInt(`${changeValue}`, 10)
  if (Number.isNaN(amount)) return
  // A level without a tier counts as a factor of 1. Relationships aren't scaled. A change type
  // that matches none of these lines ends here without effect.
  const tier = getNPCTier(worldState, npc.level)
  if (changeType === 'relationshipChange') handleNPCRelationshipChange(gameState, npc, amount)
  if (changeType === 'damage') handleNPCDamage(npc, amount * (tier?.npcDamageTakenModifier ?? 1))
  if (changeType === 'healing') handleNPCHealing(npc, amount * (tier?.npcHealingTakenModifier ?? 1))
}

/** Only who leaves before the party's eyes is announced. */
function handleNPCRemoval({ partyState }: GameState, npc: NPC, { source }: NPCUpdate, departed: string[]) {
  // Has to be read before `lastArea` is overwritten below. With the area gone, a second removal in
  // the same turn isn't announced again.
  const wasHere =
    npc.lastLocation === partyState.currentLocation && npc.lastArea === partyState.currentLocationArea
  npc.isNearby = false
  npc.lastArea = 'unknown'
  if (source === 'leftLocation' && wasHere) departed.push(npc.name)
}

/** Also from the dead. */
function handleNPCReturn(gameState: GameState, npc: NPC) {
  // The living keep the hit points they have.
  if (npc.status === 'dead') {
    npc.status = ''
    npc.hpCurrent = npc.hpMax
  }
  // The fresh stamp also lets updateNearbyNPCs count the NPC as here, even at the end of a journey
  // through open country.
  Object.assign(npc, { isLootable: false, isNearby: true, ...getPlaceAndTime(gameState) })
}

/** Small favours don't count, small slights do. */
function handleNPCRelationshipChange({ uiState }: GameState, npc: NPC, change: number) {
  if (change === 0 || change === 1 || change === 2) return
  // Kept within -100 and 100. The message names the change as it came but the total after the cut:
  // +150 from 0 reads "+150 (now at 100)".
  npc.relationship = Math.min(100, Math.max(-100, (npc.relationship ?? 0) + change))
  const signed = change > 0 ? `+${change}` : change
  uiState.gameMessage += `\n\nRelationship with ${npc.name} ${signed} (now at ${npc.relationship}).`
}

/** What the story tells never kills; only an update that says so does, or combat. */
function handleNPCDamage(npc: NPC, damage: number) {
  // changeHealth stops at exactly 0, which the comparison below relies on.
  changeHealth(npc, -damage)
  if (npc.hpCurrent === 0 && npc.status !== 'dead') npc.status = 'near death'
}

function handleNPCHealing(npc: NPC, healing: number) {
  changeHealth(npc, healing)
  // 'dead' stays as it is; handleNPCReturn is what lifts it.
  if (npc.status === 'near death') npc.status = ''
}

function changeHealth(npc: NPC, change: number) {
  npc.hpCurrent = Math.min(npc.hpMax, Math.max(0, npc.hpCurrent + change))
}

/** Followers and companions arrive where the party does; the others stay behind. */
function updateNearbyNPCs(gameState: GameState, { followNPCs }: LocationUpdateResults) {
  const { currentLocation, currentLocationArea, partyMembers } = gameState.partyState
  // All open country goes by one name, so whoever was met before the journey is not here either.
  const isElsewhere =
    currentLocation === 'wilderness' && !!gameState.systemResults.planning.travelResults?.distance
  // Names become the NPC objects themselves, so letter case no longer matters. A name that nobody
  // bears adds undefined, which matches no NPC.
  const followers = new Set([...followNPCs, ...partyMembers].map((name) => findNPC(gameState, name)?.npc))
  for (const npc of Object.values(gameState.npcs)) {
    // Who is already away isn't brought back here, not even as a follower.
    if (!npc.isNearby) continue
    const isHere =
      npc.lastLocation === currentLocation &&
      npc.lastArea === currentLocationArea &&
      !(isElsewhere && npc.lastSeenTick < gameState.engineState.ticks)
    // Moves the stamp along with the party, ready for the comparison next time. Those left behind
    // keep the place where they were last seen.
    if (isHere || followers.has(npc)) Object.assign(npc, getPlaceAndTime(gameState), { known: true })
    else npc.isNearby = false
  }
}

function getPlaceAndTime({ engineState, partyState }: GameState) {
  return {
    lastSeenTick: engineState.ticks,
    lastLocation: partyState.currentLocation,
    lastArea: partyState.currentLocationArea,
  }
}
