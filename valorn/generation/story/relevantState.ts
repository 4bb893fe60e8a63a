/*
 * Condenses the game into what the storyteller needs to know, as plain objects and short strings.
 * `getRelevantState` joins facts about the party with one entry for each pending command,
 * `getNearbyNPCState` lists the NPCs close by, and `getItemsStatus` puts the inventories into a
 * sentence. The functions only read the state they are given and build new values from it.
 */
import { findPlayer, getPlayer } from '../../engine/characters/findCharacter'
import { mentions, nameMatch } from '../../engine/characters/names'
import { isPerkDisabled } from '../../engine/characters/perks'
import { getEquippedItemInstances } from '../../engine/items/items'
import { getRelationshipLevel } from '../../engine/npcs/relationships'
import { getNearbyNPCs } from '../../engine/npcs/roster'
import type { CharacterState } from '../../engine/records/character'
import type { Command } from '../../engine/records/command'
import { getEntry } from '../../engine/records/entries'
import type { GameState } from '../../engine/records/gameState'
import type { NPC } from '../../engine/records/npc'
import type { WorldState } from '../../engine/world/worldState'
import { removeNumber } from './actionLines'

// What the storyteller reads as JSON. Members that are undefined don't reach it.

export function getRelevantState(gameState: GameState, worldState: WorldState, pendingCommands: Command[]) {
  // A player without a pending command gets no entry in `players` and shows up only among
  // `partyMembers`. With no commands at all the list is empty.
  return {
    ...getGeneralGameState(gameState, worldState),
    players: pendingCommands.map((command) => getPlayerState(gameState, command)),
  }
}

function getGeneralGameState(gameState: GameState, { worldConfig }: WorldState) {
  const { partyState, planState } = gameState
  return {
    worldBackground: worldConfig.storySettings.worldBackground,
    partyMembers: partyState.partyMembers.map((name) => describeMember(gameState, name)).join(', '),
    previousStorytellerPlan: planState.previousPlan,
    storytellerPlan: planState.storytellerPlan,
    timeOfDay: partyState.timeOfDay,
  }
}

/**
 * A name that belongs to no player is passed on as it stands, so an unmatched party member doesn't
 * stop the turn.
 */
function describeMember(gameState: GameState, name: string) {
  const player = findPlayer(gameState, name)?.player
  return player ? `${player.characterName} (${player.gender})` : name
}

/**
 * Lists become comma-separated strings, and an empty list becomes an empty string. A resource
 * named Health with value 12 and max 20 reads "Health (12/20)". `input` is used only to pick the
 * perk.
 */
function getPlayerState(gameState: GameState, { player: name, input }: Command) {
  const player = getPlayer(gameState, name)
  const { characterName, statusEffects, personality, customBackground, race, traits } = player
  return {
    characterName,
    statusEffects: statusEffects.join(', '),
    personality,
    customBackground: customBackground ?? '',
    race: `${race.name} - ${race.description}`,
    class: player.class,
    relevantPerk: describeRelevantPerk(gameState, player, input),
    traits,
    skills: Object.values(player.skills)
      .map((skill) => skill.name)
      .join(', '),
    characterStats: Object.values(player.characterResources)
      .map((resource) => `${resource.name} (${resource.value}/${resource.max})`)
      .join(', '),
    equippedItems: getEquippedItemInstances(gameState, name)
      .map((item) => `${item.name} (${item.equippedSlot})`)
      .join(', '),
  }
}

/** The perk that the player names, unless it cools down. Death doesn't wait. */
function describeRelevantPerk(gameState: GameState, { unlockedPerks }: CharacterState, input: string) {
  // The first match in unlocking order wins, and a perk that cools down is passed over rather than
  // ending the search. With Vanish cooling down, "I Vanish in Death." finds Death. Death, too, has
  // to be mentioned in the input.
  const perk = unlockedPerks.find(
    (candidate) =>
      mentions(input, candidate.name) &&
      (!isPerkDisabled({ perk: candidate, gameState }) || nameMatch(candidate.name, 'death')),
  )
  return perk ? `${perk.name} - ${perk.description}` : ''
}

export function getNearbyNPCState(gameState: GameState) {
  return Object.values(getNearbyNPCs(gameState)).map(describeNPC)
}

function describeNPC(npc: NPC) {
  const { name, status, hpCurrent, hpMax, detailType, basicInfo, personality, hiddenInfo, relationship } = npc
  // The number goes, so "wolf 2" reads "Secret: wolf". Background and personality are added only
  // for detailed NPCs; spreading `false` adds nothing. A relationship of 0 counts as none and is
  // left out, while -30 reads "Unfriendly".
  return {
    name: `Secret: ${removeNumber(name)}`,
    status,
    currentHP: `${hpCurrent}/${hpMax}`,
    ...(detailType === 'detailed' && {
      basicInfo: keepSecret(basicInfo),
      personality,
      hiddenInfo: keepSecret(hiddenInfo),
    }),
    relationshipToPlayer: relationship ? getRelationshipLevel(relationship) : undefined,
  }
}

/**
 * Missing or empty info comes back unchanged, so the warning never stands in front of nothing.
 */
function keepSecret(info: string | undefined) {
  return info && `Secret. NPC will be slow to reveal this info: ${info}`
}

/** What every player carries, on one line. */
export function getItemsStatus({ players, items }: GameState) {
  const inventories = Object.values(players).map(({ characterName, inventory }) => {
    // An inventory key without an entry in `items` is dropped. Two ropes read "Rope (2)", and an
    // equipped item also names its slot.
    const held = Object.entries(inventory).flatMap(([key, { count, equippedSlot }]) => {
      const item = getEntry(items, key)
      return item ? `${item.name} (${count})${equippedSlot ? ` [Equipped: ${equippedSlot}]` : ''}` : []
    })
    return `${characterName} has the following items: ${held.join(', ')}`
  })
  return `Player inventories (no need to mention unless they ask): ${inventories.join('; ')}`
}
