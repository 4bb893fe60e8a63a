import type { RunAITask } from '../ai/aiTask'
import { getNextClasses, upgradeClass } from '../characters/classAdvancement'
import { confirmLearnSkill } from '../characters/confirmLearnSkill'
import { findPlayer, getPlayer } from '../characters/findCharacter'
import { resetWorld } from '../characters/resetWorld'
import { retireCharacter } from '../characters/retireCharacter'
import { unlockPerk } from '../characters/unlockPerk'
import { updateSettings } from '../game/updateSettings'
import { editInventory, equipItem } from '../items/inventoryCommands'
import { Command_Dynamic, type Command, type CommandType } from '../records/command'
import { hasEntry, setEntry } from '../records/entries'
import type { GameState } from '../records/gameState'
import type { WorldState } from '../world/worldState'
import type { SendValornEvent } from './phase'
import { runEngineCore } from './runEngineCore'
import { sendAs } from './sendAs'
import { getPendingCommand, getPendingCommands } from './turnRecords'

export interface CommandRun {
  /** Changed in place. */
  gameState: GameState
  worldState: WorldState
  command: Command
  runAITask: RunAITask
  /** Publishes a state that isn't the final one yet. */
  updateState?: (gameState: GameState) => void
  sendValornEvent: SendValornEvent
}

/** Runs an immediate command, or stores a turn command and runs the turn once everybody has one. */
export async function runValornCommand(run: CommandRun): Promise<GameState> {
  const { gameState, command, sendValornEvent } = run
  checkCommand(gameState, command)
  await sendAs(command.player, sendValornEvent)(
    { eventName: 'valorn_command_started', eventVariation: command.type },
    gameState,
  )
  if (isImmediate(command)) return handleCommand(run)

  addPendingCommand(gameState, command.player, command)
  return isReadyToProcessCommands(gameState) ? processNarrativeCommandsBatch(run) : gameState
}

/** What other party members' devices may ask for. */
const remoteTypes: CommandType[] = ['Continue', 'Action', 'Travel', 'SkipTurn', 'AskDM', 'FastForward']

/** Refuses a command of an unknown player, and from other devices everything but moves in the story. */
export function checkCommand(gameState: GameState, command: Command) {
  getPlayer(gameState, command.player)
  if (!command.isRemote) return
  const isMove = Command_Dynamic.safeParse(command).success && remoteTypes.includes(command.type)
  if (!isMove || command.input.toLowerCase().includes('/dev')) {
    throw new Error(`Another player's device can't send this command to ${command.player}`)
  }
}

/** Stores a player's command for the next turn, in place of an earlier one. */
export function addPendingCommand(gameState: GameState, player: string, command: Command): GameState {
  const { partyState } = gameState
  partyState.pendingCommands ??= {}
  setEntry(partyState.pendingCommands, findPlayer(gameState, player)?.key ?? player, command)
  return gameState
}

/** The turn begins once every player has a command, or as soon as a newcomer is to be introduced. */
export function isReadyToProcessCommands(gameState: GameState): boolean {
  const players = Object.keys(gameState.players)
  return (
    (players.length > 0 && players.every((player) => getPendingCommand(gameState, player))) ||
    getPendingCommands(gameState).some(({ type }) => type === 'IntroduceLocalPlayer')
  )
}

export function processNarrativeCommandsBatch({ sendValornEvent, ...run }: Omit<CommandRun, 'command'>) {
  return runEngineCore({ ...run, sendEvent: sendAs(undefined, sendValornEvent) })
}

/** Whether a command of this type runs at once, or waits for the turn. */
const immediateTypes = {
  Continue: false,
  Action: false,
  IntroduceLocalPlayer: false,
  EditInventory: true,
  UpdateSettings: true,
  LootNPC: false,
  retire: true,
  resetWorld: true,
  EquipItem: true,
  UnlockPerk: true,
  GetNextClasses: true,
  UpgradeClass: true,
  ConfirmLearnSkill: true,
  Travel: false,
  Event: false,
  SkipTurn: false,
  Unconscious: false,
  FastForward: true,
  Dev: false,
  AskDM: false,
} as const satisfies Record<CommandType, boolean>

type ImmediateType = {
  [Type in CommandType]: (typeof immediateTypes)[Type] extends true ? Type : never
}[CommandType]

export function isImmediate(command: Command): command is Command & { type: ImmediateType } {
  return hasEntry(immediateTypes, command.type) && immediateTypes[command.type]
}

/** Runs a command that doesn't wait for the turn. */
export async function handleCommand(run: CommandRun): Promise<GameState> {
  const { gameState, worldState, command, runAITask, updateState, sendValornEvent } = run
  switch (command.type as ImmediateType) {
    case 'EditInventory':
      return editInventory(gameState, worldState, command)
    case 'UpdateSettings':
      return updateSettings(gameState, command, updateState)
    case 'retire':
      return retireCharacter(gameState, worldState, command, runAITask)
    case 'resetWorld':
      return resetWorld(gameState, worldState, command, runAITask)
    case 'EquipItem':
      return equipItem(gameState, worldState, command)
    case 'UnlockPerk':
      return unlockPerk(gameState, worldState, command)
    case 'GetNextClasses':
      return getNextClasses(gameState, worldState, command, runAITask)
    case 'UpgradeClass':
      return upgradeClass(gameState, worldState, command)
    case 'ConfirmLearnSkill':
      return confirmLearnSkill(gameState, worldState, command, sendAs(command.player, sendValornEvent))
    case 'FastForward':
      return fastForward(run)
  }
}

/** Runs the turn with whatever commands there are. */
function fastForward({ command: { player }, sendValornEvent, ...run }: CommandRun) {
  addPendingCommand(run.gameState, player, { type: 'FastForward', input: 'Action: Fast Forward', player })
  return runEngineCore({ ...run, sendEvent: sendAs(player, sendValornEvent) })
}
