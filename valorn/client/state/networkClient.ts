import { gql } from '@apollo/client'
import type { ApolloClient, OperationVariables, TypedDocumentNode } from '@apollo/client'

import { askAgainAbout } from '../../../foundation/graphql/askAgainAbout'
import { askSparingly } from '../../../foundation/graphql/askSparingly'
import { isLostRequest, timeLimits } from '../../../foundation/graphql/lostRequests'
import { once } from '../../../foundation/graphql/once'
import type { Operation } from '../../../foundation/graphql/operations'
import { requestChange } from '../../../foundation/graphql/requestChange'
import type { Answered } from '../../../foundation/graphql/requestChange'
import { NO_ANSWER, worded } from '../../../foundation/graphql/useServiceChange'
import { unlessLeft } from '../../../foundation/identity/unlessLeft'
import type { ToastController } from '../../../kit'
import { convertToCurrentGameState } from '../../engine'
import type {
  Command,
  GameEngine,
  GameState,
  NetworkClient,
  Outcome,
  ValornWorldConfig,
  ValornWorldInput,
} from '../../engine'
import { createGameSlots } from './gameSlots'
import type { TellFailure } from './tellFailure'
import type { SavedGame } from './ValornState'

const REMOTE_COMMAND: Operation<'RemoteCommand'> = gql`
  mutation RemoteCommand($partyShortId: String, $command: JSONObject!) {
    valornCommand(partyShortId: $partyShortId, command: $command) {
      code
      success
      message
    }
  }
`
const RUN_AI_TASK: Operation<'ValornRunAITask'> = gql`
  mutation ValornRunAITask($params: JSONObject!) {
    valornRunAITask(params: $params) {
      result
      embeddings
      success
      message
    }
  }
`
const LOAD_GAME: Operation<'ValornLoadGame'> = gql`
  mutation ValornLoadGame($params: JSONObject!) {
    valornLoadGame(params: $params) {
      savedGame
    }
  }
`
const LOAD_WORLD: Operation<'ValornWorldConfig'> = gql`
  query ValornWorldConfig($worldShortId: String!) {
    valornWorld(worldShortId: $worldShortId) {
      id
      shortId
      title
      updatedAt
      worldConfig
    }
  }
`
const LOAD_FEEDBACK: Operation<'ValornLoadFeedback'> = gql`
  mutation ValornLoadFeedback($uuid: String!, $loadType: String!) {
    valornLoadFeedback(uuid: $uuid, loadType: $loadType) {
      gameState
    }
  }
`
const DELETE_SAVE: Operation<'DeleteSave'> = gql`
  mutation DeleteSave($slotNumber: Int!) {
    valornDeleteGame(slotNumber: $slotNumber) {
      success
      message
    }
  }
`
const CREATE_WORLD: Operation<'CreateValornWorld'> = gql`
  mutation CreateValornWorld($input: ValornWorldInput) {
    valornCreateWorld(input: $input) {
      success
      message
      valornWorld {
        id
        shortId
        title
        worldConfig
        updatedAt
      }
    }
  }
`
const UPDATE_WORLD: Operation<'UpdateValornWorld'> = gql`
  mutation UpdateValornWorld($input: ValornWorldInput!) {
    valornUpdateWorld(input: $input) {
      success
      message
      valornWorld {
        id
        shortId
        title
        worldConfig
        updatedAt
      }
    }
  }
`
const DELETE_WORLD: Operation<'DeleteValornWorld'> = gql`
  mutation DeleteValornWorld($input: ValornWorldInput!) {
    valornDeleteWorld(input: $input) {
      success
      message
      valornWorld {
        id
      }
    }
  }
`
export const GET_WORLDS: Operation<'GetValornWorlds'> = gql`
  query GetValornWorlds {
    valornWorlds {
      id
      shortId
      userId
      title
      valornVersion
      worldConfig
      createdAt
      updatedAt
    }
  }
`

export interface ServiceClient extends NetworkClient {
  /** Tells the other devices of a party what a player does. */
  sendCommand(command: Command, partyShortId: string): Promise<Outcome>
  getSaves(): Promise<SavedGame[]>
  /** The first slot that holds no game, on the service or here. */
  findFreeSlot(): Promise<number>
  /** Goes on with what another device has played of the running game, if one has. */
  followGame(): Promise<void>
  /** Whose games these are has signed out: what still runs must not reach the next person's. */
  end(): void
  /** Takes up again what has ended, as when the code is replaced under a running game. */
  begin(): void
  /** Keeps a slot for a game that is only beginning. Gives the saves that it may replace. */
  reserve(slotNumber: number): SavedGame['saves']
  release(slotNumber: number): void
}

