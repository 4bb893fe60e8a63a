import type { CharacterState } from '../records/character'
import type { Command } from '../records/command'
import type { GameState } from '../records/gameState'
import { newWorldConfig } from './newWorld'

/** Any section of the state, as far as a test cares. Maps and lists are taken whole. */
type GameFacts = { [Section in keyof GameState]?: Partial<GameState[Section]> }

/** Mira at level 1, alone in Millford on the first turn, unless told otherwise. All players are in the party. */
export function newGame(facts: GameFacts = {}): GameState {
  const { items, realms, regions, locations, npcTypes } = newWorldConfig()
  const players = (facts.players ?? { Mira: newCharacter() }) as GameState['players']
  return {
    items,
    realms,
    regions,
    locations,
    npcTypes,
    npcs: {},
    memoryBank: { memories: [] },
    messages: ['The ferry lands at dusk.'],
    summaries: [],
    embeddings: {},
    ...(facts as Partial<GameState>),
    players,
    gameConfig: {
      valornVersion: 24,
      saveSlot: 1,
      startingPlayer: Object.keys(players)[0] ?? '',
      worldId: 'world-1',
      worldShortId: 'thevale00001',
      inviteShortId: 'c0ffee00',
      ...facts.gameConfig,
    },
    engineState: {
      ticks: 1,
      seed: '123456789',
      phase: 'Intent',
      triggerCount: {},
      abort: false,
      ...facts.engineState,
    },
    uiState: { gameMessage: '', remainingTips: [], ...facts.uiState },
    planState: {
      lastPlanTick: 0,
      previousPlan: '',
      planType: 'none',
      storytellerPlan: '',
      ...facts.planState,
    },
    partyState: {
      actionRandomnessCards: [],
      currentLocation: 'Millford',
      currentRegion: 'Vale',
      currentRealm: 'Oldhills',
      timeOfDay: 'noon',
      day: 1,
      currentLocationArea: '',
      partyMembers: Object.keys(players),
      partyShortId: 'c0ffee00',
      currentMode: 'exploring town',
      restrainedPlayers: [],
      musicMood: 'peaceful',
      currentCoordinates: [0, 0],
      pendingCommands: {},
      ...facts.partyState,
    },
    gameSettings: {
      difficulty: 'medium',
      devLogging: false,
      devModels: true,
      music: true,
      volume: 0.3,
      storyModel: 'GPT-4',
      selectedAIDM: 'Freya',
      textToSpeech: false,
      textToSpeechVolume: 0.8,
      narrationVolume: 0.8,
      masterVolume: 0.5,
      lastNarrated: '',
      ...facts.gameSettings,
    },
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
      ...facts.pastUpdates,
    },
    systemResults: { tasks: {}, intent: {}, planning: {}, story: {}, ...facts.systemResults },
  }
}

export function newCharacter(facts: Partial<CharacterState> = {}): CharacterState {
  const { races, classes } = newWorldConfig()
  return {
    characterName: 'Mira',
    gender: 'female',
    race: races.human,
    class: classes.scout,
    characterLevel: 1,
    characterXP: 0,
    characterXPGain: 0,
    characterXPToNextLevel: 1000,
    nextClassAdvancement: 10,
    freePerks: 0,
    lastTrainingTick: 0,
    attributes: { strength: 10, dexterity: 10 },
    characterResources: {
      health: { name: 'health', value: 40, max: 40 },
      stamina: { name: 'stamina', value: 20, max: 20 },
    },
    skills: { stealth: { name: 'stealth', attribute: 'dexterity', level: 5, xp: 0, xpToNextLevel: 300 } },
    skillXPGains: [],
    inventory: {},
    traits: [],
    statusEffects: [],
    unlockedPerks: [],
    availableCustomPerks: [],
    ...facts,
  }
}

/** What a player typed. */
export function newCommand(input: string, facts: Partial<Command> = {}): Command {
  return { type: 'Action', input, player: 'Mira', ...facts }
}
