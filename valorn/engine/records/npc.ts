import * as z from 'zod'
import { flag, number, record, text, texts } from './codec'
import { ActionState_Dynamic } from './intent'

export const NPCType_Dynamic = record({
  name: text,
  vulnerabilities: texts,
  resistances: texts,
  immunities: texts,
  imageURL: text,
  description: text,
})

/** The empty text and absence both mean alive and well. */
export const NPC_Status_Dynamic = z.enum(['near death', 'dead', ''])

export const NPC_Dynamic = record({
  type: text,
  hpCurrent: number,
  hpMax: number,
  isLootable: flag,
  level: number,
  name: text,
  /** "basic" until its personality, secrets and abilities have been written. */
  detailType: z.enum(['basic', 'detailed']),
  isNearby: flag,
  lastSeenTick: number,
  lastLocation: text,
  lastArea: text,
  armor: number,
  damage: number,
  /** From -100 to 100. */
  relationship: number.optional(),
  status: NPC_Status_Dynamic.optional(),
  embeddingId: text.optional(),
  basicInfo: text.optional(),
  known: flag.optional(),
  personality: texts.optional(),
  hiddenInfo: text.optional(),
  willRevealHiddenInfo: text.optional(),
  abilities: texts.optional(),
  items: texts.optional(),
  actionState: ActionState_Dynamic.optional(),
})

export type NPCType = z.infer<typeof NPCType_Dynamic>
export type NPC_Status = z.infer<typeof NPC_Status_Dynamic>
export type NPC = z.infer<typeof NPC_Dynamic>
