/*
 * Puts together the whole state of a game around one finished character. The base is either the
 * world that a retired character left or an untouched one made from the world's configuration;
 * player, party and chosen settings are then laid over it. The party has no place yet:
 * `placeParty` sets its coordinates, location, region and realm. The empty turn records are
 * exported because `resetWorld` needs the same ones.
 */
import { newShortId } from '../host'
import type { CharacterState } from '../records/character'
import type { GameState, PartyState } from '../records/gameState'
import type { LegacyState } from '../records/story'
import { cloneGameState } from '../saves/cloneGameState'
import type { NewGameOptions } from './getInitialGameState'

/** The state that a character begins in: a fresh one, or the one that an earlier character left. */
export function newGameState(options: NewGameOptions, character: CharacterState): GameState {
  const { characterChoices, crellickMaster, difficulty, legacyState, gameState } = options
  const { name } = characterChoices
  // Made before the base, because an untouched world takes the party's short id as its invite id.
  const partyState = newPartyState(name)
  // Both are needed to go on in an old world: a state, and a legacy number, which `resetWorld`
  // sets. The number is compared with undefined, so 0 would count as well.
  const isContinued = gameState && legacyState?.legacyNumber !== undefined
  const base = isContinued ? gameState : newUntouchedWorld(options, partyState.partyShortId)
  // The order of the spreads matters: what follows the base replaces it, so the old players and
  // the old party are gone in a continued world, too. Difficulty and master replace those of the
  // base when they were chosen, else the base keeps its own.
  return cloneGameState({
    ...base,
    gameConfig: { ...base.gameConfig, startingPlayer: name },
    players: { [name]: character },
    partyState,
    gameSettings: {
      ...base.gameSettings,
      ...(difficulty && { difficulty }),
      ...(crellickMaster && { selectedAIDM: crellickMaster }),
    },
  })
}

/**
 * Leaves out players and party, as the return type says; `newGameState` adds them. Items, realms,
 * places and NPCs are the configuration's own objects here, not copies.
 */
function newUntouchedWorld(
  { worldState, characterChoices, legacyState }: NewGameOptions,
  inviteShortId: string,
): Omit<GameState, 'players' | 'partyState'> {
  const { worldId, worldShortId, worldConfig } = worldState
  const { items, realms, regions, locations, npcs, npcTypes, otherSettings, storySettings } = worldConfig
  return {
    gameConfig: {
      valornVersion: 24,
      saveSlot: characterChoices.saveSlot,
      startingPlayer: characterChoices.name,
      worldId,
      worldShortId,
      inviteShortId,
    },
    engineState: { ticks: 0, seed: '', phase: 'CreateCharacter', triggerCount: {}, abort: false },
    uiState: { gameMessage: announceLegacy(legacyState), remainingTips: otherSettings.tips },
    items,
    realms,
    regions,
    locations,
    npcs,
    npcTypes,
    planState: {
      previousPlan: '',
      storytellerPlan: storySettings.startingStorytellerPlan,
      planType: 'none',
      lastPlanTick: 0,
    },
    memoryBank: { memories: [] },
    messages: [],
    summaries: [],
    embeddings: {},
    gameSettings: {
      difficulty: 'medium',
      storyModel: 'GPT-4',
      devLogging: false,
      devModels: true,
      music: true,
      volume: 0.3,
      selectedAIDM: 'Custom',
      textToSpeech: false,
      textToSpeechVolume: 0.8,
      narrationVolume: 0.8,
      masterVolume: 0.5,
      lastNarrated: '',
    },
    ...newTurnRecords(),
  }
}

/**
 * Has a text when there is a legacy number but no earlier state to go on with; a continued world
 * keeps the message of its own base.
 */
function announceLegacy(legacyState: LegacyState | undefined) {
  if (!legacyState?.legacyNumber) return ''
  const { legacyNumber } = legacyState
  // Ten percent a cycle, up to 100: cycle 3 gives 30, cycle 14 gives 100. This must agree with
  // `getNGPlusXPMultiplier`, which stops at a factor of 2.
  const bonus = Math.min(legacyNumber * 10, 100)
  return `New Game+ Cycle ${legacyNumber}: You gain ${bonus}% bonus XP from all sources!`
}

/**
 * The character is both the current player and the sole member. `name` must be the key used in
 * `players`, or the party points at nobody.
 */
function newPartyState(name: string): PartyState {
  return {
    currentPlayer: name,
    partyMembers: [name],
    partyShortId: newShortId(),
    actionRandomnessCards: [],
    currentLocation: '',
    currentLocationArea: '',
    currentRegion: '',
    currentRealm: '',
    currentCoordinates: [0, 0],
    day: 1,
    timeOfDay: '',
    currentMode: 'exploring',
    musicMood: 'peaceful',
    canTravel: true,
    pendingCommands: {},
    restrainedPlayers: [],
  }
}

/** What the turns leave behind, before there was any. */
export function newTurnRecords(): Pick<GameState, 'pastUpdates' | 'systemResults'> {
  // Built anew on every call, so that two games don't share these lists.
  return {
    pastUpdates: {
      itemUpdates: [],
      skillChecks: [],
      actions: [],
      actionResults: [],
      threatLevels: [],
      majorEvents: [],
      learnedAbilities: [],
      scenes: [],
      travelIntents: [],
    },
    systemResults: { tasks: {}, intent: {}, planning: {}, story: {} },
  }
}
