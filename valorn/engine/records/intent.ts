import * as z from 'zod'
import { flag, number, record, text, texts, typed } from './codec'

/** The members each type of intent adds to the common ones. */
const intentTypes = {
  skillCheck: { skill: text, context: text, targets: texts },
  attack: { skill: text, context: text, targets: texts, damageType: text },
  subdue: { skill: text, context: text, targets: texts },
  equipItem: { item: text, slot: text },
  inspectItem: { item: text },
  evade: { skill: text },
  leaveLocation: {},
  defend: { skill: text, targets: texts, vulnerability: texts },
  buff: { skill: text, targets: texts },
  heal: { skill: text, targets: texts },
  lootBody: { enemy: text },
  inquireNPC: { npc: text },
  readDocument: { document: text },
  preventAttack: { skill: text, targets: texts },
  teleport: { location: text.optional() },
  travel: { location: text.optional(), direction: number.optional(), distance: number.optional() },
  move: { area: text.optional() },
  other: { action: text },
  idle: {},
}

export type IntentType = keyof typeof intentTypes

export const intentTypeNames = Object.keys(intentTypes) as IntentType[]

/**
 * One character's action. The format asks for more than the AI gives: its intents have no `duration`, no
 * `context`, and `target` in place of `enemy`. So here everything but who and what is optional.
 */
export interface Intent {
  characterName: string
  type: IntentType
  action?: string
  /** How many ticks the action lasts. */
  duration?: number
  /** Strength in percent. */
  impact?: number
  skill?: string
  context?: string
  targets?: string[]
  damageType?: string
  vulnerability?: string[]
  item?: string
  slot?: string
  enemy?: string
  target?: string
  npc?: string
  document?: string
  location?: string
  /** Degrees from north, clockwise. */
  direction?: number
  /** Kilometres. */
  distance?: number
  area?: string
}

export interface DetectedIntent extends Intent {
  signaled?: boolean
  difficulty?: string
  /** Success level of the player's skill check. */
  outcome?: string
  outcomeScore?: number
}

export interface ActionResult extends DetectedIntent {
  canBeDisrupted: boolean
  disrupted: boolean
  successLevel: string
  successScore: number
}

function intentCodec<Type extends Intent>(added: z.ZodRawShape = {}) {
  const variants = Object.entries(intentTypes).map(([type, members]) =>
    record({
      characterName: text,
      duration: number,
      action: text.optional(),
      impact: number.optional(),
      type: z.literal(type),
      ...members,
      ...added,
    }),
  )
  return typed<Type>(z.discriminatedUnion('type', variants as [(typeof variants)[number]]))
}

export const Intent_Dynamic = intentCodec<Intent>()

export const DetectedIntent_Dynamic = intentCodec<DetectedIntent>({
  signaled: flag.optional(),
  difficulty: text.optional(),
  outcome: text.optional(),
  outcomeScore: number.optional(),
})

export const ActionResult_Dynamic = intentCodec<ActionResult>({
  canBeDisrupted: flag,
  disrupted: flag,
  successLevel: text,
  successScore: number,
})

export const ActionState_Dynamic = record({
  /** 1 acts first. */
  turnOrder: number.optional(),
  status: z.enum(['starting', 'ongoing', 'disrupted', 'finishing']).optional(),
  actions: z.array(Intent_Dynamic).optional(),
  description: text.optional(),
})

export type ActionState = z.infer<typeof ActionState_Dynamic>
