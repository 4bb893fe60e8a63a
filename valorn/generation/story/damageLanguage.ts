/*
 * Puts each damage entry of a turn into one English sentence for the storyteller. describeEntry
 * joins the parts: who did what, how severe it was, what weakened or strengthened it, and how the
 * target is left. Negative amounts are healing throughout. The game state is only consulted, for
 * the target's health and for whether the target belongs to the party.
 */
import { findNPC, findPlayer, isPartyMember } from '../../engine/characters/findCharacter'
import { getHealth } from '../../engine/characters/health'
import type { GameState } from '../../engine/records/gameState'
import type { DamageEntry } from '../../engine/records/turnResults'
import { roundHalfUp } from '../../engine/rounding'

/** One line for the storyteller about each hit and each healing of the turn. */
export function getDamageLanguage(damageResults: DamageEntry[], gameState: GameState) {
  return damageResults.map((entry) => describeEntry(entry, gameState))
}

function describeEntry(entry: DamageEntry, gameState: GameState) {
  const { source, target, amount, method, mitigated, buffed } = entry
  // Handled first, since zero is neither damage nor healing. The texts in mitigated and buffed are
  // written to follow "they" or "they were".
  if (amount === 0) {
    return `${source} attempted to attack ${target}, but ${mitigated ? `they ${mitigated}` : 'failed to do any damage'}.`
  }
  const act = method ? `${source} ${method}` : source
  // The sign comes from the amount itself, because a tiny healing can round to 0 percent.
  const severity = `${getSeverity(getPercentage(entry, gameState))} ${amount < 0 ? 'healing' : 'damage'}`
  const effect = mitigated?.includes('immune')
    ? `${act}, but ${target} was completely unaffected as they were ${mitigated}`
    : `${act}, doing ${severity} to ${target}${describeMitigation(mitigated)}`
  return `${effect}${buffed ? ` (they ${buffed})` : ''}${describeEnding(entry, gameState)}`
}

/** The amount in whole percent of the target's health. For a target nobody knows it is the amount itself. */
function getPercentage({ target, amount }: DamageEntry, gameState: GameState) {
  const player = findPlayer(gameState, target)?.player
  const npc = findNPC(gameState, target)?.npc
  if (!player && !npc) return amount
  // A maximum of 0 is passed over like a missing one, down to 100, so the division never meets a
  // zero.
  const max = (player && getHealth(player)?.max) || npc?.hpMax || 100
  return roundHalfUp((amount / max) * 100)
}

function getSeverity(percentage: number) {
  // The limits belong to the milder word: 25 percent is moderate, 26 significant. Healing is
  // measured by its size alone.
  const size = Math.abs(percentage)
  return size <= 10 ? 'minor' : size <= 25 ? 'moderate' : size <= 50 ? 'significant' : 'major'
}

function describeMitigation(mitigated: string | undefined) {
  if (!mitigated) return ''
  if (mitigated.includes('resistant')) return ` (the damage was reduced because they were ${mitigated})`
  if (mitigated.includes('vulnerable')) return ` (the damage was increased because they were ${mitigated})`
  return ` (${mitigated})`
}

function describeEnding({ target, amount, endState }: DamageEntry, gameState: GameState) {
  // Without an end state, damage has to say that the target lives, or the storyteller might
  // narrate a death. Healing needs no such note.
  if (!endState) return amount < 0 ? '' : ' (but not killing them)'
  const isCompanionsDeath = endState.toLowerCase().includes('dead') && isPartyMember(gameState, target)
  return `, leaving them ${endState}.${isCompanionsDeath ? ` ${companionsDeath}` : ''}`
}

const companionsDeath =
  'IMPORTANT: This is the death of a party member. Narrate it as an emotional, dramatic scene, with the gravity and pathos it deserves, and give the character a meaningful final moment.'
