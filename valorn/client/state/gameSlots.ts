import type { ApolloClient } from '@apollo/client'
import { gql } from '@apollo/client'

import { isLostRequest, timeLimits } from '../../../foundation/graphql/lostRequests'
import { once } from '../../../foundation/graphql/once'
import type { Operation } from '../../../foundation/graphql/operations'
import { requestChange } from '../../../foundation/graphql/requestChange'
import { dropUnsavedOf, finishSaving, saveNow } from '../../../foundation/saving/autosave'
import { forgetUnsent, readUnsent } from '../../../foundation/saving/outbox'
import type { SaveOutcome } from '../../../foundation/saving/Saver'
import { unsavedOf } from '../../../foundation/saving/unsaved'
import type { ToastController } from '../../../kit'
import { convertToCurrentGameState, isSameGame, newShortId } from '../../engine'
import type { GameEngine, GameState } from '../../engine'
import { newerSave, savesAfter } from '../saves/newerSave'
import type { Saves } from '../saves/newerSave'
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

const SAVER = 'valorn game'
const saverOf = (slotNumber: number) => `${SAVER} ${slotNumber}`
const getUnsaved = (slotNumber: number) => unsavedOf<Unsaved>(saverOf(slotNumber)).gameState

const savesIn = (slots: SavedGame[], slotNumber: number) =>
  slots.find((slot) => slot.slotNumber === slotNumber)?.saves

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
 * The same game may be open on several devices. Each save tells by its `saves` which others lie on the way to it, and one rule
 * decides: only a save that ours goes on from is replaced. One that goes on from ours is taken over. If both were played on,
 * ours moves to a slot of its own, and whoever plays is told. A device looks before it saves, and when somebody comes back to
 * the game. "/save 3" and a new game go on from what is in their slot when somebody asks for them, not from what comes later.
 *
 * Who waits for whom:
 * - Nobody who plays waits for a save.
 * - The engine's `SavedGames` lets the requests for a slot go one by one. A save that waits there takes the newest game along.
 * - Here it waits for a look at the slots.
 * - `saveNow` holds the game until the service has it, and sends it again after a loss.
 * - Who loads a game waits for the saves on their way to its slot, and gets what couldn't be saved.
 */
