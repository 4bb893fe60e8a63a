import type { AITaskParams, AITaskResult } from '../ai/aiTask'
import { askAI } from '../ai/askAI'
import { parseStrictJson } from '../ai/answers'
import { findCharacterKey, findPlayer } from '../characters/findCharacter'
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
  runValornCommand,
} from '../turn/runValornCommand'
import { getPendingCommands } from '../turn/turnRecords'
import { loadWorldToPlay, storeEditedWorld } from '../world/storedWorlds'
import { loadWorldState, type ValornWorldConfig, type WorldState } from '../world/worldState'
import { readCharacterChoices, type NewGameConfig } from './characterChoices'
import { Emitter } from './Emitter'
import type { NetworkClient, Outcome, ValornWorldInput } from './NetworkClient'
import { oneByOne } from './oneByOne'
import { PlayedGame } from './PlayedGame'
import { SavedGames } from './SavedGames'
import { toError } from './toError'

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

  private game?: PlayedGame
  private worldState?: WorldState
  private networkClient: NetworkClient
  private savedGames: SavedGames
  private defaultWorldId?: string
  private isLoading = false
  private worldLoading = false
  private isCommandRunning = false
  private commands = oneByOne()

  constructor(options: { networkClient: NetworkClient; defaultWorldId?: string }) {
    super()
    this.networkClient = options.networkClient
    this.savedGames = new SavedGames(options.networkClient)
    this.defaultWorldId = options.defaultWorldId
  }

  /** Starts a new game in the loaded world, or the next character's in the world that `legacyState` left. */
  async initializeGame(config: NewGameConfig): Promise<GameState> {
    const { worldState, game } = this
    if (!worldState) throw new Error('World must be initialized before starting the game')

    return this.reportOn(this.tell('stateLoading'), 'error', 'Game initialization failed', async () => {
      const { selectedDM, difficulty } = config.partyConfig ?? {}
      const gameState = await getInitialGameState({
        characterChoices: this.getCharacterChoicesFromConfig(config),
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
      // It took a while. Who plays another game by now stays there.
      if (this.game !== game) return gameState
      this.play(new PlayedGame(gameState))
      await this.saveProgress()
      return gameState
    })
  }

  getCharacterChoicesFromConfig(config: NewGameConfig): CharacterChoices {
    return readCharacterChoices(config, this.worldState)
  }

  getGameState(): GameState | undefined {
    return this.game?.gameState
  }

  getWorldState(): WorldState | undefined {
    return this.worldState
  }

  /** The way in for turn commands. The turn runs once every player has one. */
  async queuePlayerCommand(command: Command): Promise<void> {
    try {
      await this.whenIdle(async (release) => {
        const { game } = this.getLoaded()
        if (isImmediate(command) && command.type !== 'FastForward') {
          throw new Error(`The command "${command.type}" can't wait for the turn`)
        }
        checkCommand(game.gameState, command)
        this.updateGameState(withPendingCommand(game.gameState, command), false)
        if (isReadyToProcessCommands(game.gameState)) await this.runPendingCommands(release)
      })
    } catch (error) {
      this.emit('error', toError(error))
      throw error
    }
  }

  async processPendingCommands(): Promise<void> {
    await this.whenIdle((release) => this.runPendingCommands(release))
  }

  /** The way in for commands that run at once. */
  async runCommand(command: Command): Promise<GameState> {
    this.getLoaded()
    await this.runAndSave(() => command)
    return this.getLoaded().game.gameState
  }

  /** Games start with `initializeGame`; this is kept for callers of old. */
  async startNewGame(...ignored: unknown[]): Promise<void> {}

  /** Brings a second character of this device into the story. */
  async addLocalCharacter(characterChoices: CharacterChoices): Promise<void> {
    const { worldState, runAITask } = this
    if (!worldState || !this.game) throw new Error('Game is not initialized')
    const { players, items } = await getInitialGameState({
      characterChoices,
      worldState,
      runAITask,
      noGenerations: true,
      sendValornEvent: discardEvent,
      gameState: this.game.gameState,
    })
    const [character] = Object.values(players)
    const name = character.characterName

    await this.runAndSave((gameState) => {
      if (findCharacterKey(gameState, name)) throw new Error(`The name ${name} is already in use`)
      setEntry(gameState.players, name, character)
      // The world may have got new things since the game began.
      gameState.items = { ...items, ...gameState.items }
      const { partyMembers } = gameState.partyState
      if (!partyMembers.includes(name)) partyMembers.push(name)
      return { type: 'IntroduceLocalPlayer', player: name, input: introduce(name) }
    })
  }

  /** Loads a saved game; one of an older version is brought up to date. */
  async loadGame(slot: number): Promise<void> {
    await this.reportOn(this.setLoadingState, 'error', 'Load game failed', async () => {
      const saved = await this.savedGames.load(slot)
      if (!saved) throw new Error(`No save data found for slot ${slot}`)
      this.play(new PlayedGame(convertToCurrentGameState(saved)))
    })
  }

  async saveGame(slot: number): Promise<void> {
    const error = await this.save(slot)
    if (error) throw error
  }

  /** Loads the game as it was before or after the turn that a feedback report is about. */
  async loadFeedback(feedbackId: string, loadType: 'before' | 'after'): Promise<GameState | undefined> {
    return this.reportOn(this.tell('stateLoading'), 'error', 'Load feedback failed', async () => {
      const reported = await this.networkClient.loadFeedback(feedbackId, loadType)
      if (!reported) return undefined
      const gameState = convertToCurrentGameState(reported)
      this.play(new PlayedGame(gameState))
      return gameState
    })
  }

  async getSaves(): Promise<unknown[]> {
    return this.networkClient.getSaves()
  }

  async deleteSave(slot: number): Promise<Outcome> {
    return this.savedGames.delete(slot)
  }

  /** Goes back to before the last command or edit. A command that is running is dropped. */
  undo(): void {
    const previous = this.game?.beforeLastChange()
    if (!previous) return
    this.aiTasks = {}
    this.play(previous)
  }

  /** What `undo` would go back to. */
  getPreviousState(): GameState | undefined {
    const previous = this.game?.beforeLastChange()
    return previous && cloneGameState(previous.gameState)
  }

  /** Takes a whole state, or its JSON text. */
  async modifyState(gameState: GameState | string): Promise<void> {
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
    const { worldState, runAITask } = this
    if (!worldState) throw new Error('World state is not initialized')
    return generateCharacterBackground(worldState, gameState, characterChoices, runAITask, isLocalCharacter)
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
        tick: this.game?.ticks ?? 0,
        taskKey: task,
      }
      setEntry(this.aiTasks, player && perPlayerTasks.includes(task) ? `${task}_${player}` : task, taskRecord)
      this.emit('tasksChanged', { ...this.aiTasks })
    }
    return answer
  }

  /** Lays the given sections over the game's state. */
  updateGameState = (partial: Partial<GameState>, track = true): void => {
    if (!this.game) return
    this.game.edit({ ...this.game.gameState, ...partial }, track)
    this.emit('gameStateChanged', this.game.gameState)
  }

  /** Loads the world to play in: the one given, else the built-in one. */
  async initializeWorld(worldShortId?: string): Promise<void> {
    if (this.worldLoading) return
    const setLoading = (isLoading: boolean) => {
      this.worldLoading = isLoading
      this.emit('worldLoading', isLoading)
    }
    await this.reportOn(setLoading, 'worldError', 'Failed to load world', async () => {
      const id = worldShortId || this.defaultWorldId
      this.installWorld(await loadWorldToPlay(id, this.networkClient, this.runAITask))
    })
  }

  isDefaultWorld(worldShortId: string): boolean {
    return worldShortId === this.defaultWorldId
  }

  async createWorld(input?: ValornWorldInput): Promise<ValornWorldConfig> {
    return this.reportOn(this.tell('worldUpdating'), 'worldError', 'Failed to create world', () =>
      this.networkClient.createWorld(input),
    )
  }

  async updateWorld(input: ValornWorldInput & { shortId: string }): Promise<WorldState> {
    return this.reportOn(this.tell('worldUpdating'), 'worldError', 'Failed to update world', async () => {
      const worldState = await storeEditedWorld(input, this.networkClient, this.runAITask)
      if (this.worldState?.worldShortId === input.shortId) this.installWorld(worldState)
      return worldState
    })
  }

  async deleteWorld(input: ValornWorldInput): Promise<void> {
    return this.reportOn(this.tell('worldUpdating'), 'worldError', 'Failed to delete world', () =>
      this.networkClient.deleteWorld(input),
    )
  }

  async getWorlds(): Promise<WorldState[]> {
    return this.reportOn(this.tell('worldLoading'), 'worldError', 'Failed to get worlds', async () =>
      (await this.networkClient.getWorlds()).map(loadWorldState),
    )
  }

  async getWorld(worldShortId: string): Promise<WorldState> {
    return this.reportOn(this.tell('worldLoading'), 'worldError', 'Failed to get world', async () => {
      const world = await this.networkClient.loadWorldConfig(worldShortId)
      if (!world) throw new Error('World not found')
      return loadWorldState(world)
    })
  }

  private getLoaded() {
    const { game, worldState } = this
    if (!game || !worldState) throw new Error('Game state or world state is not initialized')
    return { game, worldState }
  }

  /** Installs another game, or this one at an earlier state. Whatever still runs in the old one is dropped. */
  private play(game: PlayedGame) {
    const wasRunning = this.isCommandRunning
    this.game = game
    this.commands = oneByOne()
    this.isCommandRunning = false
    this.emit('gameStateChanged', game.gameState)
    if (wasRunning) this.emit('commandLoadingChanged', false)
  }

  private installWorld(worldState: WorldState) {
    this.worldState = worldState
    this.emit('worldChanged', worldState)
  }

  /** Does something once no command is running, unless the game was left by then. */
  private async whenIdle(work: (release: () => void) => Promise<void>) {
    const { game } = this
    await this.commands(async (release) => {
      if (this.game === game) await work(release)
    })
  }

  private runAndSave(choose: (gameState: GameState) => Command) {
    return this.whenIdle(() => this.run(choose, () => this.saveProgress()))
  }

  /** Runs the turn, beginning with the first command whose player exists. The next one can begin before the save. */
  private async runPendingCommands(release: () => void) {
    const { game } = this
    await this.run((gameState) => {
      const commands = getPendingCommands(gameState)
      if (commands.length === 0) throw new Error('No pending commands to process')
      const command = commands.find(({ player }) => findPlayer(gameState, player))
      if (!command) throw new Error('First command is undefined')
      return command
    })
    if (this.game !== game) return
    release()
    await this.saveProgress()
    if (this.game === game && !this.isCommandRunning) this.emit('commandLoadingChanged', false)
  }

  /** Runs the command that `choose` takes or makes from the state. It isn't over until `finish` is. */
  private async run(choose: (gameState: GameState) => Command, finish?: () => Promise<void>) {
    const { game } = this
    this.isCommandRunning = true
    this.emit('commandLoadingChanged', true)
    try {
      await this.runInGame(choose)
      if (this.game === game) await finish?.()
    } catch (error) {
      if (this.game !== game) return
      this.emit('error', toError(error))
      throw error
    } finally {
      if (this.game === game) {
        this.isCommandRunning = false
        this.emit('commandLoadingChanged', false)
      }
    }
  }

  private async runInGame(choose: (gameState: GameState) => Command) {
    const { game, worldState } = this.getLoaded()
    const isPlayed = () => this.game === game
    const gameState = game.beginCommand()
    try {
      const result = await runValornCommand({
        gameState,
        worldState,
        command: choose(gameState),
        // A game that was left asks the AI nothing more.
        runAITask: async (params) => (isPlayed() ? this.runAITask(params) : { type: 'text', result: '' }),
        updateState: (state) => {
          game.publish(state)
          if (isPlayed()) this.emit('gameStateChanged', game.gameState)
        },
        sendValornEvent: discardEvent,
      })
      const systemResults = { ...result.systemResults, tasks: { ...this.aiTasks } }
      game.completeCommand({ ...result, systemResults })
      if (isPlayed()) this.emit('gameStateChanged', game.gameState)
    } catch (error) {
      game.failCommand()
      throw error
    }
  }

  /** Saves to the game's own slot. A command still counts when its save has failed. */
  private async saveProgress() {
    await this.save(this.getLoaded().game.gameState.gameConfig.saveSlot)
  }

  /** Gives the reason when the game couldn't be saved, and tells everybody. */
  private async save(slot: number) {
    const gameState = this.getGameState()
    this.setLoadingState(true)
    const error = gameState && (await this.savedGames.save(gameState, slot))
    this.setLoadingState(false)
    if (!gameState) return new Error('No game state to save')
    if (error) this.emit('error', error)
    return error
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

  private tell(event: 'stateLoading' | 'worldLoading' | 'worldUpdating') {
    return (isLoading: boolean) => this.emit(event, isLoading)
  }

  /** Does something between two signs of loading. A failure is told before the second one, and passed on. */
  private async reportOn<Result>(
    setLoading: (isLoading: boolean) => void,
    failureEvent: 'error' | 'worldError',
    fallbackMessage: string,
    work: () => Promise<Result>,
  ) {
    setLoading(true)
    try {
      return await work()
    } catch (error) {
      this.emit(failureEvent, toError(error, fallbackMessage))
      throw error
    } finally {
      setLoading(false)
    }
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
