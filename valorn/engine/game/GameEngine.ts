import type { AITaskParams, AITaskResult } from '../ai/aiTask'
import { askAI } from '../ai/askAI'
import { parseStrictJson } from '../ai/answers'
import { checkNewName } from '../characters/checkNewName'
import { findPlayer } from '../characters/findCharacter'
import { generateCharacterBackground } from '../characters/generateCharacterBackground'
import { getInitialGameState } from '../characters/getInitialGameState'
import { newShortId, now } from '../host'
import type { Command } from '../records/command'
import { hasEntry, setEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { AITaskRecord } from '../records/turnResults'
import type { CharacterChoices } from '../records/worldConfig'
import { cloneGameState } from '../saves/cloneGameState'
import { convertToCurrentGameState } from '../saves/convertGameState'
import {
  addPendingCommand,
  checkCommand,
  isImmediate,
  isReadyToProcessCommands,
} from '../turn/runValornCommand'
import type { ValornWorldConfig, WorldState } from '../world/worldState'
import { readCharacterChoices, type NewGameConfig } from './characterChoices'
import { CommandRunner } from './CommandRunner'
import { Emitter } from './Emitter'
import type { NetworkClient, Outcome, ValornWorldInput } from './NetworkClient'
import { PlayedGame } from './PlayedGame'
import { reportOn } from './reportOn'
import { toError } from './toError'
import { Worlds } from './Worlds'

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

/** Tasks that run once for each player, and are logged for each. */
const perPlayerTasks = ['generateActionInfo']

/** The engine has nobody to send the statistics of its rules to. */
const discardEvent = () => {}

/** The one game being played and its world: runs commands, undoes them, saves, and tells its listeners. */
export class GameEngine extends Emitter<EngineEvents> {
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

  /** The last answer to each task. */
  aiTasks: Record<string, AITaskRecord> = {}

  private networkClient: NetworkClient
  private worlds: Worlds
  private runner: CommandRunner
  private defaultWorldId?: string
  private isLoading = false
  /** Counts the games that were asked for, and what was done in one: whoever plays on stays in their game. */
  private wishes = 0

  constructor(options: { networkClient: NetworkClient; defaultWorldId?: string }) {
    super()
    this.networkClient = options.networkClient
    this.defaultWorldId = options.defaultWorldId
    const surroundings = {
      ...options,
      events: this,
      runAITask: (params: AITaskParams) => this.runAITask(params),
    }
    this.worlds = new Worlds(surroundings)
    this.runner = new CommandRunner({
      ...surroundings,
      getWorldState: () => this.worlds.loaded,
      getTasks: () => this.aiTasks,
      save: () => this.saveProgress(),
    })
  }

  /**
   * Starts a new game in the loaded world, or the next character's in the world that `legacyState` left. It takes a
   * while: the game is played from then on if `mayOpen` still says so, and else waits in its slot.
   */
  async initializeGame(config: NewGameConfig, mayOpen = () => true): Promise<GameState> {
    const worldState = this.worlds.loaded
    const { game } = this.runner
    if (!worldState) throw new Error('World must be initialized before starting the game')
    this.wishes++

    return this.reportLoading('Game initialization failed', async () => {
      const { selectedDM, difficulty } = config.partyConfig ?? {}
      const characterChoices = this.getCharacterChoicesFromConfig(config)
      checkNewName(characterChoices.name, worldState, config.legacyState && game?.gameState)
      const gameState = await getInitialGameState({
        characterChoices,
        worldState,
        runAITask: this.runAITask,
        sendValornEvent: discardEvent,
        crellickMaster: selectedDM,
        difficulty,
        legacyState: config.legacyState,
        gameState: game && cloneGameState(game.gameState),
      })
      gameState.partyState.partyShortId ||= newShortId()
      gameState.systemResults.tasks = { ...this.aiTasks }
      if (!config.legacyState) gameState.gameConfig.saves = config.replacedSaves

      const { saveSlot } = gameState.gameConfig
      const current = this.runner.game
      // Who plays another game by now stays there. What was in this slot is gone.
      if (current?.gameState.gameConfig.saveSlot === saveSlot || (current === game && mayOpen())) {
        this.runner.play(new PlayedGame(gameState))
        await this.saveProgress()
      } else await this.save(gameState, saveSlot)
      return gameState
    })
  }

  getCharacterChoicesFromConfig(config: NewGameConfig): CharacterChoices {
    return readCharacterChoices(config, this.worlds.loaded)
  }

  getGameState(): GameState | undefined {
    return this.runner.game?.gameState
  }

  getWorldState(): WorldState | undefined {
    return this.worlds.loaded
  }

  /** The way in for turn commands. The turn runs once every player has one. */
  async queuePlayerCommand(command: Command): Promise<void> {
    this.wishes++
    try {
      await this.runner.whenIdle(async (release) => {
        const { game } = this.runner.getLoaded()
        if (isImmediate(command) && command.type !== 'FastForward') {
          throw new Error(`The command "${command.type}" can't wait for the turn`)
        }
        checkCommand(game.gameState, command)
        this.updateGameState(withPendingCommand(game.gameState, command), false)
        if (isReadyToProcessCommands(game.gameState)) await this.runner.runPendingCommands(release)
      })
    } catch (error) {
      this.emit('error', toError(error))
      throw error
    }
  }

  async processPendingCommands(): Promise<void> {
    await this.runner.whenIdle((release) => this.runner.runPendingCommands(release))
  }

  /** The way in for commands that run at once. */
  async runCommand(command: Command): Promise<GameState> {
    this.runner.getLoaded()
    if (command.type !== 'UpdateSettings') this.wishes++
    await this.runner.runAndSave(() => command)
    return this.runner.getLoaded().game.gameState
  }

  /** Games start with `initializeGame`; this is kept for callers of old. */
  async startNewGame(...ignored: unknown[]): Promise<void> {}

  /**
   * Brings another character of this device into the story. Gives its key in `players`; nothing when the game was
   * left meanwhile. When its first turn fails, the story goes on as if nobody had come.
   */
  async addLocalCharacter(
    characterChoices: CharacterChoices,
    introduction: (name: string) => string = introduce,
  ): Promise<string | undefined> {
    const worldState = this.worlds.loaded
    const gameState = this.getGameState()
    if (!worldState || !gameState) throw new Error('Game is not initialized')
    this.wishes++
    checkNewName(characterChoices.name, worldState, gameState)
    const { players, items } = await getInitialGameState({
      characterChoices,
      worldState,
      runAITask: this.runAITask,
      noGenerations: true,
      sendValornEvent: discardEvent,
      gameState,
    })
    const [key, character] = Object.entries(players)[0]

    let hasEntered = false
    try {
      await this.runner.runAndSave((gameState) => {
        checkNewName(key, worldState, gameState)
        hasEntered = true
        setEntry(gameState.players, key, character)
        // The world may have got new things since the game began.
        gameState.items = { ...items, ...gameState.items }
        gameState.partyState.partyMembers.push(key)
        return { type: 'IntroduceLocalPlayer', player: key, input: introduction(character.characterName) }
      })
    } catch (error) {
      if (hasEntered && this.hasPlayer(key)) this.undo()
      throw error
    }
    return this.hasPlayer(key) ? key : undefined
  }

  /**
   * Loads a saved game; one of an older version is brought up to date. It is played from then on if `mayOpen` still says
   * so.
   */
  async loadGame(slot: number, mayOpen = () => true): Promise<void> {
    await this.open(slot, this.noteWish(mayOpen))
  }

  /** Takes over what another device has saved of the game, if `mayOpen` still says so when it has arrived. */
  async reloadGame(mayOpen: () => boolean): Promise<void> {
    const { wishes } = this
    const slot = this.getGameState()?.gameConfig.saveSlot
    if (slot !== undefined) await this.open(slot, () => wishes === this.wishes && mayOpen())
  }

  /** In another slot than its own, the game takes the place of whatever is there. */
  async saveGame(slot: number): Promise<void> {
    const gameState = this.getGameState()
    const error = await this.save(gameState, slot, slot !== gameState?.gameConfig.saveSlot)
    if (error) throw error
  }

  /** What is played here in the first slot goes on in the second one. */
  moveGame(from: number, to: number): void {
    const { game } = this.runner
    if (game?.gameState.gameConfig.saveSlot !== from) return
    game.moveTo(to)
    this.emit('gameStateChanged', game.gameState)
  }

  get isRunningCommand(): boolean {
    return this.runner.isRunning
  }

  /** Loads the game as it was before or after the turn that a feedback report is about. */
  async loadFeedback(
    feedbackId: string,
    loadType: 'before' | 'after',
    mayOpen = () => true,
  ): Promise<GameState | undefined> {
    const isWanted = this.noteWish(mayOpen)
    return this.reportLoading('Load feedback failed', async () => {
      const reported = await this.networkClient.loadFeedback(feedbackId, loadType)
      if (!reported) return undefined
      const gameState = convertToCurrentGameState(reported)
      if (isWanted()) this.runner.play(new PlayedGame(gameState))
      return gameState
    })
  }

  async getSaves(): Promise<unknown[]> {
    return this.networkClient.getSaves()
  }

  async deleteSave(slot: number): Promise<Outcome> {
    return this.networkClient.deleteSave(slot)
  }

  /** Goes back to before the last command or edit, if there is one. A command that is running is dropped. */
  undo(): void {
    const previous = this.runner.game?.beforeLastChange()
    if (!previous) return
    this.wishes++
    this.aiTasks = {}
    this.runner.play(previous)
  }

  /** Whether `undo` can lead back to before the last turn. */
  get canTakeTurnBack(): boolean {
    return Boolean(this.runner.game?.canTakeTurnBack)
  }

  /** What `undo` would go back to. */
  getPreviousState(): GameState | undefined {
    const previous = this.runner.game?.beforeLastChange()
    return previous && cloneGameState(previous.gameState)
  }

  /** Takes a whole state, or its JSON text. */
  async modifyState(gameState: GameState | string): Promise<void> {
    this.wishes++
    this.updateGameState(typeof gameState === 'string' ? this.parseGameState(gameState) : gameState)
  }

  /** Whether a value says which game it is, no more; the package's function of this name checks all of it. */
  isValidGameState(value: unknown): value is GameState {
    const gameConfig = (value as Partial<GameState> | null | undefined)?.gameConfig
    return (
      !!gameConfig &&
      ['valornVersion', 'saveSlot', 'worldId', 'worldShortId'].every((key) => hasEntry(gameConfig, key))
    )
  }

  getLoadingState(): boolean {
    return this.isLoading
  }

  setLoadingState = (isLoading: boolean): void => {
    this.isLoading = isLoading
    this.emit('stateLoading', isLoading)
  }

  /** An origin and a description for a character that is being created. */
  async generateCharacterBackground({
    characterChoices,
    gameState,
    isLocalCharacter = false,
  }: {
    characterChoices: CharacterChoices
    gameState?: GameState
    isLocalCharacter?: boolean
  }): Promise<string> {
    const worldState = this.worlds.loaded
    if (!worldState) throw new Error('World state is not initialized')
    return generateCharacterBackground(
      worldState,
      gameState,
      characterChoices,
      this.runAITask,
      isLocalCharacter,
    )
  }

  /** The one road to the AI. Never fails: a task that did answers the empty text. */
  runAITask = async (params: AITaskParams): Promise<AITaskResult> => {
    const startTime = now()
    const answer = await askAI(params, this.networkClient)
    if (answer.type === 'text' && answer.result) {
      const { task, player } = params
      const taskRecord = {
        params,
        result: answer.result,
        startTime,
        tick: this.runner.game?.ticks ?? 0,
        taskKey: task,
      }
      setEntry(this.aiTasks, player && perPlayerTasks.includes(task) ? `${task}_${player}` : task, taskRecord)
      this.emit('tasksChanged', { ...this.aiTasks })
    }
    return answer
  }

  /** Lays the given sections over the game's state. */
  updateGameState = (partial: Partial<GameState>, track = true): void => {
    const { game } = this.runner
    if (!game) return
    game.edit({ ...game.gameState, ...partial }, track)
    this.emit('gameStateChanged', game.gameState)
  }

  /** Loads the world to play in: the one given, else the built-in one. It comes too late once `isWaitedFor` says no. */
  async initializeWorld(worldShortId?: string, isWaitedFor?: () => boolean): Promise<void> {
    await this.worlds.initialize(worldShortId, isWaitedFor)
  }

  isDefaultWorld(worldShortId: string): boolean {
    return worldShortId === this.defaultWorldId
  }

  async createWorld(input?: ValornWorldInput): Promise<ValornWorldConfig> {
    return this.worlds.create(input)
  }

  async updateWorld(input: ValornWorldInput & { shortId: string }): Promise<WorldState> {
    return this.worlds.update(input)
  }

  async deleteWorld(input: ValornWorldInput): Promise<void> {
    return this.worlds.delete(input)
  }

  async getWorlds(): Promise<WorldState[]> {
    return this.worlds.list()
  }

  async getWorld(worldShortId: string): Promise<WorldState> {
    return this.worlds.get(worldShortId)
  }

  /** Whoever has asked for another game by the time that one is loaded wants it no more. */
  private noteWish(mayOpen: () => boolean) {
    const wish = ++this.wishes
    return () => wish === this.wishes && mayOpen()
  }

  private hasPlayer(key: string) {
    const gameState = this.getGameState()
    return !!gameState && findPlayer(gameState, key)?.key === key
  }

  private async open(slot: number, isWanted: () => boolean) {
    await this.reportLoading('Load game failed', async () => {
      const saved = await this.networkClient.loadGame(slot)
      if (!saved) throw new Error(`No save data found for slot ${slot}`)
      const gameState = convertToCurrentGameState(saved)
      if (isWanted()) this.runner.play(new PlayedGame(gameState))
    })
  }

  /** Saves to the game's own slot. A command still counts when its save has failed. */
  private async saveProgress() {
    const { gameState } = this.runner.getLoaded().game
    await this.save(gameState, gameState.gameConfig.saveSlot)
  }

  /** Gives the reason when the game couldn't be saved, and tells everybody. */
  private async save(gameState: GameState | undefined, slot: number, mayReplace = false) {
    this.setLoadingState(true)
    const error = gameState && (await this.send(gameState, slot, mayReplace))
    this.setLoadingState(false)
    if (!gameState) return new Error('No game state to save')
    if (error) this.emit('error', error)
    return error
  }

  private async send(gameState: GameState, slot: number, mayReplace: boolean) {
    try {
      const { success, message } = await this.networkClient.saveGame(gameState, slot, mayReplace)
      return success ? undefined : new Error(message || 'Save game failed')
    } catch (error) {
      return toError(error, 'Save game failed')
    }
  }

  private parseGameState(text: string) {
    try {
      const gameState = parseStrictJson(text)
      if (this.isValidGameState(gameState)) return gameState
    } catch (error) {
      console.warn('A game state could not be read:', error)
    }
    throw new Error('Invalid game state JSON.')
  }

  private reportLoading<Result>(fallbackMessage: string, work: () => Promise<Result>) {
    const tellFailure = (error: Error) => this.emit('error', error)
    return reportOn({ setLoading: this.setLoadingState, tellFailure, fallbackMessage }, work)
  }
}

function withPendingCommand({ partyState, ...gameState }: GameState, command: Command) {
  const pendingCommands = { ...partyState.pendingCommands }
  return addPendingCommand(
    { ...gameState, partyState: { ...partyState, pendingCommands } },
    command.player,
    command,
  )
}

function introduce(name: string) {
  return `${name} enters the narrative. Integrate this character naturally - they might have just arrived, been present but unnoticed until now, or been retconned as already part of the scene. Choose the most narratively satisfying approach given the current situation.`
}
