/*
 * Decides which perks a player may pick now and whether a perk in use still has to rest. An offer
 * depends on what is already unlocked and on the requirements, which are compared with the
 * player's attributes, skills and level. Nothing is stored here: both answers are worked out from
 * the current state.
 */
import type { CharacterState } from '../records/character'
import type { GameState } from '../records/gameState'
import type { Perk, PerkRequirement } from '../records/perk'
import type { WorldState } from '../world/worldState'
import { getPlayer } from './findCharacter'
import { findEntry } from './names'

/** What the player could unlock: the world's perks, then the character's own. */
export function getAvailablePerks(gameState: GameState, { perks }: WorldState, playerName: string) {
  const player = getPlayer(gameState, playerName)
  // Perks are told apart by their exact names, letter case included.
  const unlocked = new Set(player.unlockedPerks.map(({ name }) => name))
  return [...perks, ...player.availableCustomPerks].filter(
    (perk) => !unlocked.has(perk.name) && perkRequirementsMet(player, perk),
  )
}

function perkRequirementsMet(player: CharacterState, { requirements }: Perk) {
  // A perk with no requirements, or an empty list of them, is open to everyone.
  return (requirements ?? []).every((requirement) => {
    const reached = getReached(player, requirement)
    // A kind of requirement that `getReached` doesn't know gives undefined and fails, even if it
    // asks for 0.
    return reached !== undefined && reached >= requirement.amount
  })
}

function getReached(player: CharacterState, { type, variable }: PerkRequirement) {
  // What the character lacks counts as 0, so a requirement of 0 is still met.
  if (type === 'attribute') return findEntry(player.attributes, variable) ?? 0
  if (type === 'skill') return findEntry(player.skills, variable)?.level ?? 0
  return type === 'characterLevel' ? player.characterLevel : undefined
}

/** True while the perk cools down. */
export function isPerkDisabled({ perk, gameState }: { perk: Perk; gameState?: GameState }) {
  const { lastUsedTick, cooldown } = perk
  // A last use at tick 0 counts as no use. With a cooldown of 5 and a use at tick 10, the perk
  // rests at tick 14 (4 < 5) and is ready at 15.
  return !!gameState && !!lastUsedTick && !!cooldown && gameState.engineState.ticks - lastUsedTick < cooldown
}
