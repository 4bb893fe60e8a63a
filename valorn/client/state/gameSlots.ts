import type { ApolloClient } from '@apollo/client'
import { gql } from '@apollo/client'

import { isLostRequest, timeLimits } from '../../../foundation/graphql/lostRequests'
import { once } from '../../../foundation/graphql/once'
import type { Operation } from '../../../foundation/graphql/operations'
import { requestChange } from '../../../foundation/graphql/requestChange'
import {
  bringBack as bringBackUnsent,
  dropUnsavedOf,
  finishSaving,
  resumeSaving,
  saveNow,
} from '../../../foundation/saving/autosave'
import { readUnsent } from '../../../foundation/saving/outbox'
import type { SaveOutcome } from '../../../foundation/saving/Saver'
import { allUnsavedOf, unsavedOf } from '../../../foundation/saving/unsaved'
import type { ToastController } from '../../../kit'
import { convertToCurrentGameState, isSameGame, newShortId } from '../../engine'
import type { GameEngine, GameState } from '../../engine'
import { newerSave, savesAfter } from '../saves/newerSave'
import type { Saves } from '../saves/newerSave'
import { layOver, savedGameOf } from '../saves/savedGameOf'
import { firstFreeSlot, GAME_SAVER } from '../saves/slots'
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

const saverOf = (slotNumber: number) => `${GAME_SAVER} ${slotNumber}`
const unsavedIn = (slotNumber: number) => unsavedOf<Unsaved>(saverOf(slotNumber)).gameState

const savesIn = (slots: SavedGame[], slotNumber: number) =>
  slots.find((slot) => slot.slotNumber === slotNumber)?.saves

/** Whoever is given a game may keep it: what a saver holds is changed as it is sent. */
const copyOf = (gameState: GameState, gameConfig: Partial<GameState['gameConfig']> = {}): GameState => ({
  ...gameState,
  gameConfig: { ...gameState.gameConfig, ...gameConfig },
})

const accepted: SaveOutcome = { outcome: 'accepted', message: '' }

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
 * Nobody waits for a save, neither to play on nor to open a game. Each slot has a saver (`autosave`): it holds the slot's newest
 * game from the moment when it is saved until the service has it, and sends one at a time. Whoever opens a game that is still
 * held gets that one.
 *
 * The same game may be open on several devices. A saver looks at the slots before it sends, and `newerSave` decides: only a save
 * that ours goes on from is replaced. One that goes on from ours is taken over. If both were played on, ours moves to a slot of
 * its own, and whoever plays is told. Who comes back to the running game, or reads the list, has it compared, too.
 */
