import { GameEngine, type EngineEvents } from '../game/GameEngine'
import type { NetworkClient, Outcome } from '../game/NetworkClient'
import type { GameState } from '../records/gameState'
import type { ValornWorldConfig } from '../world/worldState'
import { deepFreeze } from './deepFreeze'
import { newGame } from './newGame'
import { newWorldConfig } from './newWorld'
import { scriptAI, type Script } from './scriptAI'

/**
 * An engine with a world, the way the play client has one. The AI follows `script`, and `service` shows what was
 * saved. Tasks without a script fail, and the engine's defaults take over.
 */
export async function startEngine({
  world = newWorldConfig(),
  script = {},
}: { world?: object; script?: Script } = {}) {
  const ai = scriptAI(script)
  const service = newService(ai.runAITask)
  service.worlds.set('thevale00001', {
    id: 'world-1',
    shortId: 'thevale00001',
    title: 'The Vale',
    worldConfig: world as ValornWorldConfig['worldConfig'],
    updatedAt: '2024-01-01T00:00:00.000Z',
  })
  const engine = new GameEngine({ networkClient: service, defaultWorldId: 'thevale00001' })
  // Listeners may keep the states they are given. Whoever changes one afterwards fails.
  engine.on('gameStateChanged', deepFreeze)
  await engine.initializeWorld()
  return { engine, service, ai, events: recordEvents(engine) }
}

/** The same in the middle of a game. */
export async function startGame({
  game = newGame(),
  ...setting
}: { game?: GameState; world?: object; script?: Script } = {}) {
  const started = await startEngine(setting)
  started.service.saves.set(1, JSON.stringify(game))
  await started.engine.loadGame(1)
  started.events.length = 0
  return started
}

/** From now on the AI thinks until the function returned is called. */
export function holdAI(service: NetworkClient) {
  const { runAITask } = service
  let release = () => {}
  const released = new Promise<void>((resolve) => (release = resolve))
  service.runAITask = async (params) => {
    await released
    return runAITask(params)
  }
  return release
}

/** Keeps saves and worlds the way the service does: as text, under their slot or id. */
export function newService(runAITask: ReturnType<typeof scriptAI>['runAITask']) {
  const saves = new Map<number, string>()
  const worlds = new Map<string, ValornWorldConfig>()
  const log: string[] = []
  const done: Outcome = { success: true }

  const networkClient: NetworkClient = {
    async runAITask(params) {
      const { result } = await runAITask(params)
      if (result.length === 0) throw new Error('AI Task failed')
      return result
    },
    async saveGame(gameState, slot) {
      log.push(`save ${slot}: tick ${gameState.engineState.ticks}`)
      saves.set(
        slot,
        JSON.stringify({ ...gameState, gameConfig: { ...gameState.gameConfig, saveSlot: slot } }),
      )
      return done
    },
    async loadGame(slot) {
      const saved = saves.get(slot)
      return saved && JSON.parse(saved)
    },
    async loadFeedback(feedbackId) {
      return networkClient.loadGame(Number(feedbackId))
    },
    async getSaves() {
      return [...saves.keys()].map((slotNumber) => ({ slotNumber }))
    },
    async deleteSave(slot) {
      return saves.delete(slot) ? done : { success: false, message: 'No such save' }
    },
    async loadWorldConfig(worldShortId) {
      return worlds.get(worldShortId)
    },
    async createWorld(input) {
      if (!input) throw new Error('No world data returned')
      const shortId = input.shortId ?? `world${worlds.size}`
      const world = { ...input, id: shortId, shortId, updatedAt: '2024-01-02T00:00:00.000Z' }
      worlds.set(shortId, world)
      return world
    },
    async updateWorld(input) {
      return networkClient.createWorld(input)
    },
    async deleteWorld({ shortId = '' }) {
      if (!worlds.delete(shortId)) throw new Error('Failed to delete world')
    },
    async getWorlds() {
      return [...worlds.values()]
    },
  }
  return { ...networkClient, saves, worlds, log }
}

/** What the engine tells, in order: "stateLoading true", "error No save data found for slot 3". */
export function recordEvents(engine: GameEngine) {
  const events: string[] = []
  for (const name of Object.values(GameEngine.Events)) {
    engine.on(name as keyof EngineEvents, (payload: unknown) => {
      const shown = payload instanceof Error ? payload.message : typeof payload === 'boolean' ? payload : ''
      events.push(`${name} ${shown}`.trim())
    })
  }
  return events
}
