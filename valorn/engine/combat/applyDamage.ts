/*
 * Carries out damage entries on players and NPCs one after the other, so a later entry meets the
 * health and status that an earlier one left. A negative amount heals, any other hurts. Each way
 * changes the target and returns a sentence, or '' when there is nothing to tell, and the
 * sentences are joined into one line of the game message.
 */
import { findNPC, findPlayer } from '../characters/findCharacter'
import { getHealth } from '../characters/health'
import { addStatus } from '../characters/isDown'
import { handleNPCDeath } from '../npcs/handleNPCDeath'
import type { CharacterState } from '../records/character'
import { getEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { NPC } from '../records/npc'
import type { DamageEntry } from '../records/turnResults'
import { roundDown, roundHalfUp } from '../rounding'
import type { WorldState } from '../world/worldState'
import { calculatePlayerArmor, getEndState } from './damageRules'

/** Players take more or less damage as the game's difficulty wants it. */
const difficultyFactors: Record<string, number> = {
  'very easy': 0.5,
  easy: 0.75,
  hard: 1.25,
  'very hard': 1.5,
}

/** Changes the characters' health, tells the players, and completes the entries with how each hit ended. */
export function applyDamageToCharacters(
  gameState: GameState,
  worldState: WorldState,
  entries: DamageEntry[],
) {
  const notices = entries.map((entry) =>
    entry.amount < 0 ? heal(gameState, entry) : hurt(gameState, worldState, entry),
  )
  // Empty notices go, so that a turn without news doesn't even add a line break.
  const told = notices.filter(Boolean)
  if (told.length > 0) gameState.uiState.gameMessage += `\n${told.join(', ')}`
}

function heal(gameState: GameState, { source, target, amount }: DamageEntry) {
  // A name that fits both a player and an NPC counts as the player.
  const player = findPlayer(gameState, target)?.player
  const npc = findNPC(gameState, target)?.npc
  if (player) healPlayer(player, -amount)
  else if (npc) healNPC(npc, -amount)
  else return ''
  return `${source} heals ${target} for ${-amount} health`
}

function healPlayer(player: CharacterState, amount: number) {
  const health = getHealth(player)
  if (!health) return
  health.value = Math.min(health.value + amount, health.max)
  // Healing that doesn't get above 0 wakes nobody: -20 + 17 is -3, still unconscious.
  if (health.value > 0)
    player.statusEffects = player.statusEffects.filter((status) => status !== 'unconscious')
  else addStatus(player, 'unconscious')
}

function healNPC(npc: NPC, amount: number) {
  npc.hpCurrent = Math.min(npc.hpCurrent + amount, npc.hpMax)
  if (npc.hpCurrent > 0) npc.status = ''
}

function hurt(gameState: GameState, worldState: WorldState, entry: DamageEntry) {
  const { source, target } = entry
  const player = findPlayer(gameState, target)?.player
  const npc = findNPC(gameState, target)?.npc
  let amount = entry.amount
  if (player) {
    const factor = getEntry(difficultyFactors, gameState.gameSettings.difficulty) ?? 1
    // Difficulty comes first, then armour: 17 on 'very hard' is 25.5, rounded to 26 before armour
    // takes its share. NPCs skip the difficulty.
    amount = absorb(roundHalfUp(amount * factor), calculatePlayerArmor(gameState, player))
    hurtPlayer(player, amount, entry)
  } else if (npc) {
    amount = absorb(amount, npc.armor)
    hurtNPC(gameState, worldState, npc, amount, entry)
  }
  const isAboutPlayers = !!player || !!findPlayer(gameState, source)
  // Blows between NPCs aren't told, nor hits that come to 0.
  return isAboutPlayers && amount !== 0 ? `${source} inflicts ${amount} damage to ${target}` : ''
}

/** Each point of armour takes a tenth off, up to nine tenths; one point of damage always comes through. */
function absorb(amount: number, armor: number) {
  // Leaves a hit of 0 alone, which the minimum of 1 below would raise. The negated test also
  // catches armour that is undefined or NaN.
  if (amount <= 0 || !(armor > 0)) return amount
  return Math.max(1, roundDown(amount * (1 - Math.min(0.9, armor * 0.1))))
}

function hurtPlayer(player: CharacterState, amount: number, entry: DamageEntry) {
  const health = getHealth(player)
  if (!health) return
  // Not held at 0, because the end state is judged from the value below it.
  health.value -= amount
  entry.amount = amount
  const endState = getEndState(health.value, health.max)
  if (endState) entry.endState = endState
  if (endState === 'dead') addStatus(player, 'dead')
  if (endState === 'near death') addStatus(player, 'unconscious')
}

/** The entry keeps the amount from before the armour. A corpse stays one, and nobody earns it again. */
function hurtNPC(gameState: GameState, worldState: WorldState, npc: NPC, amount: number, entry: DamageEntry) {
  // Kept unclamped, since both the end state and the choice between near death and death need to
  // know how far below 0 the hit went.
  const health = npc.hpCurrent - amount
  const endState = npc.status === 'dead' ? 'dead' : getEndState(health, npc.hpMax)
  if (endState) entry.endState = endState
  if (npc.status === 'dead') return

  npc.hpCurrent = Math.max(0, health)
  if (npc.hpCurrent > 0) return
  // Death starts at a fifth of the maximum below 0. Of 40, 16 - 18 = -2 is -5 percent and leaves
  // the NPC near death; 9 - 18 = -9 is -22.5 percent and kills.
  if ((health / npc.hpMax) * 100 > -20) npc.status = 'near death'
  else handleNPCDeath(gameState, worldState, npc)
}
