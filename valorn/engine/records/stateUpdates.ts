import * as z from 'zod'
import { record, text } from './codec'
import type { NPCType } from './npc'
import type { ItemUpdate, LearnedAbility, MajorEvent } from './history'
import type { Location } from './place'
import type { Perk } from './perk'
import type { SkillXPGain } from './character'
import type { Embeddings, Memory, Summary } from './story'

// What the generators of the state phase hand to the steps that apply it. None of it is stored.

export interface ItemUpdateResults {
  modelResult: { itemUpdates: ItemUpdate[] }
}

export interface ResourceChange {
  change: number
  character: string
  resource: string
  source: string
  type: string
}

export const StatusChange_Dynamic = record({
  character: text,
  status: text,
  action: z.enum(['add', 'remove']),
  source: text,
})

export type StatusChange = z.infer<typeof StatusChange_Dynamic>

export interface ResourceUpdateResults {
  modelResult: { resourceChanges: ResourceChange[]; statusChanges: StatusChange[] }
}

export interface NPCUpdate {
  characterName: string
  /** "died", "remove", "return", "relationshipChange", "rename", "damage", "healing"; others change nothing. */
  changeType: string
  /** The AI writes amounts both as numbers and as texts. */
  changeValue?: string | number
  source?: string
  gameTick?: number
  duplicateDamage?: boolean
}

export interface PartyChange {
  characterName: string
  /** "add" or "remove". */
  changeType: string
}

export interface NPCUpdateResults {
  modelResult: { npcUpdates: NPCUpdate[]; partyChanges: PartyChange[]; followNPCs: string[] }
}

export interface NewNPC {
  characterName: string
  type: string
  level: number
}

export interface NewNPCResults {
  modelResult: { newNPCs?: NewNPC[]; newNPCTypes?: Omit<NPCType, 'imageURL'>[] }
}

/** A member that is absent, because the AI left it out or wrote nonsense, changes nothing. */
export interface MiscUpdates {
  skillXPGains?: SkillXPGain[]
  currentMode?: string
  musicMood?: string
  daysPassed?: number
  timeOfDay?: string
  locationSafetyLevel?: string
  majorEvent?: MajorEvent
  learnedAbilities?: LearnedAbility[]
  currentScene?: string
  repetitionReason?: string
  repetitionLevel?: number
  longRest?: boolean
  threatLevel?: string
  restrainedPlayers?: string[]
}

export interface MiscUpdateResults {
  modelResult: MiscUpdates
}

export interface LocationUpdateResults {
  newLocation?: Location
  embedding?: number[]
  currentLocation: string
  currentLocationArea: string
  followNPCs: string[]
}

/** Without `summary` when the AI gave none: the next turn's summary then covers this stretch too. */
export interface RecentSummaryResults {
  modelResult: string
  summary?: Summary
  newMemory?: Memory
  newEmbeddings: Embeddings
}

export interface PastSummaryResults {
  modelResult: string
  summary: Summary
  memories: Memory[]
  newEmbeddings: Embeddings
}

export interface CustomPerkResults {
  modelResult: Perk
  newPerk: Perk
  learnedAbility: LearnedAbility
}

/** What became of players at no health. */
export interface DownedResult {
  reason: string
  statusChanges: { statusChange: string; characterName: string }[]
  storyAddition: string
}
