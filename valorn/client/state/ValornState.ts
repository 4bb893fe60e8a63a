import { createContext, useContext, useSyncExternalStore } from 'react'

import type {
  AITaskParams,
  AITaskRecord,
  CharacterState,
  Command,
  GameEngine,
  GameState,
  NewGameConfig,
  ValornWorldConfig,
  ValornWorldInput,
  WorldState,
} from '../../engine'

/** One saved game, as its slot's entry in the list tells it. */
export interface SavedGame {
  /** Counted from 1. */
  slotNumber: number
  /** The number of each device's last save on the way there; older saves don't tell. */
  saves?: Record<string, number>
  characterName?: string
  characterLevel?: number
  className?: string
  location?: string
  portraitUrl?: string
  worldShortId?: string
  worldTitle?: string
  updatedAt?: string
}

/** What every screen of the mode works with. A member without a comment is the engine's own of that name. */
export interface ValornState {
  gameEngine: GameEngine
  /** Changes as soon as the engine has loaded another world, whoever asked for it. */
  worldState?: WorldState
  /** The worlds that the person wrote; absent until they were loaded. */
  contentList?: ValornWorldConfig[]
  /** Why they could not be loaded. */
  contentListError?: Error
  refetchWorlds: () => Promise<void>

  /** The play screen lists the saved games, also while one is loaded. */
  isChoosingGame: boolean
  setChoosingGame: (isChoosing: boolean) => void

  isLoading: boolean
  /** A command runs: nothing that changes the game can be pressed. */
  commandLoading: boolean
  /** The last failure. The person has been told. */
  error?: Error
  /** The last answer to each AI task, by task. */
  aiTasks: Record<string, AITaskRecord>

  /** The character that this device acts for at the moment. Only its `characterName` is for reading. */
  getLocalPlayer: () => CharacterState | undefined
  /** Its key in the game's `players`: who a command is from. */
  getLocalPlayerName: () => string | undefined
  setLocalPlayer: (name: string) => void

  /** Hands over a move in the story. The turn runs once every player has one. */
  submitPlayerCommand: (command: Command) => Promise<void>
  /** Runs a command that doesn't wait for the turn. */
  runCommand: (command: Command) => Promise<GameState>
  /** Goes back to before the last change, and saves that. Gives whether there was one. */
  undo: () => boolean
  getPreviousState: () => GameState | undefined
  /** Lays sections over the game's state. Build them from `gameEngine.getGameState()`, at that moment. */
  modifyState: (state: GameState | string) => Promise<void>
  /** Saves the game in its own slot, as each command does. For edits that no command made. */
  saveProgress: () => Promise<void>
  runAITask: (params: AITaskParams) => Promise<string | number[]>

  /** These tell the person when they fail, and never fail their callers. Without an id: the built-in world. */
  initializeWorld: (worldShortId?: string) => Promise<void>
  initializeGame: (config: NewGameConfig, mayOpen?: () => boolean) => Promise<GameState | undefined>
  loadGame: (slotNumber: number) => Promise<void>
  /** Goes on with what another device has played of the running game, if one has. */
  followGame: () => Promise<void>

  startNewGame: () => Promise<void>
  addLocalCharacter: GameEngine['addLocalCharacter']
  saveGame: (slotNumber: number) => Promise<void>
  loadFeedback: (uuid: string, loadType: 'before' | 'after') => Promise<GameState | undefined>
  getSaves: () => Promise<SavedGame[]>
  /** The first slot without a game, whether saved, on its way there or just beginning. */
  findFreeSlot: () => Promise<number>
  deleteSave: (slotNumber: number) => Promise<unknown>

  createWorld: (input?: ValornWorldInput) => Promise<ValornWorldConfig>
  updateWorld: (input: ValornWorldInput & { shortId: string }) => Promise<WorldState>
  deleteWorld: (input: ValornWorldInput) => Promise<void>
  getWorld: (worldShortId: string) => Promise<WorldState>
  getWorlds: () => Promise<WorldState[]>
}

export const ValornStateContext = createContext<ValornState | undefined>(undefined)

export function useValornState() {
  const context = useContext(ValornStateContext)
  if (!context) throw new Error('useValornState must be used within ValornStateProvider')
  return context
}

/** The game as it stands; absent before one is loaded. Never change what this gives: copy it first. */
export function useGameState() {
  const { gameEngine } = useValornState()
  return useSyncExternalStore(
    (onChange) => {
      gameEngine.on('gameStateChanged', onChange)
      return () => gameEngine.off('gameStateChanged', onChange)
    },
    () => gameEngine.getGameState(),
  )
}
