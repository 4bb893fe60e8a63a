import { findCharacter, findNPC, findPlayer, getShownName } from '../characters/findCharacter'
import { isDown } from '../characters/isDown'
import { getLevel } from '../characters/progression'
import { random } from '../host'
import type { GameState } from '../records/gameState'
import type { ActionResult } from '../records/intent'
import type { DamageEntry } from '../records/turnResults'
import { roundHalfUp } from '../rounding'
import { getActionResults, isSuccessful } from '../turn/turnRecords'
import type { WorldState } from '../world/worldState'
import { applyDamageToCharacters } from './applyDamage'
import {
  calculateDamageReduction,
  calculateDamageTypeModifier,
  calculateItemDamageMultiplier,
  getBaseDamage,
  getShareOfEach,
} from './damageRules'
import { applyAllEffects, collectAllEffects } from './supportEffects'

/** Deals the damage and healing of the turn's actions, and leaves the list in `damageResults`. */
export function calculateCharacterDamage(gameState: GameState, worldState: WorldState): GameState {
  const actions = getActionResults(gameState).filter(({ characterName }) =>
    canFight(gameState, characterName),
  )
  const hits = actions.flatMap((action) => calculateAttackDamage(gameState, action))
  const damage = applyAllEffects(filterDamageEntries(gameState, hits), collectAllEffects(gameState, actions))

  // Stored before it is dealt: when somebody dies, this list tells who did it.
  gameState.systemResults.planning.damageResults = damage
  applyDamageToCharacters(gameState, worldState, damage)
  if (gameState.gameSettings.devLogging) console.log('Damage results', damage)
  return gameState
}

/** Whoever lies on the ground neither strikes nor helps, whatever was typed or made up. */
function canFight(gameState: GameState, name: string) {
  const player = findPlayer(gameState, name)?.player
  return player ? !isDown(player) : !isCorpse(gameState, name)
}

/** Blows against a corpse don't count, or the story would tell of its death once more. */
const filterDamageEntries = (gameState: GameState, entries: DamageEntry[]) =>
  entries.filter(({ amount, target }) => amount < 0 || (amount > 0 && !isCorpse(gameState, target)))

function isCorpse(gameState: GameState, name: string) {
  return !findPlayer(gameState, name) && findNPC(gameState, name)?.npc.status === 'dead'
}

/** One entry for each target of an attack; the amount of a heal is negative. */
function calculateAttackDamage(gameState: GameState, action: ActionResult): DamageEntry[] {
  const attacker = findCharacter(gameState, action.characterName)
  if (!attacker || !action.targets?.length || !isSuccessful(action)) return []
  // Light that heals is no light that burns.
  if (action.type === 'heal') action.damageType = 'healing'
  const { characterName, successLevel, skill = '', targets, damageType } = action
  if (!damageType) return []

  const level = getLevel(attacker) ?? 1
  const strength = getStrength(gameState, action, level, targets.length)
  return targets.map((target) => {
    const targetLevel = getLevel(findCharacter(gameState, target)) ?? 1
    const { factor, reason } = calculateDamageTypeModifier(gameState, target, damageType)
    const luck = 0.85 + random() * 0.3
    const amount = roundHalfUp(strength * luck * (1 - calculateDamageReduction(targetLevel - level)) * factor)
    return {
      successLevel,
      source: getShownName(gameState, characterName),
      target: getShownName(gameState, target),
      amount: damageType === 'healing' ? -Math.abs(amount) : amount,
      method: skill,
      ...(reason && { mitigated: reason }),
    }
  })
}

/** What reaches each target before luck and the target itself count. */
function getStrength(
  gameState: GameState,
  { characterName, successLevel, impact = 0 }: ActionResult,
  level: number,
  targetCount: number,
) {
  const player = findPlayer(gameState, characterName)?.player
  const base = getBaseDamage(successLevel)
  const impactFactor = impact > 0 ? impact / 100 : 1
  if (!player) return (base + level) * impactFactor
  const weapon = calculateItemDamageMultiplier(gameState, player)
  return base * (1 + level * 0.1) * weapon * getShareOfEach(targetCount) * impactFactor
}
