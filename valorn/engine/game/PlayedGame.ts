import type { GameState } from '../records/gameState'
import { carryOver } from '../saves/carryOver'
import { cloneGameState } from '../saves/cloneGameState'

/** How many changes can be undone. */
const MAX_CHANGES = 10

/**
 * One game, from when it is loaded until another one is. Commands work on a copy of its state, so the states
 * that undo goes back to can be kept as they were.
 */
export class PlayedGame {
  /** The copy that a command is working on, and what others changed meanwhile. */
  private running?: { copy: GameState; edits: { from: GameState; to: GameState }[] }
  /** Where the command that is running, or that failed last, began. */
  private origin?: GameState

  constructor(
    public gameState: GameState,
    /** The state before each of the last changes, oldest first. */
    readonly changeStack: GameState[] = [],
  ) {}

  /** Gives the command a copy to work on. */
  beginCommand() {
    this.origin ??= this.gameState
    this.running = { copy: cloneGameState(this.gameState), edits: [] }
    return this.running.copy
  }

  /** Shows what the command has made so far, with the edits made meanwhile. */
  publish(gameState: GameState) {
    const edits = this.running?.edits ?? []
    this.gameState = edits.reduce((state, { from, to }) => carryOver(from, to, state), gameState)
  }

  completeCommand(gameState: GameState) {
    const before = this.origin ?? this.gameState
    this.remember(getTicks(gameState) === getTicks(before) ? before : withoutUsedCommands(before))
    this.publish(gameState)
    this.origin = undefined
    this.running = undefined
  }

  /** A turn that fails leaves its tick, its seed and, once told, its story. Other commands leave nothing. */
  failCommand() {
    if (this.running && this.ticks > getTicks(this.gameState)) this.publish(this.running.copy)
    if (this.origin && getTicks(this.origin) === getTicks(this.gameState)) this.origin = undefined
    this.running = undefined
  }

  /** Installs a state that somebody edited. Its vectors, most of its weight, stay the ones there are. */
  edit(edited: GameState, canBeUndone: boolean) {
    const from = this.gameState
    const to = { ...edited, embeddings: carryOver(from.embeddings, edited.embeddings, from.embeddings) }
    if (canBeUndone) this.remember(this.origin ?? from)
    if (this.origin) this.origin = carryOver(from, to, this.origin)
    this.running?.edits.push({ from, to })
    this.gameState = to
  }

  /** The game before its last change. A command that is running or has failed counts as one. */
  beforeLastChange() {
    if (this.origin) return new PlayedGame(withoutUsedCommands(this.origin), this.changeStack)
    const previous = this.changeStack.at(-1)
    return previous && new PlayedGame(previous, this.changeStack.slice(0, -1))
  }

  /** Whether going back far enough takes back the last turn, and not only what was done since. */
  get canTakeTurnBack() {
    const first = this.changeStack[0] ?? this.origin
    return first !== undefined && getTicks(first) < getTicks(this.gameState)
  }

  /** The game goes on in another slot, also after an undo. */
  moveTo(saveSlot: number) {
    const move = (state: GameState) => ({ ...state, gameConfig: { ...state.gameConfig, saveSlot } })
    this.edit(move(this.gameState), false)
    this.changeStack.splice(0, Infinity, ...this.changeStack.map(move))
  }

  /** Of the turn that is running, else of the last one. */
  get ticks() {
    return getTicks(this.running?.copy ?? this.gameState)
  }

  private remember(gameState: GameState) {
    this.changeStack.push(gameState)
    if (this.changeStack.length > MAX_CHANGES) this.changeStack.shift()
  }
}

/** Whoever takes a turn back wants to type another command; only the placeholders of the downed stay. */
function withoutUsedCommands({ partyState, ...gameState }: GameState): GameState {
  const placeholders = Object.entries(partyState.pendingCommands ?? {}).filter(
    ([, { type }]) => type === 'Unconscious',
  )
  return { ...gameState, partyState: { ...partyState, pendingCommands: Object.fromEntries(placeholders) } }
}

function getTicks({ engineState }: GameState) {
  return engineState.ticks
}
