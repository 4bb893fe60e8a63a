import type { ApolloClient } from '@apollo/client'
import { gql } from '@apollo/client'

import { dropUnsavedOf, finishSaving, saveNow, unsavedOf } from '../../../foundation/graphql/autosave'
import type { SaveOutcome } from '../../../foundation/graphql/autosave'
import { isLostRequest, timeLimits } from '../../../foundation/graphql/lostRequests'
import { once } from '../../../foundation/graphql/once'
import type { Operation } from '../../../foundation/graphql/operations'
import { requestChange } from '../../../foundation/graphql/requestChange'
import type { ToastController } from '../../../kit'
import { isSameGame, newShortId } from '../../engine'
import type { GameEngine, GameState } from '../../engine'
import { layOver, savedGameOf } from '../saves/savedGameOf'
import { firstFreeSlot } from '../saves/slots'
import type { SavedGame } from './ValornState'

const SAVE_GAME: Operation<'ValornSaveGame'> = gql`
  mutation ValornSaveGame($slotNumber: Int!, $gameState: JSONObject!) {
    valornSaveGame(slotNumber: $slotNumber, gameState: $gameState) {
      success
      message
    }
  }
`
const GET_SAVES: Operation<'ValornSaves'> = gql`
  query ValornSaves {
    valornSaves
  }
`

/** What a slot's saver holds until the service has it. */
interface Unsaved {
  gameState: GameState
}

const saverOf = (slotNumber: number) => `valorn game ${slotNumber}`
const getUnsaved = (slotNumber: number) => unsavedOf<Unsaved>(saverOf(slotNumber)).gameState

const saveIdIn = (slots: SavedGame[], slotNumber: number) =>
  slots.find((slot) => slot.slotNumber === slotNumber)?.saveId

/** In milliseconds: who comes back to a game doesn't wait longer for news of it. */
const LONGEST_LOOK = 5000

interface Surroundings {
  client: ApolloClient
  toast: ToastController
  getEngine: () => GameEngine
  titleOf: (worldShortId: string) => string | undefined
  /** Whoever these games belong to has signed out. */
  isOver: () => boolean
}

/**
 * The slots as the service has them, with the games that are newer here.
 *
 * The same game may be open on several devices. Each save has an id, by which a device learns that another one has saved
 * there since. It looks before it saves, and when somebody comes back to the game. Neither game is lost then: one in which
 * nothing has happened here goes on as it was played there, any other goes on in a slot of its own.
 */
