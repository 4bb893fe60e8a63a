import type { AITaskParams, AITaskResult } from '../ai/aiTask'
import type { Command } from '../records/command'
import type { GameState } from '../records/gameState'
import type { LegacyState } from '../records/story'
import type { AITaskRecord } from '../records/turnResults'
import type { CharacterChoices } from '../records/worldConfig'
import type { ValornWorldConfig, WorldState } from '../world/worldState'
import type { NetworkClient, Outcome, ValornWorldInput } from './NetworkClient'

/** What the character-creation screen asks for. */
export interface NewGameConfig {
  slotNumber?: number
  characterConfig?: {
    name: string
    class: string
    race: string
    gender: string
    attributes: Record<string, number>
    /** Only the names are used. */
    skills?: Record<string, number>
    /** Name of a story start. */
    backstory?: string
    firstQuest?: string
    generatedBackstory?: string
    backgroundElements?: string
    portraitUrl?: string
  }
  partyConfig: { selectedDM?: string; difficulty?: string }
  legacyState?: LegacyState
  worldShortId?: string
}

export interface EngineEvents {
  stateLoading: (isLoading: boolean) => void
  commandLoadingChanged: (isLoading: boolean) => void
  error: (error: Error) => void
  gameStateChanged: (gameState: GameState) => void
  worldLoading: (isLoading: boolean) => void
  worldChanged: (worldState: WorldState) => void
  worldError: (error: Error) => void
  tasksChanged: (tasks: Record<string, AITaskRecord>) => void
  worldUpdating: (isUpdating: boolean) => void
}

/** The one game being played and its world: runs commands, undoes them, saves, and tells its listeners. */
export class GameEngine {
  static Events = {
    STATE_LOADING: 'stateLoading',
    COMMAND_LOADING: 'commandLoadingChanged',
    ERROR: 'error',
    STATE_CHANGED: 'gameStateChanged',
    WORLD_LOADING: 'worldLoading',
    WORLD_CHANGED: 'worldChanged',
    WORLD_ERROR: 'worldError',
    TASKS_CHANGED: 'tasksChanged',
    WORLD_UPDATING: 'worldUpdating',
  } as const

  aiTasks: Record<string, AITaskRecord> = {}

  constructor(options: { networkClient: NetworkClient; defaultWorldId?: string }) {
    throw new Error('not built yet')
  }

  on<Name extends keyof EngineEvents>(name: Name, listener: EngineEvents[Name]): void {
    throw new Error('not built yet')
  }

  off<Name extends keyof EngineEvents>(name: Name, listener: EngineEvents[Name]): void {
    throw new Error('not built yet')
  }

  async initializeGame(config: NewGameConfig): Promise<GameState> {
    throw new Error('not built yet')
  }

  getCharacterChoicesFromConfig(config: NewGameConfig): CharacterChoices {
    throw new Error('not built yet')
  }

  getGameState(): GameState | undefined {
    throw new Error('not built yet')
  }

  getWorldState(): WorldState | undefined {
    throw new Error('not built yet')
  }

  /** The way in for turn commands. */
  async queuePlayerCommand(command: Command): Promise<void> {
    throw new Error('not built yet')
  }

  async processPendingCommands(): Promise<void> {
    throw new Error('not built yet')
  }

  /** The way in for commands that run at once. */
  async runCommand(command: Command): Promise<GameState> {
    throw new Error('not built yet')
  }

  async startNewGame(...ignored: unknown[]): Promise<void> {
    throw new Error('not built yet')
  }

  async addLocalCharacter(choices: CharacterChoices): Promise<void> {
    throw new Error('not built yet')
  }

  async loadGame(slot: number): Promise<void> {
    throw new Error('not built yet')
  }

  async saveGame(slot: number): Promise<void> {
    throw new Error('not built yet')
  }

  async loadFeedback(feedbackId: string, loadType: 'before' | 'after'): Promise<GameState | undefined> {
    throw new Error('not built yet')
  }

  async getSaves(): Promise<unknown[]> {
    throw new Error('not built yet')
  }

  async deleteSave(slot: number): Promise<Outcome> {
    throw new Error('not built yet')
  }

  undo(): void {
    throw new Error('not built yet')
  }

  getPreviousState(): GameState | undefined {
    throw new Error('not built yet')
  }

  /** Takes a whole state, or its JSON text. */
  async modifyState(gameState: GameState | string): Promise<void> {
    throw new Error('not built yet')
  }

  isValidGameState(value: unknown): boolean {
    throw new Error('not built yet')
  }

  getLoadingState(): boolean {
    throw new Error('not built yet')
  }

  setLoadingState(isLoading: boolean): void {
    throw new Error('not built yet')
  }

  async generateCharacterBackground(options: {
    characterChoices: CharacterChoices
    gameState?: GameState
    isLocalCharacter?: boolean
  }): Promise<string> {
    throw new Error('not built yet')
  }

  runAITask = async (params: AITaskParams): Promise<AITaskResult> => {
    throw new Error('not built yet')
  }

  updateGameState = (partial: Partial<GameState>, track = true): void => {
    throw new Error('not built yet')
  }

  async initializeWorld(worldShortId?: string): Promise<void> {
    throw new Error('not built yet')
  }

  isDefaultWorld(worldShortId: string): boolean {
    throw new Error('not built yet')
  }

  async createWorld(input?: ValornWorldInput): Promise<ValornWorldConfig> {
    throw new Error('not built yet')
  }

  async updateWorld(input: ValornWorldInput & { shortId: string }): Promise<WorldState> {
    throw new Error('not built yet')
  }

  async deleteWorld(input: ValornWorldInput): Promise<void> {
    throw new Error('not built yet')
  }

  async getWorlds(): Promise<WorldState[]> {
    throw new Error('not built yet')
  }

  async getWorld(worldShortId: string): Promise<WorldState> {
    throw new Error('not built yet')
  }
}
