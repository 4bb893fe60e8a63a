import type { RunAITask } from '../ai/aiTask'
import { findPlayer } from '../characters/findCharacter'
import type { Command } from '../records/command'
import type { GameState } from '../records/gameState'
import type { AITaskRecord } from '../records/turnResults'
import { runValornCommand } from '../turn/runValornCommand'
import { getPendingCommands } from '../turn/turnRecords'
import type { WorldState } from '../world/worldState'
import type { Emitter } from './Emitter'
import type { EngineEvents } from './GameEngine'
import { oneByOne } from './oneByOne'
import type { PlayedGame } from './PlayedGame'
import { toError } from './toError'

interface Surroundings {
  getWorldState: () => WorldState | undefined
  runAITask: RunAITask
  getTasks: () => Record<string, AITaskRecord>
  /** Saves the game in its own slot. Never fails. */
  save: () => Promise<void>
  events: Pick<Emitter<EngineEvents>, 'emit'>
}

/** The engine has nobody to send the statistics of its rules to. */
const discardEvent = () => {}

/** Runs commands in the game being played, one after the other, and tells what comes of them. */
export class CommandRunner {
  game?: PlayedGame
  isRunning = false
  private commands = oneByOne()

  constructor(private surroundings: Surroundings) {}

  /** Installs another game, or this one at an earlier state. Whatever still runs in the old one is dropped. */
  play(game: PlayedGame) {
    const wasRunning = this.isRunning
    const { events } = this.surroundings
    this.game = game
    this.commands = oneByOne()
    this.isRunning = false
    events.emit('gameStateChanged', game.gameState)
    if (wasRunning) events.emit('commandLoadingChanged', false)
  }

  getLoaded() {
    const { game } = this
    const worldState = this.surroundings.getWorldState()
    if (!game || !worldState) throw new Error('Game state or world state is not initialized')
    return { game, worldState }
  }

  /** Does something once no command is running, unless the game was left by then. */
  async whenIdle(work: (release: () => void) => Promise<void>) {
    const { game } = this
    await this.commands(async (release) => {
      if (this.game === game) await work(release)
    })
  }

  /** Runs the command that `choose` takes or makes from the state, and saves the game. */
  runAndSave(choose: (gameState: GameState) => Command) {
    return this.whenIdle((release) => this.runThenSave(choose, release))
  }

  /** Runs the turn, beginning with the first command whose player exists. */
  runPendingCommands(release: () => void) {
    return this.runThenSave((gameState) => {
      const commands = getPendingCommands(gameState)
      if (commands.length === 0) throw new Error('No pending commands to process')
      const command = commands.find(({ player }) => findPlayer(gameState, player))
      if (!command) throw new Error('First command is undefined')
      return command
    }, release)
  }

  /** The save goes on by itself: on a slow line it may take a minute. */
  private async runThenSave(choose: (gameState: GameState) => Command, release: () => void) {
    const { game } = this
    await this.run(choose)
    if (this.game !== game) return
    release()
    void this.surroundings.save().then(() => {
      if (this.game === game && !this.isRunning) this.surroundings.events.emit('commandLoadingChanged', false)
    })
  }

  private async run(choose: (gameState: GameState) => Command) {
    const { game } = this
    const { events } = this.surroundings
    this.isRunning = true
    events.emit('commandLoadingChanged', true)
    try {
      await this.runInGame(choose)
    } catch (error) {
      if (this.game !== game) return
      events.emit('error', toError(error))
      throw error
    } finally {
      if (this.game === game) {
        this.isRunning = false
        events.emit('commandLoadingChanged', false)
      }
    }
  }

  private async runInGame(choose: (gameState: GameState) => Command) {
    const { game, worldState } = this.getLoaded()
    const { events, runAITask, getTasks } = this.surroundings
    const isPlayed = () => this.game === game
    const gameState = game.beginCommand()
    try {
      const result = await runValornCommand({
        gameState,
        worldState,
        command: choose(gameState),
        // A game that was left asks the AI nothing more.
        runAITask: async (params) => (isPlayed() ? runAITask(params) : { type: 'text', result: '' }),
        updateState: (state) => {
          game.publish(state)
          if (isPlayed()) events.emit('gameStateChanged', game.gameState)
        },
        sendValornEvent: discardEvent,
      })
      const systemResults = { ...result.systemResults, tasks: { ...getTasks() } }
      game.completeCommand({ ...result, systemResults })
      if (isPlayed()) events.emit('gameStateChanged', game.gameState)
    } catch (error) {
      game.failCommand()
      throw error
    }
  }
}
