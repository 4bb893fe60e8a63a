import type { RunAITask } from '../ai/aiTask'
import { loadWorldToPlay, storeEditedWorld } from '../world/storedWorlds'
import { loadWorldState, type ValornWorldConfig, type WorldState } from '../world/worldState'
import type { Emitter } from './Emitter'
import type { EngineEvents } from './GameEngine'
import type { NetworkClient, ValornWorldInput } from './NetworkClient'
import { oneByOne } from './oneByOne'
import { reportOn } from './reportOn'

interface Surroundings {
  networkClient: NetworkClient
  runAITask: RunAITask
  events: Pick<Emitter<EngineEvents>, 'emit'>
  /** The world to play in when none is named. */
  defaultWorldId?: string
}

/** A world that is being loaded to play in. */
interface Wish {
  id?: string
  /** Of everybody who asked for it: whether they still wait. */
  askers: (() => boolean)[]
  load?: Promise<void>
}

/** The world being played in, and the way to the others. */
export class Worlds {
  loaded?: WorldState
  /** Edits reach the service in the order in which they were made. */
  private inTurn = oneByOne()
  /** The last one, until it is loaded. */
  private wish?: Wish

  constructor(private surroundings: Surroundings) {}

  /**
   * Loads a world to play in, unless another one is asked for meanwhile, or nobody waits any more. Who asks for the one
   * that is loading waits with the others.
   */
  async initialize(worldShortId?: string, isWaitedFor = () => true) {
    const id = worldShortId || this.surroundings.defaultWorldId
    if (!this.wish || this.wish.id !== id) this.wish = { id, askers: [] }
    const { wish } = this
    wish.askers.push(isWaitedFor)
    wish.load ??= this.load(wish).finally(() => {
      if (this.wish === wish) this.wish = undefined
    })
    await wish.load
  }

  create(input?: ValornWorldInput): Promise<ValornWorldConfig> {
    return this.report('worldUpdating', 'Failed to create world', () =>
      this.surroundings.networkClient.createWorld(input),
    )
  }

  update(input: ValornWorldInput & { shortId: string }): Promise<WorldState> {
    const { networkClient, runAITask } = this.surroundings
    return this.inTurn(() =>
      this.report('worldUpdating', 'Failed to update world', async () => {
        const worldState = await storeEditedWorld(input, networkClient, runAITask)
        if (this.loaded?.worldShortId === input.shortId) this.install(worldState)
        return worldState
      }),
    )
  }

  delete(input: ValornWorldInput) {
    return this.report('worldUpdating', 'Failed to delete world', () =>
      this.surroundings.networkClient.deleteWorld(input),
    )
  }

  list(): Promise<WorldState[]> {
    return this.report('worldLoading', 'Failed to get worlds', async () =>
      (await this.surroundings.networkClient.getWorlds()).map(loadWorldState),
    )
  }

  get(worldShortId: string): Promise<WorldState> {
    return this.report('worldLoading', 'Failed to get world', async () => {
      const world = await this.surroundings.networkClient.loadWorldConfig(worldShortId)
      if (!world) throw new Error('World not found')
      return loadWorldState(world)
    })
  }

  private load(wish: Wish) {
    const { networkClient, runAITask } = this.surroundings
    return this.report('worldLoading', 'Failed to load world', async () => {
      const worldState = await loadWorldToPlay(wish.id, networkClient, runAITask)
      if (this.wish === wish && wish.askers.some((isWaitedFor) => isWaitedFor())) this.install(worldState)
    })
  }

  private install(worldState: WorldState) {
    this.loaded = worldState
    this.surroundings.events.emit('worldChanged', worldState)
  }

  private report<Result>(
    loadingEvent: 'worldLoading' | 'worldUpdating',
    fallbackMessage: string,
    work: () => Promise<Result>,
  ) {
    const { events } = this.surroundings
    return reportOn(
      {
        setLoading: (isLoading) => events.emit(loadingEvent, isLoading),
        tellFailure: (error) => events.emit('worldError', error),
        fallbackMessage,
      },
      work,
    )
  }
}
