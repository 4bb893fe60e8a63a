import * as z from 'zod'
import { flag, number, record, text } from './codec'

export const PerkRequirement_Dynamic = record({ amount: number, type: text, variable: text })

export const PerkBenefit_Dynamic = record({ amount: number, type: text, variable: text })

export const Perk_Dynamic = record({
  cost: number,
  description: text,
  name: text,
  requirements: z.array(PerkRequirement_Dynamic),
  source: text,
  strength: number,
  /** "passive" or "active". */
  type: text,
  active: flag.optional(),
  benefits: z.array(PerkBenefit_Dynamic).optional(),
  /** Ticks before an active perk can be used again. */
  cooldown: number.optional(),
  lastUsedTick: number.optional(),
  series: text.optional(),
  sourceSpecific: text.optional(),
})

export type PerkRequirement = z.infer<typeof PerkRequirement_Dynamic>
export type PerkBenefit = z.infer<typeof PerkBenefit_Dynamic>
export type Perk = z.infer<typeof Perk_Dynamic>
