import { getShownName } from '../characters/findCharacter'
import { getEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { ActionResult } from '../records/intent'
import type { DamageEntry } from '../records/turnResults'
import { roundDown } from '../rounding'

const supportTypes = ['buff', 'evade', 'defend', 'preventAttack', 'subdue'] as const
type SupportType = (typeof supportTypes)[number]

/** What a character's action does for or against another one, or for itself. */
interface Effect {
  character: string
  strength: number
  /** " using " and the skill, if there was one. */
  using: string
}

/** By kind, then by the name of the character affected. */
export type Effects = Record<SupportType, Map<string, Effect[]>>

/** What a buff adds to a hit, and what an evading or defending character takes off one. */
const strengths: Record<string, { boost: number; guard: number }> = {
  'critical success': { boost: 0.5, guard: 1 },
  'great success': { boost: 0.4, guard: 1 },
  simple: { boost: 0.3, guard: 1 },
  success: { boost: 0.3, guard: 1 },
  'basic success': { boost: 0.2, guard: 0.9 },
  'minimal success': { boost: 0.1, guard: 0.75 },
}

/** Of each kind only the first thing a character does counts. Who acted first is named first. */
export function collectAllEffects(gameState: GameState, actions: ActionResult[]): Effects {
  const effects = Object.fromEntries(supportTypes.map((type) => [type, new Map()])) as Effects
  const deeds = actions.map((action) => ({
    action,
    character: getShownName(gameState, action.characterName),
  }))
  for (const character of new Set(deeds.map((deed) => deed.character))) {
    for (const type of supportTypes) {
      const action = deeds.find((deed) => deed.character === character && deed.action.type === type)?.action
      const strength = action ? getStrength(type, action.successLevel) : 0
      if (!action || strength === 0) continue
      const effect = { character, strength, using: action.skill ? ` using ${action.skill}` : '' }
      for (const target of getAffected(gameState, type, character, action)) {
        effects[type].set(target, [...(effects[type].get(target) ?? []), effect])
      }
    }
  }
  return effects
}

function getStrength(type: SupportType, successLevel: string) {
  const strength = getEntry(strengths, successLevel)
  if (!strength) return 0
  if (type === 'buff') return strength.boost
  return type === 'evade' || type === 'defend' ? strength.guard : 1
}

/** Who evades helps itself, and so does who defends nobody in particular. */
function getAffected(
  gameState: GameState,
  type: SupportType,
  character: string,
  { targets = [] }: ActionResult,
) {
  if (type === 'evade' || (type === 'defend' && targets.length === 0)) return [character]
  return targets.map((target) => getShownName(gameState, target))
}

export function applyAllEffects(entries: DamageEntry[], effects: Effects) {
  return entries.map((entry) => applyEffects(entry, effects))
}

function applyEffects(entry: DamageEntry, effects: Effects): DamageEntry {
  const notes: string[] = []
  let { amount } = entry
  /** Nobody dodges a bandage. */
  const against = (type: SupportType, name: string) => (amount < 0 ? [] : (effects[type].get(name) ?? []))

  const [prevention] = against('preventAttack', entry.source)
  if (prevention) {
    amount = 0
    notes.push(`attack prevented by ${prevention.character}${prevention.using}`)
  }

  const [subdual] = against('subdue', entry.target)
  if (subdual) {
    amount = 0
    notes.push(`attack prevented by ${subdual.character} subdueing them${subdual.using}`)
  }

  const buffs = effects.buff.get(entry.source) ?? []
  amount = roundDown(buffs.reduce((boosted, { strength }) => boosted * (1 + strength), amount))

  const [evasion] = against('evade', entry.target)
  if (evasion) {
    amount = roundDown(amount * (1 - evasion.strength))
    notes.push(`${evasion.strength === 1 ? 'fully' : 'partially'} evaded${evasion.using}`)
  }

  const defences = amount > 0 ? against('defend', entry.target) : []
  amount = roundDown(defences.reduce((left, { strength }) => left * (1 - strength), amount))
  notes.push(...defences.map(({ character, using }) => `defended by ${character}${using}`))

  return {
    ...entry,
    amount,
    ...(notes.length > 0 && { mitigated: notes.join(' and ') }),
    ...(buffs.length > 0 && {
      buffed: buffs.map(({ character, using }) => `were empowered by ${character}${using}`).join(', '),
    }),
  }
}
