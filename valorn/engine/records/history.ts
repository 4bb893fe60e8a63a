import * as z from 'zod'
import { number, record, text, texts } from './codec'
import { ActionResult_Dynamic, Intent_Dynamic } from './intent'
import { ItemBonus_Dynamic } from './item'

export const ItemUpdate_Dynamic = record({
  /** Count added, or removed when negative. */
  change: number,
  characterName: text,
  gameTick: number,
  itemName: text,
  bonuses: z.array(ItemBonus_Dynamic),
  type: text.optional(),
  description: text.optional(),
  armor: number.optional(),
  damage: number.optional(),
  slot: text.optional(),
  category: text.optional(),
})

export const PastSkillCheck_Dynamic = record({
  gameTick: number,
  relevantSkill: text,
  successLevel: text,
  difficulty: text,
  action: text,
})

export const MajorEvent_Dynamic = record({ type: text, description: text, tick: number })

export const LearnedAbility_Dynamic = record({ characterName: text, abilityName: text, description: text })

/** What later turns look back on. Apart from a few lists it is bounded by the steps that write it. */
export const PastUpdates_Dynamic = record({
  itemUpdates: z.array(ItemUpdate_Dynamic),
  skillChecks: z.array(PastSkillCheck_Dynamic),
  actions: z.array(Intent_Dynamic),
  actionResults: z.array(ActionResult_Dynamic),
  threatLevels: texts,
  majorEvents: z.array(MajorEvent_Dynamic),
  learnedAbilities: z.array(LearnedAbility_Dynamic),
  scenes: texts,
  travelIntents: texts,
})

export type ItemUpdate = z.infer<typeof ItemUpdate_Dynamic>
export type MajorEvent = z.infer<typeof MajorEvent_Dynamic>
export type LearnedAbility = z.infer<typeof LearnedAbility_Dynamic>
export type PastUpdates = z.infer<typeof PastUpdates_Dynamic>
