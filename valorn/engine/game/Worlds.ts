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

/** The world being played in, and the way to the others. */
export class Worlds {
  loaded?: WorldState
  private inTurn = oneByOne()
  /** The load that was asked for last, until it is done. */
  private next?: { id?: string; load: Promise<void> }

  constructor(private surroundings: Surroundings) {}

  /** Loads a world to play in, after the one that is loading. Who asks for that one waits with the others. */
  async initialize(worldShortId?: string) {
    const id = worldShortId || this.surroundings.defaultWorldId
    if (!this.next || this.next.id !== id) {
      const load = this.inTurn(() => this.load(id))
      const next = { id, load }
      this.next = next
      const forget = () => {
        if (this.next === next) this.next = undefined
      }
      load.then(forget, forget)
    }
    await this.next.load
  }

  create(input?: ValornWorldInput): Promise<ValornWorldConfig> {
    return this.report('worldUpdating', 'Failed to create world', () =>
      this.surroundings.networkClient.createWorld(input),
    )
  }

  update(input: ValornWorldInput & { shortId: string }): Promise<WorldState> {
    const { networkClient, runAITask } = this.surroundings
    return this.report('worldUpdating', 'Failed to update world', async () => {
      const worldState = await storeEditedWorld(input, networkClient, runAITask)
      if (this.loaded?.worldShortId === input.shortId) this.install(worldState)
      return worldState
    })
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

  private load(id?: string) {
    const { networkClient, runAITask } = this.surroundings
    return this.report('worldLoading', 'Failed to load world', async () => {
      this.install(await loadWorldToPlay(id, networkClient, runAITask))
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
