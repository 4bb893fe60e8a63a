import * as z from 'zod'
import type { AITaskParams } from '../ai/aiTask'
import { flag, mapOf, number, numbers, record, text, texts, typed, vector } from './codec'
import { ActionResult_Dynamic, DetectedIntent_Dynamic } from './intent'
import { Location_Dynamic, Region_Dynamic } from './place'
import { Memory_Dynamic, Trigger_Dynamic } from './story'

// What the phases of one turn leave for each other in `systemResults`.

export const IntentResults_Dynamic = record({
  modelResult: record({ intents: z.array(DetectedIntent_Dynamic) }),
})

const Modifier_Dynamic = record({ modifier: number, name: text })

/** One player's skill check: the AI's assessment and the roll. */
export const ActionInfoResults_Dynamic = record({
  action: text,
  actionRandomnessCards: numbers,
  allModifiers: z.array(Modifier_Dynamic),
  bonus: number,
  bonuses: mapOf(number),
  check: number,
  modelResult: record({
    contextModifiers: z.array(Modifier_Dynamic),
    difficulty: text,
    difficultyScore: number,
    necessaryItems: texts,
    questAction: flag,
    reason: text,
    relevantItemsInInventory: texts,
    relevantSkill: text,
  }),
  success: flag,
  successLevel: text,
  successMessage: text,
  successScore: number,
})

export const PlayerCommandInfo_Dynamic = record({
  actionEmbedding: vector,
  relevantLocations: z.array(Location_Dynamic),
})

export const TravelResults_Dynamic = record({
  player: text,
  description: text,
  /** "wilderness" when the journey ended outside every place. */
  endLocation: text,
  endRegion: text,
  endX: number,
  endY: number,
  direction: number,
  distance: number,
  stoppedEarly: flag,
})

export const LocationDetailsResult_Dynamic = record({ newLocation: Location_Dynamic })

export const RegionDetailsResults_Dynamic = record({
  newRegion: Region_Dynamic,
  embedding: vector,
  regionLocations: z.array(Location_Dynamic),
  /** In the order of `regionLocations`. */
  locationEmbeddings: z.array(vector),
})

/** What the AI wrote about an NPC. The engine adds the vector, and decides itself what the NPC will reveal. */
export interface NPCDetail {
  /** Key of the NPC. */
  npcNeedingDetail: string
  name: string
  basicInfo: string
  personality: string[]
  hiddenInfo: string
  willRevealHiddenInfo?: string
  abilities: string[]
  items: string[]
  embeddingId?: string
  embedding?: number[]
}

export const NPCDetailsResults_Dynamic = typed<NPCDetail[]>(
  z.array(
    record({
      npcNeedingDetail: text,
      name: text,
      basicInfo: text,
      personality: texts,
      hiddenInfo: text,
      willRevealHiddenInfo: text,
      abilities: texts,
      items: texts,
    }),
  ),
)

export const TriggerResults_Dynamic = record({
  modelResult: text,
  topPotentialTriggers: z.array(Trigger_Dynamic),
  triggeredTriggers: z.array(Trigger_Dynamic),
})

export const RelevantMemoryResults_Dynamic = record({ memories: z.array(Memory_Dynamic) })

export const DamageResults_Dynamic = z.array(
  record({
    successLevel: text,
    source: text,
    target: text,
    /** Negative for healing. */
    amount: number,
    endState: text.optional(),
    /** The skill used. */
    method: text,
    mitigated: text.optional(),
    buffed: text.optional(),
  }),
)

export const StoryGenerationResults_Dynamic = record({
  action: text,
  generation: text,
  modelResult: text,
  storyModelUsed: text,
})

export interface AITaskRecord {
  params: AITaskParams
  result: string
  /** Milliseconds since the epoch. */
  startTime: number
  endTime?: number
  error?: string
  tick?: number
  taskKey?: string
}

export const AITaskRecord_Dynamic = typed<AITaskRecord>(
  record({
    params: record({
      task: text,
      instructions: text,
      messages: z.array(record({ role: text, content: text })),
    }),
    result: text,
    startTime: number,
    endTime: number.optional(),
    error: text.optional(),
  }),
)

export const SystemResults_Dynamic = record({
  tasks: mapOf(AITaskRecord_Dynamic),
  intent: record({
    intentResults: IntentResults_Dynamic.optional(),
    actionEmbedding: vector.optional(),
    relevantLocations: z.array(Location_Dynamic).optional(),
    playerCommandInfos: mapOf(PlayerCommandInfo_Dynamic).optional(),
  }),
  planning: record({
    actionResults: record({
      modelResult: record({ actions: z.array(ActionResult_Dynamic) }),
    }).optional(),
    playerActionInfo: mapOf(ActionInfoResults_Dynamic).optional(),
    playerMemories: mapOf(z.array(Memory_Dynamic)).optional(),
    relevantMemoryResults: RelevantMemoryResults_Dynamic.optional(),
    triggerResults: TriggerResults_Dynamic.optional(),
    npcDetailsResults: NPCDetailsResults_Dynamic.optional(),
    travelResults: TravelResults_Dynamic.optional(),
    locationDetailsResults: LocationDetailsResult_Dynamic.optional(),
    regionDetailsResults: RegionDetailsResults_Dynamic.optional(),
    damageResults: DamageResults_Dynamic.optional(),
    encounterResults: text.optional(),
  }),
  story: record({
    playerStoryResults: mapOf(StoryGenerationResults_Dynamic).optional(),
  }),
})

export type IntentResults = z.infer<typeof IntentResults_Dynamic>
export type Modifier = z.infer<typeof Modifier_Dynamic>
export type ActionInfoResults = z.infer<typeof ActionInfoResults_Dynamic>
export type TravelResults = z.infer<typeof TravelResults_Dynamic>
export type LocationDetailsResult = z.infer<typeof LocationDetailsResult_Dynamic>
export type RegionDetailsResults = z.infer<typeof RegionDetailsResults_Dynamic>
export type NPCDetailsResults = NPCDetail[]
export type TriggerResults = z.infer<typeof TriggerResults_Dynamic>
export type RelevantMemoryResults = z.infer<typeof RelevantMemoryResults_Dynamic>
export type DamageResults = z.infer<typeof DamageResults_Dynamic>
export type DamageEntry = DamageResults[number]
export type StoryGenerationResults = z.infer<typeof StoryGenerationResults_Dynamic>
export type SystemResults = z.infer<typeof SystemResults_Dynamic>
