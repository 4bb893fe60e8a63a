import { runStatePhase } from '../../generation/state/runStatePhase'
import { runStoryPhase } from '../../generation/story/runStoryPhase'
import type { RunAITask } from '../ai/aiTask'
import { findPlayer } from '../characters/findCharacter'
import { isDown } from '../characters/isDown'
import { runSuperDev } from '../developer/runSuperDev'
import { now, random } from '../host'
import { runIntentPhase } from '../intent/runIntentPhase'
import type { GameState } from '../records/gameState'
import type { WorldState } from '../world/worldState'
import { followTasks } from './lostTasks'
import type { Phase, SendEvent } from './phase'
import { runHooks } from './runHooks'
import { runPlanningPhase } from './runPlanningPhase'
import { getPendingCommands } from './turnRecords'

interface Turn {
  /** Changed in place until the first phase, which makes a copy. */
  gameState: GameState
  worldState: WorldState
  runAITask: RunAITask
  /** Called once the story is written, so that it shows while the state is brought up to date. */
  updateState?: (gameState: GameState) => void
  sendEvent: SendEvent
}

const phases = [
  ['Intent', runIntentPhase],
  ['Planning', runPlanningPhase],
  ['Story', runStoryPhase],
  ['State', runStatePhase],
] as const

type PhaseName = (typeof phases)[number][0]

const sixMinutes = 360_000

/** A device's timers don't run while it sleeps, and ring as it wakes up if they were due. That costs a phase one piece. */
const PIECES = 15

/** Runs one turn over the pending commands: intent, planning, story, state. */
export async function runEngineCore(turn: Turn): Promise<GameState> {
  const startTime = now()
  const { engineState, gameSettings } = turn.gameState

  resetBetweenCommands(turn.gameState)
  filterPendingCommands(turn.gameState)
  engineState.ticks += 1
  engineState.seed = String(random()).slice(8)

  const { runAITask, tellLoss } = followTasks(turn.runAITask)
  const gameState = tellLoss(await runPhases({ ...turn, runAITask }))
  if (gameSettings.devLogging) {
    console.log(`Total Core execution took ${(now() - startTime) / 1000}s to run.`)
  }
  return resetPendingCommands(gameState)
}

async function runPhases({ gameState, worldState, runAITask, updateState, sendEvent }: Turn) {
  for (const [name, phase] of phases) {
    // In a record of its own, because the state before the last phase has been published.
    gameState = { ...gameState, engineState: { ...gameState.engineState, phase: name } }
    gameState = runHooks(gameState, worldState)
    if (name === 'State' && asksForRewrite(gameState)) return runSuperDev(gameState, runAITask)

    gameState = await runPhaseWithTimeout(name, phase, gameState, worldState, runAITask, sendEvent)
    if (gameState.engineState.abort) {
      console.log('abort')
      return gameState
    }
    if (name === 'Story') updateState?.(gameState)
  }
  return gameState
}

function asksForRewrite(gameState: GameState) {
  return getPendingCommands(gameState).some(({ input }) => input.toLowerCase().includes('/dev-super'))
}

/** A phase that takes too long goes on, but nobody waits for its result. */
export async function runPhaseWithTimeout(
  name: PhaseName,
  phase: Phase,
  gameState: GameState,
  worldState: WorldState,
  runAITask: RunAITask,
  sendEvent: SendEvent,
  timeout = sixMinutes,
) {
  let timer: ReturnType<typeof setInterval> | undefined
  const tooLate = new Promise<never>((_, reject) => {
    let left = PIECES
    timer = setInterval(() => {
      if (--left === 0) reject(new Error(`${name} phase timed out`))
    }, timeout / PIECES)
  })
  try {
    return await Promise.race([phase(gameState, worldState, runAITask, sendEvent), tooLate])
  } finally {
    clearInterval(timer)
  }
}

/** Clears what the last turn left for the players and for its own phases. */
export function resetBetweenCommands(gameState: GameState) {
  const { uiState, engineState, pastUpdates } = gameState
  uiState.gameMessage = ''
  delete uiState.gameError
  delete uiState.confirmationMessage
  engineState.abort = false
  gameState.systemResults = { tasks: {}, intent: {}, planning: {}, story: {} }
  pastUpdates.threatLevels = pastUpdates.threatLevels.slice(-100)
  return gameState
}

/** Drops the commands of those who skip the turn, and of nobody. */
export function filterPendingCommands(gameState: GameState) {
  const { partyState } = gameState
  if (!partyState.pendingCommands) return gameState
  const commands = Object.entries(partyState.pendingCommands).filter(
    ([, { type, player }]) => type !== 'SkipTurn' && findPlayer(gameState, player),
  )
  if (commands.length === 0) console.warn('No valid pending commands after filtering')
  partyState.pendingCommands = Object.fromEntries(commands)
  return gameState
}

/**
 * Empties the commands, and answers for those who can't, so that nobody waits for them. The state given may be the one
 * that was published with the story, and stays as it is.
 */
function resetPendingCommands(gameState: GameState): GameState {
  const players = Object.entries(gameState.players)
  const downed = players.filter(([, player]) => isDown(player))
  const pendingCommands = Object.fromEntries(
    players.length > 1
      ? downed.map(([player]) => [player, { type: 'Unconscious' as const, player, input: '' }])
      : [],
  )
  return { ...gameState, partyState: { ...gameState.partyState, pendingCommands } }
}
