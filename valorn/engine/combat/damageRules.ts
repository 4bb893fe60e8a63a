import { findNPC, findPlayer } from '../characters/findCharacter'
import { findEntry, nameMatch } from '../characters/names'
import { getEquippedBonuses } from '../items/getEquippedBonuses'
import type { CharacterState } from '../records/character'
import { getEntry } from '../records/entries'
import type { GameState } from '../records/gameState'

const baseDamage: Record<string, number> = {
  'minimal success': 8,
  'basic success': 12,
  // Needed no check, and hits like any success.
  simple: 16,
  success: 16,
  'great success': 20,
  'critical success': 24,
}

export function getBaseDamage(successLevel: string) {
  return getEntry(baseDamage, successLevel) ?? 0
}

/** The best weapon at hand counts. */
export function calculateItemDamageMultiplier(gameState: GameState, player: CharacterState) {
  return 1 + Math.max(0, ...getEquippedBonuses(gameState, player, 'stat', 'damage')) / 10
}

/** A player's strength spreads over the targets: each of two gets 0.445 of it, each of three 0.336. */
export function getShareOfEach(targetCount: number) {
  return 1 / (1 + 0.9 * Math.log(targetCount ** 2))
}

/** What a target of a higher level shrugs off: 0.05 for the first level, less for each further one. */
export function calculateDamageReduction(levelsAbove: number) {
  let reduction = 0
  for (let level = 0; level < Math.min(levelsAbove, 10); level++) reduction += 0.05 * (1 - 0.1 * level)
  return reduction
}

/** How an NPC's kind bears the damage. Players have no kind. */
export function calculateDamageTypeModifier(
  gameState: GameState,
  target: string,
  damageType: string,
): { factor: number; reason?: string } {
  const npc = findPlayer(gameState, target) ? undefined : findNPC(gameState, target)?.npc
  const type = findEntry(gameState.npcTypes, npc?.type)
  const isAmong = (damageTypes?: string[]) => !!damageTypes?.some((entry) => nameMatch(entry, damageType))
  if (isAmong(type?.immunities)) return { factor: 0, reason: `immune to ${damageType} damage` }
  if (isAmong(type?.vulnerabilities)) return { factor: 1.5, reason: `vulnerable to ${damageType} damage` }
  if (isAmong(type?.resistances)) return { factor: 0.5, reason: `resistant to ${damageType} damage` }
  return { factor: 1 }
}

/** The armour a player wears. */
export function calculatePlayerArmor(gameState: GameState, player: CharacterState) {
  return getEquippedBonuses(gameState, player, 'stat', 'armor').reduce((sum, value) => sum + value, 0)
}

/** What a hit leaves a target in; nothing when it hardly shows. */
export function getEndState(health: number, maxHealth: number) {
  const percent = (health / maxHealth) * 100
  if (percent <= 0) return percent > -30 ? 'near death' : 'dead'
  const wounds: [below: number, state: string][] = [
    [20, 'critically wounded'],
    [35, 'badly wounded'],
    [60, 'wounded'],
    [85, 'lightly wounded'],
    [95, 'scratched'],
  ]
  return wounds.find(([below]) => percent < below)?.[1]
}
