import * as z from 'zod'
import { flag, mapOf, number, record, text, texts, vector } from './codec'

export const Memory_Dynamic = record({
  type: text,
  gameTick: number,
  text: text,
  embeddingId: text,
  lastUsedTick: number,
})

/** Covers `messages` from `startMessageInd` up to, not including, `endMessageInd`. */
export const Summary_Dynamic = record({
  endMessageInd: number,
  gameTick: number,
  startMessageInd: number,
  summary: text,
  /** 1 for a summary of messages, one more for each time summaries were folded into it. */
  tier: number,
})

/** Vectors by embedding id. A vector is never changed in place: copies of the state share it. */
export const Embeddings_Dynamic = mapOf(vector)

export const Condition_Dynamic = record({
  embeddingId: text,
  text: text,
  type: z.literal('storyCondition'),
})

export const Effect_Dynamic = record({ newPlan: text, type: z.literal('storytellerPlan') })

export const Trigger_Dynamic = record({
  condition: Condition_Dynamic,
  effects: z.array(Effect_Dynamic),
  name: text,
  recurring: flag,
})

export const StoryStart_Dynamic = record({
  name: text,
  description: text,
  storyStart: text,
  /** Keys of the places the character may start at. */
  locations: texts,
  firstQuest: text.optional(),
})

export const LegacyState_Dynamic = record({
  legacySummary: text,
  consequences: texts,
  storyStarts: z.array(StoryStart_Dynamic),
  /** How many characters have retired before in this line of games. */
  legacyNumber: number,
})

export type Memory = z.infer<typeof Memory_Dynamic>
export type Summary = z.infer<typeof Summary_Dynamic>
export type Embeddings = z.infer<typeof Embeddings_Dynamic>
export type Trigger = z.infer<typeof Trigger_Dynamic>
export type StoryStart = z.infer<typeof StoryStart_Dynamic>
export type LegacyState = z.infer<typeof LegacyState_Dynamic>
