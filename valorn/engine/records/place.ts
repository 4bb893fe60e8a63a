import * as z from 'zod'
import { flag, mapOf, number, record, text, texts } from './codec'

export const Location_Dynamic = record({
  name: text,
  basicInfo: text,
  complexityType: z.enum(['simple', 'complex', 'wilderness']),
  /** "basic" until its areas and secrets have been written. */
  detailType: z.enum(['basic', 'detailed']),
  /** Kilometres east of its region's centre. */
  x: number,
  /** Kilometres north of its region's centre. */
  y: number,
  radius: number,
  region: text,
  known: flag.optional(),
  visited: flag.optional(),
  hiddenInfo: text.optional(),
  lastVisitedTick: number.optional(),
  difficultyTier: text.optional(),
  embeddingId: text.optional(),
  areas: mapOf(text).optional(),
  visitedAreas: texts.optional(),
})

export const Region_Dynamic = record({
  name: text,
  basicInfo: text,
  /** Cell on the realm's grid, counted eastwards. */
  x: number,
  /** Cell on the realm's grid, counted northwards. */
  y: number,
  realm: text,
  known: flag.optional(),
  embeddingId: text.optional(),
})

export const Realm_Dynamic = record({
  name: text,
  basicInfo: text,
  known: flag.optional(),
  embeddingId: text.optional(),
})

export type Location = z.infer<typeof Location_Dynamic>
export type Region = z.infer<typeof Region_Dynamic>
export type Realm = z.infer<typeof Realm_Dynamic>