/** The schema knows worlds and games as free JSON only. These are the fields that hold them. */
interface StoredRecords {
  valornWorld: ValornWorldConfig
  valornWorlds: ValornWorldConfig[]
  gameState: GameState
}

/** Reads worlds and games from an answer; nothing where it has none. */
export const readRecord = <Field extends keyof StoredRecords>(answer: unknown, field: Field) =>
  (answer as Partial<StoredRecords> | null | undefined)?.[field] ?? undefined

/** Whole games and worlds take their time, and so does what the AI makes. */
export const longWait = { timeLimit: timeLimits.work }

/** The engine's way to the service. Whoever plays is told here when a request fails, unless the engine tells. */
export function createNetworkClient(
  client: ApolloClient,
  toast: ToastController,
  tellFailure: TellFailure,
  getEngine: () => GameEngine,
): ServiceClient {
  let isOver = false
  const gameSlots = createGameSlots({
    client,
    toast,
    getEngine,
    // The world of a game was loaded before the game began, but maybe by an earlier start of the app.
    titleOf: (worldShortId) =>
      client.readQuery({ query: LOAD_WORLD, variables: { worldShortId } })?.valornWorld?.title,
    isOver: () => isOver,
  })

  function checkOwner() {
    if (isOver) throw new Error('The game has ended')
  }

  async function send<Data, Variables extends OperationVariables>(
    mutation: TypedDocumentNode<Data, Variables>,
    variables: NoInfer<Variables>,
  ): Promise<Data | undefined> {
    checkOwner()
    const { data } = await unlessLeft(
      client.mutate<Data, OperationVariables>({
        mutation,
        variables,
        context: longWait,
        // A whole game is too much to keep in the cache, and nobody would look for it there.
        fetchPolicy: 'no-cache',
      }),
    )
    return data
  }

  /** Tells why a world wasn't changed, and shows what has become of the list. */
  async function changeWorlds<Data extends Record<string, Answered>, Variables extends OperationVariables>(
    mutation: TypedDocumentNode<Data, Variables>,
    variables: NoInfer<Variables>,
    { failure, loss = NO_ANSWER, duration = 1000 }: { failure: string; loss?: string; duration?: number },
  ) {
    checkOwner()
    const { outcome, answer, message } = await unlessLeft(
      requestChange(client, mutation, variables, longWait),
    )
    if (outcome === 'accepted') return answer
    void askAgainAbout(client, ['valornWorlds'])
    if (outcome === 'lost') throw tellFailure(new Error(loss), loss)
    throw tellFailure(new Error(message || failure), failure, { duration })
  }

  /** Tells what went wrong before the caller hears of it. */
  async function telling<Result>(
    work: () => Promise<Result>,
    fallbackMessage: string,
    options?: { duration?: number; message?: string },
  ) {
    try {
      return await work()
    } catch (error) {
      throw tellFailure(error, fallbackMessage, options)
    }
  }

  /** Tells why the list of games can't be read. */
  const tellingOfSaves = <Result>(work: () => Promise<Result>) =>
    telling(work, 'Failed to fetch saves', { message: 'Failed to fetch saves' })

  const findFreeSlot = () => tellingOfSaves(gameSlots.findFreeSlot)

  return {
    reserve: gameSlots.reserve,
    release: gameSlots.release,
    followGame: gameSlots.followGame,
    end: () => {
      isOver = true
    },
    begin: () => {
      isOver = false
      gameSlots.bringBack()
    },
    getSaves: () => tellingOfSaves(gameSlots.list),
    findFreeSlot,

    async saveGame(gameState, slotNumber, mayReplace) {
      checkOwner()
      const { outcome, message } = await gameSlots.save(gameState, slotNumber, mayReplace)
      if (outcome === 'accepted') return { success: true }
      return {
        success: false,
        message: outcome === 'lost' ? UNREACHABLE : worded("Your game isn't saved", message),
      }
    },

    sendCommand: (command, partyShortId) =>
      telling(async () => {
        const data = await send(REMOTE_COMMAND, once({ partyShortId, command }))
        if (!data?.valornCommand.success) throw new Error(data?.valornCommand.message ?? '')
        return { success: true }
      }, 'Command failed'),

    async runAITask(params) {
      try {
        const data = await askSparingly(client, () => send(RUN_AI_TASK, once({ params: { ...params } })))
        const { result, embeddings, message } = data?.valornRunAITask ?? {}
        if (embeddings) return embeddings
        if (!result) throw new Error(message || 'AI Task failed')
        return result.replace('```json', '').replace('```', '')
      } catch (cause) {
        console.warn(`The AI task "${params.task}" failed:`, cause)
        throw Object.assign(new Error('AI Task failed', { cause }), { isLost: isLostRequest(cause) })
      }
    },

    async loadGame(slotNumber) {
      // What couldn't be saved is newer than what the service has.
      const unsaved = gameSlots.getUnsaved(slotNumber)
      if (unsaved) return unsaved
      return telling(async () => {
        const data = await send(LOAD_GAME, { params: { slotNumber } })
        const stored = readRecord(data?.valornLoadGame.savedGame, 'gameState')
        if (!stored) throw tellFailure(emptySlot(), '', { type: 'warning' })
        const gameState = convertToCurrentGameState(stored)
        gameSlots.noteLoaded(gameState, slotNumber)
        return gameState
      }, 'Load game failed')
    },

    loadWorldConfig: (worldShortId) =>
      telling(async () => {
        const { data } = await client.query({
          query: LOAD_WORLD,
          variables: { worldShortId },
          context: longWait,
        })
        const world = readRecord(data, 'valornWorld')
        return world?.worldConfig && world
      }, 'Load world config failed'),

    loadFeedback: (uuid, loadType) =>
      telling(async () => {
        const data = await send(LOAD_FEEDBACK, { uuid, loadType })
        const gameState = readRecord(data?.valornLoadFeedback, 'gameState')
        if (!gameState) return undefined
        // The slot that the reporter played in may hold a game of whoever looks at the report.
        return { ...gameState, gameConfig: { ...gameState.gameConfig, saveSlot: await findFreeSlot() } }
      }, 'Load feedback failed'),

    async deleteSave(slotNumber) {
      await gameSlots.finish(slotNumber)
      try {
        const data = await send(DELETE_SAVE, { slotNumber })
        if (!data?.valornDeleteGame.success) throw new Error(data?.valornDeleteGame.message ?? '')
      } catch (error) {
        const { message } = tellFailure(error, '', { message: 'Failed to delete save' })
        return { success: false, message }
      }
      gameSlots.forget(slotNumber)
      toast.show('Save deleted successfully', { customData: { type: 'success' } })
      return { success: true }
    },

    async createWorld(input) {
      const answer = await changeWorlds(CREATE_WORLD, once(input ? { input: worldInput(input) } : {}), {
        failure: 'Failed to create world',
        loss: `${NO_ANSWER} Look for the new world before you create another one.`,
      })
      const world = readRecord(answer, 'valornWorld')
      if (!world) throw tellFailure(new Error('No world data returned'), '', { duration: 1000 })
      const { worldConfig, updatedAt } = world
      return { ...world, userId: '', valornVersion: worldConfig.valornVersion, createdAt: updatedAt }
    },

    async updateWorld(input) {
      const failure = 'Failed to update world'
      const answer = await changeWorlds(
        UPDATE_WORLD,
        { input: worldInput(input) },
        { failure, duration: 3000 },
      )
      const world = readRecord(answer, 'valornWorld')
      if (!world) throw tellFailure(new Error(failure), failure, { duration: 3000 })
      return world
    },

    async deleteWorld(input) {
      await changeWorlds(DELETE_WORLD, { input: worldInput(input) }, { failure: 'Failed to delete world' })
      toast.show('World deleted successfully', { duration: 1000, customData: { type: 'success' } })
    },

    getWorlds: () =>
      telling(async () => {
        const { data } = await client.query({ query: GET_WORLDS, fetchPolicy: 'no-cache', context: longWait })
        return readRecord(data, 'valornWorlds') ?? []
      }, 'Failed to get worlds'),
  }
}

const UNREACHABLE =
  "Quillmere can't be reached, so your game is only on this device. It will be saved as soon as it is back."

const emptySlot = () => new Error('No saved game found in this slot')

/** Only what the service takes: screens hand over whole records. */
const worldInput = ({ shortId, title, worldConfig }: ValornWorldInput) => ({ shortId, title, worldConfig })
