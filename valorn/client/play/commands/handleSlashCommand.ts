/*
 * Turns a typed text into one operation of the game when it holds a command word.
 * handleSlashCommand clears the input, turns away what is for developers, asks chooseCommand for a
 * function and calls it with the submission; with no match it puts the text back and returns
 * false. chooseCommand only picks, and the chosen function does the work with the operations
 * passed in.
 */
import type { ToastOptions } from '../../../../kit'
import type { GameState, ValornWorldConfig, WorldState } from '../../../engine'
import { readSlot } from '../../saves/slots'
import type { ValornState } from '../../state/ValornState'

type Operations = Pick<ValornState, 'undo' | 'saveGame' | 'loadGame' | 'loadFeedback' | 'runCommand'>

export type PlayMode = 'game' | 'state' | 'tasks'

interface Submission extends Operations {
  /** What the player typed. */
  action: string
  gameState?: GameState
  worldState?: WorldState
  isDeveloper: boolean
  userId: string
  /** The key of whoever acts. */
  localPlayerName: string
  /** Leads to the list of saved games. */
  showGames: () => void
  setInputText: (text: string) => void
  setMode: (mode: PlayMode) => void
  editWorld: (world: ValornWorldConfig) => void
  showToast: (text: string, options?: ToastOptions) => void
}

/**
 * Carries out what the player typed if it is a command, and tells whether it was. The command words count anywhere
 * in the text, in small letters only, and the first of the list wins. Nothing is waited for.
 */
export function handleSlashCommand(submission: Submission): boolean {
  const { action, gameState, worldState, isDeveloper, setInputText } = submission
  // Until both are there nothing runs and the input isn't cleared; true still marks the text as
  // handled.
  if (!gameState || !worldState) return true

  setInputText('')
  const isFeedback = /^\/load-feedback-(before|after)/.test(action)
  // Others get no message here: the input is already empty, and true ends the matter.
  if (!isDeveloper && (isFeedback || action.toLowerCase().includes('/dev-super'))) return true

  const command = chooseCommand(action)
  if (!command) {
    setInputText(action)
    return false
  }
  // Whoever asked has been told of a failure by then.
  Promise.resolve(command({ ...submission, gameState, worldState })).catch((error) =>
    console.warn(`"${action}" failed:`, error),
  )
  return true
}

/**
 * After the guard both states are known to be there, so the commands needn't check again.
 */
type Loaded = Submission & { gameState: GameState; worldState: WorldState }

/**
 * The order decides where words overlap: feedback comes before "/load", which its own word
 * contains, and "/dev /add rope" edits the inventory because "/add" is tested before "/dev".
 */
function chooseCommand(action: string): ((submission: Loaded) => unknown) | undefined {
  // "/load-feedback-after C0FFEE00" gives "C0FFEE00".
  const feedbackId = /^\/load-feedback-(before|after)/.test(action) && action.split(' ')[1]

  if (action.includes('/save')) return save
  if (feedbackId) {
    const kind = action.includes('before') ? 'before' : 'after'
    return ({ loadFeedback }) => loadFeedback(feedbackId, kind)
  }
  if (action.includes('/load')) return load
  if (action.includes('/state')) return ({ setMode }) => setMode('state')
  if (action.includes('/reset-character')) return ({ showGames }) => showGames()
  if (action.includes('/undo'))
    return ({ undo, showToast }) => undo() || showToast('There is nothing to take back')
  if (action.includes('/add') || action.includes('/remove')) {
    return ({ runCommand, localPlayerName: player }) =>
      runCommand({ type: 'EditInventory', input: action, player })
  }
  if (action.startsWith('/dev')) {
    return ({ runCommand, localPlayerName: player }) => runCommand({ type: 'Dev', input: action, player })
  }
  if (action.includes('/tasks')) return ({ setMode }) => setMode('tasks')
  if (action.includes('/editWorld')) return editWorld
  return undefined
}

/** Saves in the slot named, else in the game's own. */
function save({ action, gameState, saveGame, showToast }: Loaded) {
  const { gameConfig, gameSettings } = gameState
  const slot = slotAfter(action, '/save', gameConfig.saveSlot)
  // Zero is turned away along with what can't be read as a slot.
  if (!slot) return showToast(noSlot)
  if (gameSettings.devLogging) console.log(`Saving in slot ${slot}`)
  return saveGame(slot)
}

function load({ action, gameState, loadGame, showToast }: Loaded) {
  const slot = slotAfter(action, '/load', 1)
  if (!slot) return showToast(noSlot)
  if (gameState.gameSettings.devLogging) console.log(`Loading from slot ${action.split('/load')[1]}`)
  return loadGame(slot)
}

const noSlot = 'Slots are whole numbers from 1 on'

function slotAfter(action: string, word: string, usualSlot: number) {
  // The callers' word is known to be in the text, so there is a second part: "/save 2 /save 3"
  // gives " 2 ", and the later slot is ignored. Blank means the usual slot.
  const text = action.split(word)[1]
  return text.trim() ? readSlot(text) : usualSlot
}

/**
 * The editWorld taken from the submission hides this function's own name, so the call below goes
 * to the operation passed in and doesn't recurse.
 */
function editWorld({ worldState, isDeveloper, userId, editWorld, showToast }: Loaded) {
  if (!isDeveloper) return showToast('Only developers can edit worlds')
  const { worldId, worldShortId, worldTitle, worldConfig } = worldState
  const time = new Date().toISOString()
  editWorld({
    id: worldId,
    shortId: worldShortId,
    userId,
    title: worldTitle,
    valornVersion: String(worldConfig.valornVersion),
    worldConfig,
    createdAt: time,
    updatedAt: time,
  })
}