export function createGameSlots({ client, toast, getEngine, titleOf, isOver }: Surroundings) {
  /** Another one each time the app is started: two tabs of a browser are two devices. */
  const device = newShortId()
  let lastNumber = 0
  /** What each slot held when it was last saved from here, whether the service has it by now or not, or loaded. */
  const latest = new Map<number, GameState>()
  /** Slots that a game is about to take. */
  const reserved = new Set<number>()
  /** The slots as they were last read. */
  let seen: SavedGame[] = []

  async function readSlots(variables = {}, timeLimit?: number) {
    const context = { timeLimit }
    const { data } = await client.query({ query: GET_SAVES, variables, fetchPolicy: 'no-cache', context })
    return (seen = (data?.valornSaves ?? []) as SavedGame[])
  }

  function numbered(before: Saves): Saves {
    const saves = savesAfter(before, device, lastNumber)
    lastNumber = saves[device]
    return saves
  }

  /** The same as at the last save, if nothing has happened since. */
  function savesOf(gameState: GameState, slotNumber = gameState.gameConfig.saveSlot): Saves {
    const last = latest.get(slotNumber)
    if (!last || !isSameGame(last, gameState)) return numbered(gameState.gameConfig.saves)
    // Without any, nobody would notice that it has landed on a newer one.
    return last.gameConfig.saves ?? {}
  }

  async function save(gameState: GameState, slotNumber: number, mayReplace = false): Promise<SaveOutcome> {
    if (!mayReplace) return keep(gameState, slotNumber, savesOf(gameState, slotNumber))
    reserved.add(slotNumber)
    const slots = await readSlots(once({}), LONGEST_LOOK).catch(() => seen)
    reserved.delete(slotNumber)
    if (isOver()) return { outcome: 'failed', message: '' }
    return keep(gameState, slotNumber, numbered(savesIn(slots, slotNumber)))
  }

  /** Until the service has it. */
  function keep(gameState: GameState, slotNumber: number, saves: Saves) {
    const copy = { ...gameState, gameConfig: { ...gameState.gameConfig, saveSlot: slotNumber, saves } }
    latest.set(slotNumber, copy)
    return saveNow<Unsaved>(
      client,
      saverOf(slotNumber),
      { gameState: copy },
      // The engine tells of a refusal, and which of two saves is newer stands in the games.
      { save: ({ gameState = copy }) => send(gameState, slotNumber), refusal: null, held: null },
    )
  }

  /** Another app is in front, and the phone may end this one before these saves begin. */
  function keepWaiting() {
    for (const { gameState, slot } of getEngine().waitingSaves) {
      void keep(gameState, slot, savesOf(gameState, slot))
    }
  }

  /** What was played before the phone ended the app, and the service doesn't have. */
  function bringBack() {
    for (const { key, changes } of readUnsent([SAVER])) {
      forgetUnsent(key)
      try {
        const gameState = convertToCurrentGameState(changes[0].value as GameState)
        const { saveSlot, saves = {} } = gameState.gameConfig
        void keep(gameState, saveSlot, saves)
      } catch (error) {
        console.warn(`The ${key} that was left unsent can't be read:`, error)
      }
    }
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

    const newer = newerSave(newest.gameConfig.saves, savesIn(slots, slotNumber))
    if (newer === 'theirs') return goOnThere(slotNumber)
    if (newer === 'neither') return goOnElsewhere(newest, slotNumber, slots)
    // Only its answer was lost.
    if (newer === 'same' && isRepeated) return { outcome: 'accepted', message: '' }
    const result = await requestChange(client, SAVE_GAME, once({ slotNumber, gameState }), {
      timeLimit: timeLimits.work,
      fetchPolicy: 'no-cache',
    })
    // Never without another look: the other device may have been quicker.
    return result.outcome === 'lost' && !isRepeated ? send(gameState, slotNumber, true) : result
  }

  /** Takes over the other device's game, if this one is running. */
  function goOnThere(slotNumber: number): SaveOutcome {
    if (getEngine().getGameState()?.gameConfig.saveSlot === slotNumber) void reload(slotNumber)
    return { outcome: 'accepted', message: '' }
  }

  async function reload(slotNumber: number) {
    const engine = getEngine()
    const last = latest.get(slotNumber)
    const mayOpen = () => {
      const gameState = engine.getGameState()
      return (
        !engine.isRunningCommand &&
        gameState?.gameConfig.saveSlot === slotNumber &&
        last !== undefined &&
        isSameGame(last, gameState)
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
    const taken = slots.map(({ slotNumber }) => slotNumber)
    return firstFreeSlot([...taken, ...latest.keys(), ...reserved, saveSlot])
  }

  /** Of the running game and what its slot holds. What is under way here looks for itself in the end. */
  function newerOfRunning(slots: SavedGame[]) {
    const engine = getEngine()
    const gameState = engine.getGameState()
    if (!gameState || engine.isRunningCommand || getUnsaved(gameState.gameConfig.saveSlot)) return 'same'
    const theirs = savesIn(slots, gameState.gameConfig.saveSlot)
    return theirs ? newerSave(savesOf(gameState), theirs) : 'same'
  }

  /** Nobody waits for it, and the engine tells when it fails. */
  function saveRunning() {
    const engine = getEngine()
    engine.saveGame(engine.getGameState()!.gameConfig.saveSlot).catch(() => {})
  }

  async function follow() {
    const engine = getEngine()
    if (!engine.getGameState() || engine.isRunningCommand) return
    const newer = newerOfRunning(await readSlots(once({}), LONGEST_LOOK))
    if (newer === 'same' || isOver()) return
    if (newer === 'theirs') await reload(engine.getGameState()!.gameConfig.saveSlot)
    // Ours may even be the newer one, if a slow save has taken its place since.
    else saveRunning()
  }
  let following: Promise<void> | undefined

  return {
    save,
    bringBack,
    keepWaiting,

    /** Keeps a slot for a game that is only beginning. Gives the saves that it may replace. */
    reserve(slotNumber: number) {
      reserved.add(slotNumber)
      return savesIn(seen, slotNumber)
    },

    release: (slotNumber: number) => void reserved.delete(slotNumber),

    /** The game in this slot as far as the service doesn't have it, once that was tried again. */
    async finish(slotNumber: number) {
      await finishSaving(saverOf(slotNumber))
      return getUnsaved(slotNumber)
    },

    noteLoaded(gameState: GameState, slotNumber: number) {
      // A long game takes 20 MB. One that was left is needed only until it is saved.
      const runningSlot = getEngine().getGameState()?.gameConfig.saveSlot
      for (const slot of latest.keys()) {
        if (slot !== runningSlot && !getUnsaved(slot)) latest.delete(slot)
      }
      latest.set(slotNumber, gameState)
    },

    forget(slotNumber: number) {
      dropUnsavedOf(saverOf(slotNumber))
      latest.delete(slotNumber)
    },

    /** Each slot with the game that opens from it. */
    async list() {
      const slots = await readSlots()
      const newer = newerOfRunning(slots)
      // Whoever opens another game from the list doesn't come back to this one.
      if (newer === 'ours' || newer === 'neither') saveRunning()
      const running = newer === 'theirs' ? undefined : getEngine().getGameState()
      const unsaved = [...latest.keys()].map(getUnsaved)
      const games = [...unsaved, running].filter((gameState) => gameState !== undefined)
      return layOver(
        slots,
        games.map((gameState) => savedGameOf(gameState, titleOf)),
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