export function createGameSlots({ client, toast, getEngine, titleOf, isOver }: Surroundings) {
  /** Slots of games that are only beginning. */
  const reserved = new Set<number>()
  /** The slots that were saved in from here, whether the service knows of it by now or not. */
  const played = new Set<number>()
  /** The saves that were sent from here, answered or not, and those that went on from. One without an id tells nothing. */
  const known = new Set<string | undefined>([undefined])
  /** What each slot held when it was last saved from here, or loaded. */
  const settled = new Map<number, GameState>()
  /** Slots where another game is to take the place of what the next look finds. */
  const replaceable = new Set<number>()

  async function readSlots(variables = {}, timeLimit?: number) {
    const context = { timeLimit }
    const { data } = await client.query({ query: GET_SAVES, variables, fetchPolicy: 'no-cache', context })
    return (data?.valornSaves ?? []) as SavedGame[]
  }

  function save(gameState: GameState, slotNumber: number, mayReplace = false) {
    const { gameConfig } = gameState
    const saveId = newShortId()
    known.add(gameConfig.saveId).add(saveId)
    played.add(slotNumber)
    if (mayReplace) replaceable.add(slotNumber)
    const copy = { ...gameState, gameConfig: { ...gameConfig, saveSlot: slotNumber, saveId } }
    return saveNow<Unsaved>(
      client,
      saverOf(slotNumber),
      { gameState: copy },
      // The engine tells of a refusal.
      { save: ({ gameState = copy }) => send(gameState, slotNumber), refusal: null },
    )
  }

  async function send(gameState: GameState, slotNumber: number, isRepeated = false): Promise<SaveOutcome> {
    let slots: SavedGame[]
    try {
      slots = await readSlots()
    } catch (error) {
      return { outcome: isLostRequest(error) ? 'lost' : 'failed', message: (error as Error).message }
    }
    // Signed out or deleted meanwhile.
    const newest = getUnsaved(slotNumber)
    if (isOver() || !newest) return { outcome: 'failed', message: '' }

    const saveId = saveIdIn(slots, slotNumber)
    if (replaceable.delete(slotNumber)) known.add(saveId)
    if (!known.has(saveId)) {
      return isSettled(newest) ? goOnThere(slotNumber) : goOnElsewhere(newest, slotNumber, slots)
    }
    const result = await requestChange(client, SAVE_GAME, once({ slotNumber, gameState }), {
      timeLimit: timeLimits.work,
      fetchPolicy: 'no-cache',
    })
    if (result.outcome === 'accepted') settled.set(slotNumber, gameState)
    // Never without another look: the other device may have been quicker.
    return result.outcome === 'lost' && !isRepeated ? send(gameState, slotNumber, true) : result
  }

  /** Nothing has happened in the game since it was last saved from here, or loaded. */
  function isSettled(gameState: GameState, last = settled.get(gameState.gameConfig.saveSlot)) {
    return last !== undefined && isSameGame(last, gameState)
  }

  /** Takes over the other device's game, if this one is running. */
  function goOnThere(slotNumber: number): SaveOutcome {
    if (getEngine().getGameState()?.gameConfig.saveSlot === slotNumber) void reload(slotNumber)
    return { outcome: 'accepted', message: '' }
  }

  async function reload(slotNumber: number) {
    const engine = getEngine()
    const last = settled.get(slotNumber)
    const mayOpen = () => {
      const gameState = engine.getGameState()
      return (
        !engine.isRunningCommand &&
        gameState?.gameConfig.saveSlot === slotNumber &&
        isSettled(gameState, last)
      )
    }
    // The engine tells when it fails.
    await engine.reloadGame(mayOpen).catch(() => {})
  }

  /** Leaves the slot to the other device. */
  function goOnElsewhere(gameState: GameState, slotNumber: number, slots: SavedGame[]) {
    const freeSlot = freeSlotBeside(slots)
    dropUnsavedOf(saverOf(slotNumber))
    const outcome = save(gameState, freeSlot)
    getEngine().moveGame(slotNumber, freeSlot)
    toast.show(
      `The game in slot ${slotNumber} was played on another device, too. What you played here goes on in slot ${freeSlot}.`,
      { duration: 10_000, customData: { type: 'warning' } },
    )
    return outcome
  }

  function freeSlotBeside(slots: SavedGame[]) {
    const { saveSlot = 0 } = getEngine().getGameState()?.gameConfig ?? {}
    return firstFreeSlot([...slots.map(({ slotNumber }) => slotNumber), ...played, ...reserved, saveSlot])
  }

  /** The running game, if another device has played on in its slot. What is under way here looks for itself in the end. */
  function getOvertaken(slots: SavedGame[]) {
    const engine = getEngine()
    const gameState = engine.getGameState()
    if (!gameState || engine.isRunningCommand) return undefined
    const { saveSlot, saveId } = gameState.gameConfig
    const latest = saveIdIn(slots, saveSlot)
    return known.has(latest) || latest === saveId || reserved.has(saveSlot) ? undefined : gameState
  }

  async function follow() {
    const engine = getEngine()
    if (!engine.getGameState() || engine.isRunningCommand) return
    const overtaken = getOvertaken(await readSlots(once({}), LONGEST_LOOK))
    if (!overtaken || isOver()) return
    const { saveSlot } = overtaken.gameConfig
    if (isSettled(overtaken)) await reload(saveSlot)
    // Nobody waits for a save, and the engine tells when it fails.
    else engine.saveGame(saveSlot).catch(() => {})
  }
  let following: Promise<void> | undefined

  return {
    reserved,
    save,

    /** The game in this slot as far as the service doesn't have it, once that was tried again. */
    async finish(slotNumber: number) {
      await finishSaving(saverOf(slotNumber))
      return getUnsaved(slotNumber)
    },

    noteLoaded(gameState: GameState, slotNumber: number) {
      // A long game takes 20 MB. One that was left is needed only until it is saved.
      const runningSlot = getEngine().getGameState()?.gameConfig.saveSlot
      for (const slot of settled.keys()) {
        if (slot !== runningSlot && !getUnsaved(slot)) settled.delete(slot)
      }
      settled.set(slotNumber, gameState)
    },

    forget(slotNumber: number) {
      dropUnsavedOf(saverOf(slotNumber))
      played.delete(slotNumber)
    },

    /** Each slot with the game that opens from it. */
    async list() {
      const slots = await readSlots()
      const overtaken = getOvertaken(slots)
      const running = overtaken && isSettled(overtaken) ? undefined : getEngine().getGameState()
      const newer = [...[...played].map(getUnsaved), running].filter((gameState) => gameState !== undefined)
      return layOver(
        slots,
        newer.map((gameState) => savedGameOf(gameState, titleOf)),
      )
    },

    /** The first slot that holds no game, on the service or here. */
    findFreeSlot: async () => freeSlotBeside(await readSlots()),

    /** Somebody comes back to the running game: goes on with what another device has played of it. Never fails. */
    followGame() {
      following ??= follow()
        .catch((error) => console.warn('Whether another device has played this game is unknown:', error))
        .finally(() => (following = undefined))
      return following
    },
  }
}
