import * as z from 'zod'
import { CharacterState_Dynamic } from './character'
import { flag, mapOf, number, numbers, record, text, texts, typed } from './codec'
import { Command_Dynamic } from './command'
import { PastUpdates_Dynamic } from './history'
import { Item_Dynamic } from './item'
import { NPC_Dynamic, NPCType_Dynamic } from './npc'
import { Location_Dynamic, Realm_Dynamic, Region_Dynamic } from './place'
import { Embeddings_Dynamic, LegacyState_Dynamic, Memory_Dynamic, Summary_Dynamic } from './story'
import { SystemResults_Dynamic } from './turnResults'

export const GameConfig_Dynamic = record({
  valornVersion: z.literal(24),
  saveSlot: number,
  /** The number of each device's last save on the way here. By it two saves tell which one goes on from the other. */
  saves: mapOf(number).optional(),
  startingPlayer: text,
  worldId: text,
  worldShortId: text,
  /** The party code this game was created with; a party of another code is a companion's game. */
  inviteShortId: text,
})

export const LifecyclePhase_Dynamic = z.enum([
  'CreateCharacter',
  'Intent',
  'Planning',
  'Story',
  'State',
  'End',
])

export const EngineState_Dynamic = record({
  /** Turns told so far. Every other tick is a value of it. */
  ticks: number,
  /** New every turn; read through `getRandom`. */
  seed: text,
  phase: LifecyclePhase_Dynamic,
  /** How often each trigger of the world has fired. */
  triggerCount: mapOf(number),
  /** True, or a text that isn't empty, ends the turn after the phase that is running. */
  abort: z.union([flag, text]),
})

const UIStateCodec = record({
  /** Notices of the last command. One that opens a paragraph starts with two line breaks, a note with one. */
  gameMessage: text,
  remainingTips: texts,
  gameError: text.optional(),
  modalRoute: text.optional(),
  confirmationMessage: text.optional(),
})

export const PlanState_Dynamic = record({
  lastPlanTick: number,
  previousPlan: text,
  planType: text,
  storytellerPlan: text,
})

export const RetirementResults_Dynamic = record({ consequences: texts, summary: text })

const PartyStateCodec = record({
  /** The deck that skill checks draw their luck from. */
  actionRandomnessCards: numbers,
  /** "wilderness" outside every place. */
  currentLocation: text,
  currentRegion: text,
  currentRealm: text,
  timeOfDay: text,
  day: number,
  currentLocationArea: text,
  /** Keys of the players and of the NPCs that joined them. */
  partyMembers: texts,
  partyShortId: text,
  currentMode: text,
  restrainedPlayers: texts,
  musicMood: text,
  /** Kilometres east and north of the region's centre. */
  currentCoordinates: numbers,
  retirementResults: RetirementResults_Dynamic.optional(),
  /** Each player's command for the next turn, under the player's key. */
  pendingCommands: mapOf(Command_Dynamic),
})

export const MemoryBank_Dynamic = record({ memories: z.array(Memory_Dynamic) })

export const GameSettings_Dynamic = record({
  difficulty: text,
  devLogging: flag,
  devModels: flag,
  music: flag,
  volume: number,
  storyModel: text,
  selectedAIDM: text,
  textToSpeech: flag,
  textToSpeechVolume: number,
  narrationVolume: number,
  masterVolume: number,
  lastNarrated: text,
})

// Members that the format doesn't declare, but the engine or the play client writes.
export type UIState = z.infer<typeof UIStateCodec> & { lastNarrated?: string }
export type PartyState = z.infer<typeof PartyStateCodec> & { currentPlayer?: string; canTravel?: boolean }

export const UIState_Dynamic = typed<UIState>(UIStateCodec)
export const PartyState_Dynamic = typed<PartyState>(PartyStateCodec)

export const GameStateV24_Dynamic = record({
  gameConfig: GameConfig_Dynamic,
  engineState: EngineState_Dynamic,
  uiState: UIState_Dynamic,
  items: mapOf(Item_Dynamic),
  realms: mapOf(Realm_Dynamic),
  regions: mapOf(Region_Dynamic),
  locations: mapOf(Location_Dynamic),
  npcs: mapOf(NPC_Dynamic),
  /** Keyed by the name as the player typed it. */
  players: mapOf(CharacterState_Dynamic),
  npcTypes: mapOf(NPCType_Dynamic),
  planState: PlanState_Dynamic,
  partyState: PartyState_Dynamic,
  memoryBank: MemoryBank_Dynamic,
  /** The opening scene, then each turn's input and story. */
  messages: texts,
  summaries: z.array(Summary_Dynamic),
  embeddings: Embeddings_Dynamic,
  legacyState: LegacyState_Dynamic.optional(),
  gameSettings: GameSettings_Dynamic,
  pastUpdates: PastUpdates_Dynamic,
  systemResults: SystemResults_Dynamic,
  actionOptions: texts.optional(),
  command: Command_Dynamic.optional(),
})

export const GameState_Dynamic = GameStateV24_Dynamic

export type GameConfig = z.infer<typeof GameConfig_Dynamic>
export type LifecyclePhase = z.infer<typeof LifecyclePhase_Dynamic>
export type GameSettings = z.infer<typeof GameSettings_Dynamic>
export type GameStateV24 = z.infer<typeof GameStateV24_Dynamic>
export type GameState = GameStateV24
