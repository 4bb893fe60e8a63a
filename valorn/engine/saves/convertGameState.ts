import { mapEntries } from '../records/entries'
import type { GameState } from '../records/gameState'
import { convertPlace, getBanditType, type OldRecord } from '../world/fromV23'

// Each step names what differs between two versions; everything else goes over as it is. A part that a step
// reads and that is missing fails the conversion.

interface GameStateV23 extends OldRecord {
  gameConfig: OldRecord & { valornVersion: number }
  engineState: OldRecord
  uiState: OldRecord
  gameSettings: OldRecord
  partyState: OldRecord & { currentPlayer?: string }
  players: Record<string, OldRecord & { characterName: string; skillXPGains: OldRecord[] }>
  npcs?: Record<string, OldRecord & { status?: string }>
  locations: Record<string, OldRecord>
  pastUpdates: OldRecord & { majorEvents: OldRecord[] }
  legacyState?: {
    legacySummary?: string
    consequences?: string[]
    legacyNumber?: number
    storyStarts?: OldRecord[]
  }
}

interface GameStateV22 extends GameStateV23 {
  systemResults: OldRecord & {
    intent?: OldRecord
    planning?: OldRecord & { damageResults?: OldRecord[] }
  }
}

/** Brings a saved state of version 22 or 23 to the current one; a current one comes back as it is. */
export function convertToCurrentGameState(state: unknown): GameState {
  const version = (state as Partial<GameState> | null)?.gameConfig?.valornVersion as number | undefined
  try {
    if (version === 22) return convertV23ToV24(convertV22ToV23(state as GameStateV22))
    if (version === 23) return convertV23ToV24(state as GameStateV23)
    if (version === 24) return state as GameState
    throw new Error('There is no conversion from this version')
  } catch (error) {
    throw new Error(`Game State Conversion Failed at version ${version}`, { cause: error })
  }
}

export function convertV22ToV23(state: GameStateV22): GameStateV23 {
  const { legacyState, ...kept } = state
  const { modalRoute, ...uiState } = state.uiState
  const { retirementResults, ...partyState } = state.partyState
  const { intent, planning } = state.systemResults
  const damageResults = planning?.damageResults?.map(({ mitigated, buffed, ...damage }) => damage)
  return {
    ...kept,
    gameConfig: { ...state.gameConfig, valornVersion: 23 },
    uiState,
    partyState,
    pastUpdates: { ...state.pastUpdates, learnedAbilities: [], scenes: [], travelIntents: [] },
    systemResults: {
      ...state.systemResults,
      intent: { ...intent, intentResults: { modelResult: { intents: [] } } },
      planning: { ...planning, damageResults },
    },
    gameSettings: { ...state.gameSettings, selectedAIDM: 'Custom' },
  }
}

export function convertV23ToV24(state: GameStateV23): GameState {
  const { confirmationMessage, ...uiState } = state.uiState
  const {
    legacySummary = '',
    consequences = [],
    legacyNumber = 0,
    storyStarts = [],
  } = state.legacyState ?? {}
  const converted = {
    ...state,
    players: mapEntries(state.players, ({ pendingSkillToLearn, ...player }) => ({
      ...player,
      skillXPGains: player.skillXPGains.map((gain) => ({ ...gain, characterName: player.characterName })),
    })),
    gameConfig: {
      ...state.gameConfig,
      valornVersion: 24,
      startingPlayer: state.partyState.currentPlayer ?? Object.keys(state.players)[0] ?? '',
    },
    gameSettings: {
      ...state.gameSettings,
      textToSpeech: false,
      textToSpeechVolume: 0.5,
      narrationVolume: 0.5,
      masterVolume: 0.5,
      lastNarrated: '',
    },
    systemResults: { planning: {}, intent: {}, tasks: {}, story: {} },
    engineState: { ...state.engineState, abort: false },
    partyState: {
      ...state.partyState,
      pendingCommands: {},
      currentRegion: '',
      currentRealm: '',
      restrainedPlayers: [],
    },
    uiState,
    npcs: mapEntries(state.npcs ?? {}, (npc) => ({ ...npc, type: '', status: npc.status ?? '' })),
    npcTypes: getBanditType(),
    pastUpdates: {
      ...state.pastUpdates,
      actions: [],
      actionResults: [],
      itemUpdates: [],
      learnedAbilities: [],
      majorEvents: state.pastUpdates.majorEvents.map((event) => ({ ...event, tick: 0 })),
    },
    legacyState: {
      legacySummary,
      consequences,
      legacyNumber,
      storyStarts: storyStarts.map((storyStart) => ({ ...storyStart, locations: [] })),
    },
    locations: mapEntries(state.locations, convertPlace),
    regions: {},
    realms: {},
  }
  return converted as unknown as GameState
}