export function createGameSlots({ client, toast, getEngine, titleOf, isOver }: Surroundings) {
  /** Another one each time the app is started: two tabs of a browser are two devices. */
  const device = newShortId()
  let lastNumber = 0
  /** What each slot held when it was last saved from here, whether the service has it by now or not, or loaded. */
  const latest = new Map<number, GameState>()
  /** Games that somebody has just put in the slot of another one, as by "/save 3". */
  const replacing = new WeakSet<GameState>()
  /** What each of them has displaced that was still to be sent, until the service has answered. */
  const displaced = new WeakMap<GameState, GameState | undefined>()
  /** Slots of games that are only beginning. */
  const reserved = new Set<number>()
  /** The slots as they were last read. */
  let seen: SavedGame[] = []

  async function readSlots(variables = {}, timeLimit?: number) {
    const context = { timeLimit }
    const { data } = await client.query({ query: GET_SAVES, variables, fetchPolicy: 'no-cache', context })
    return (seen = (data?.valornSaves ?? []) as SavedGame[])
  }

  function savesAfterThese(before: Saves): Saves {
    const saves = savesAfter(before, device, lastNumber)
    lastNumber = saves[device]
    return saves
  }

  /** The same as at the last save, if nothing has happened since. */
  function savesOf(gameState: GameState, slotNumber: number): Saves {
    const last = latest.get(slotNumber)
    if (!last || !isSameGame(last, gameState)) return savesAfterThese(gameState.gameConfig.saves)
    // Without any, nobody would notice that it has landed on a newer one.
    return last.gameConfig.saves ?? {}
  }

  function save(gameState: GameState, slotNumber: number, mayReplace = false) {
    const saves = mayReplace ? savesAfterThese(savesIn(seen, slotNumber)) : savesOf(gameState, slotNumber)
    const copy = copyOf(gameState, { saveSlot: slotNumber, saves })
    return mayReplace ? replace(copy, slotNumber) : hold(copy)
  }

  /** If the service doesn't take the game, whoever named the slot is told so, and the slot is as before. */
  async function replace(copy: GameState, slotNumber: number) {
    const held = unsavedIn(slotNumber)
    const own = held && displaced.has(held) ? displaced.get(held) : held
    displaced.set(copy, own)
    replacing.add(copy)
    const result = await hold(copy)
    displaced.delete(copy)
    const isTaken = result.outcome === 'accepted' || result.outcome === 'lost'
    if (isTaken || unsavedIn(slotNumber) !== copy) return result
    if (own) void hold(own)
    else forget(slotNumber)
    return result
  }

  function forget(slotNumber: number) {
    dropUnsavedOf(saverOf(slotNumber))
    latest.delete(slotNumber)
  }

  /** Until the service has it. */
  function hold(gameState: GameState) {
    const { saveSlot } = gameState.gameConfig
    latest.set(saveSlot, gameState)
    return saveNow<Unsaved>(
      client,
      saverOf(saveSlot),
      { gameState },
      // The engine tells of a refusal, and which of two saves is newer stands in the games.
      { save: ({ gameState: newest = gameState }) => send(newest, saveSlot), refusal: null, held: null },
    )
  }

  async function send(gameState: GameState, slotNumber: number, isRepeated = false): Promise<SaveOutcome> {
    const isReplacing = replacing.delete(gameState)
    let slots: SavedGame[]
    try {
      slots = await readSlots()
    } catch (error) {
      return { outcome: isLostRequest(error) ? 'lost' : 'failed', message: (error as Error).message }
    }
    const newest = unsavedIn(slotNumber)
    // Signed out or deleted meanwhile.
    if (isOver() || !newest) return { outcome: 'failed', message: '' }
    if (replacing.has(newest)) return accepted

    const theirs = savesIn(slots, slotNumber)
    // What is there now makes way, also for what was played on from here meanwhile, but not what comes later.
    if (isReplacing) {
      for (const { gameConfig } of [gameState, newest]) gameConfig.saves = savesAfterThese(theirs)
    }
    const newer = newerSave(newest.gameConfig.saves, theirs)
    if (newer === 'theirs') return goOnThere(slotNumber)
    if (newer === 'neither') return goOnElsewhere(newest, slotNumber, slots)
    // Only its answer was lost.
    if (isRepeated && theirs && newer === 'same') return accepted
    const result = await requestChange(client, SAVE_GAME, once({ slotNumber, gameState }), {
      timeLimit: timeLimits.work,
      fetchPolicy: 'no-cache',
    })
    // Never without another look: the other device may have been quicker.
    return result.outcome === 'lost' && !isRepeated ? send(gameState, slotNumber, true) : result
  }

  /** Takes over the other device's game, if this one is running. */
  function goOnThere(slotNumber: number) {
    dropUnsavedOf(saverOf(slotNumber))
    void followGame()
    return accepted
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

  /** Which is newer, the running game or the one in its slot. What is under way here looks for itself in the end. */
  function compareRunning(slots: SavedGame[]) {
    const engine = getEngine()
    const gameState = engine.getGameState()
    const { saveSlot = 0 } = gameState?.gameConfig ?? {}
    const theirs = savesIn(slots, saveSlot)
    if (!gameState || !theirs || engine.isRunningCommand || unsavedIn(saveSlot) || isOver()) return 'same'
    const newer = newerSave(savesOf(gameState, saveSlot), theirs)
    // A slow save of an older game has taken its place. The engine tells when it fails.
    if (newer === 'ours' || newer === 'neither') engine.saveGame(saveSlot).catch(() => {})
    return newer
  }

  async function follow() {
    const engine = getEngine()
    if (!engine.getGameState() || engine.isRunningCommand) return
    if (compareRunning(await readSlots(once({}), LONGEST_LOOK)) !== 'theirs') return
    const before = engine.getGameState()!
    // The engine tells when it fails.
    await engine.reloadGame(() => isSameGame(before, engine.getGameState()!)).catch(() => {})
  }
  let following: Promise<void> | undefined

  /** Somebody comes back to the running game: goes on with what another device has played of it. Never fails. */
  function followGame() {
    following ??= follow()
      .catch((error) => console.warn('Whether another device has played this game is unknown:', error))
      .finally(() => (following = undefined))
    return following
  }

  return {
    save,
    followGame,

    /**
     * What was played before the phone ended the app, or an outage closed it, and the service doesn't have. It stays on the device
     * until then.
     */
    bringBack() {
      bringBackUnsent(readUnsent([GAME_SAVER]))
      for (const { key, unsaved } of allUnsavedOf<Unsaved>(GAME_SAVER)) {
        try {
          void hold(convertToCurrentGameState(unsaved.gameState))
          void resumeSaving(
            key,
            () => ({}),
            async () => true,
          )
        } catch (error) {
          console.warn(`The ${key} that was left unsent can't be read:`, error)
          dropUnsavedOf(key)
        }
      }
    },

    /** Keeps a slot for a game that is only beginning. Gives the saves that it may replace. */
    reserve(slotNumber: number) {
      reserved.add(slotNumber)
      // What is still held here is what the list shows.
      return unsavedIn(slotNumber)?.gameConfig.saves ?? savesIn(seen, slotNumber)
    },

    release: (slotNumber: number) => void reserved.delete(slotNumber),

    /** The game in this slot, if the service doesn't have it yet. */
    getUnsaved(slotNumber: number) {
      const gameState = unsavedIn(slotNumber)
      return gameState && copyOf(gameState)
    },

    /** Lets what is on its way to a slot arrive. */
    finish: (slotNumber: number) => finishSaving(saverOf(slotNumber)),

    noteLoaded(gameState: GameState, slotNumber: number) {
      // A long game takes 20 MB. One that was left is needed only until it is saved.
      const runningSlot = getEngine().getGameState()?.gameConfig.saveSlot
      for (const slot of latest.keys()) {
        if (slot !== runningSlot && !unsavedIn(slot)) latest.delete(slot)
      }
      latest.set(slotNumber, gameState)
    },

    forget,

    /** Each slot with the game that opens from it. */
    async list() {
      const slots = await readSlots()
      const running = compareRunning(slots) === 'theirs' ? undefined : getEngine().getGameState()
      const games = [...[...latest.keys()].map(unsavedIn), running].filter(
        (gameState) => gameState !== undefined,
      )
      return layOver(
        slots,
        games.map((gameState) => savedGameOf(gameState, titleOf)),
      )
    },

    /** The first slot that holds no game, on the service or here. */
    findFreeSlot: async () => freeSlotBeside(await readSlots()),
  }
}
