import { gql } from '@apollo/client'
import type { ApolloClient, OperationVariables, TypedDocumentNode } from '@apollo/client'

import type { Operation } from '../../../foundation/graphql/operations'
import type { ToastController } from '../../../kit'
import type {
  Command,
  GameState,
  NetworkClient,
  Outcome,
  ValornWorldConfig,
  ValornWorldInput,
} from '../../engine'
import { firstFreeSlot } from '../saves/slots'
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
const SAVE_GAME: Operation<'ValornSaveGame'> = gql`
  mutation ValornSaveGame($slotNumber: Int!, $gameState: JSONObject!) {
    valornSaveGame(slotNumber: $slotNumber, gameState: $gameState) {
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
const GET_SAVES: Operation<'ValornSaves'> = gql`
  query ValornSaves {
    valornSaves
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
  /** Whose games these are has signed out: what still runs must not reach the next person's. */
  end(): void
  /** Takes up again what has ended, as when the code is replaced under a running game. */
  begin(): void
  /** Slots of games that are only beginning. */
  reserved: Set<number>
  /** The games whose last save didn't reach the service, by slot. */
  unsaved: ReadonlyMap<number, GameState>
}

/** The engine's way to the service. Whoever plays is told here when a request fails, unless the engine tells. */
export function createNetworkClient(
  client: ApolloClient,
  toast: ToastController,
  tellFailure: TellFailure,
): ServiceClient {
  const unsaved = new Map<number, GameState>()
  const reserved = new Set<number>()
  let isOver = false

  /** A whole game is too much to keep in the cache, and nobody would look for it there. */
  const sendGame = <Data, Variables extends OperationVariables>(
    mutation: TypedDocumentNode<Data, Variables>,
    variables: NoInfer<Variables>,
  ) => send(mutation, variables, 'no-cache')

  async function send<Data, Variables extends OperationVariables>(
    mutation: TypedDocumentNode<Data, Variables>,
    variables: NoInfer<Variables>,
    fetchPolicy?: 'no-cache',
  ): Promise<Data | undefined> {
    if (isOver) throw new Error('The game has ended')
    const { data } = await client.mutate<Data, OperationVariables>({ mutation, variables, fetchPolicy })
    return data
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

  async function saveGame(gameState: GameState, slotNumber: number): Promise<Outcome> {
    const copy = { ...gameState, gameConfig: { ...gameState.gameConfig, saveSlot: slotNumber } }
    const outcome = await sendGame(SAVE_GAME, { slotNumber, gameState: copy }).then(
      (data) => data?.valornSaveGame ?? { success: false, message: null },
      ({ message }: Error) => ({ success: false, message }),
    )
    if (outcome.success) unsaved.delete(slotNumber)
    else unsaved.set(slotNumber, gameState)
    return { success: outcome.success, message: outcome.message || undefined }
  }

  const getSaves = () =>
    telling(
      async () => {
        const { data } = await client.query({ query: GET_SAVES, fetchPolicy: 'no-cache' })
        return (data?.valornSaves ?? []) as SavedGame[]
      },
      'Failed to fetch saves',
      { message: 'Failed to fetch saves' },
    )

  async function findFreeSlot() {
    const saves = await getSaves()
    return firstFreeSlot([...saves.map(({ slotNumber }) => slotNumber), ...unsaved.keys(), ...reserved])
  }

  return {
    unsaved,
    reserved,
    end: () => {
      isOver = true
    },
    begin: () => {
      isOver = false
    },
    getSaves,
    findFreeSlot,
    saveGame,

    sendCommand: (command, partyShortId) =>
      telling(async () => {
        const data = await sendGame(REMOTE_COMMAND, { partyShortId, command })
        if (!data?.valornCommand.success) throw new Error(data?.valornCommand.message ?? '')
        return { success: true }
      }, 'Command failed'),

    async runAITask(params) {
      try {
        const data = await sendGame(RUN_AI_TASK, { params: { ...params } })
        const { result, embeddings, message } = data?.valornRunAITask ?? {}
        if (embeddings) return embeddings
        if (!result) throw new Error(message || 'AI Task failed')
        return result.replace('```json', '').replace('```', '')
      } catch (cause) {
        console.warn(`The AI task "${params.task}" failed:`, cause)
        throw new Error('AI Task failed', { cause })
      }
    },

    async loadGame(slotNumber) {
      // What couldn't be saved is newer than what the service has.
      const newer = unsaved.get(slotNumber)
      if (newer && !(await saveGame(newer, slotNumber)).success) return newer
      return telling(async () => {
        const data = await sendGame(LOAD_GAME, { params: { slotNumber } })
        const savedGame = data?.valornLoadGame.savedGame as { gameState?: unknown } | null | undefined
        if (!savedGame?.gameState) throw tellFailure(emptySlot(), '', { type: 'warning' })
        return savedGame.gameState
      }, 'Load game failed')
    },

    loadWorldConfig: (worldShortId) =>
      telling(async () => {
        const { data } = await client.query({ query: LOAD_WORLD, variables: { worldShortId } })
        return data?.valornWorld?.worldConfig ? (data.valornWorld as unknown as ValornWorldConfig) : undefined
      }, 'Load world config failed'),

    loadFeedback: (uuid, loadType) =>
      telling(async () => {
        const data = await sendGame(LOAD_FEEDBACK, { uuid, loadType })
        const gameState = data?.valornLoadFeedback.gameState as GameState | null | undefined
        if (!gameState) return undefined
        // The slot that the reporter played in may hold a game of whoever looks at the report.
        return { ...gameState, gameConfig: { ...gameState.gameConfig, saveSlot: await findFreeSlot() } }
      }, 'Load feedback failed'),

    async deleteSave(slotNumber) {
      try {
        const data = await sendGame(DELETE_SAVE, { slotNumber })
        if (!data?.valornDeleteGame.success) throw new Error(data?.valornDeleteGame.message ?? '')
      } catch (error) {
        const { message } = tellFailure(error, '', { message: 'Failed to delete save' })
        return { success: false, message }
      }
      unsaved.delete(slotNumber)
      toast.show('Save deleted successfully', { customData: { type: 'success' } })
      return { success: true }
    },

    createWorld: (input) =>
      telling(
        async () => {
          const data = await send(CREATE_WORLD, input ? { input: worldInput(input) } : {})
          const { success, message, valornWorld } = data?.valornCreateWorld ?? {}
          if (!success) throw new Error(message || 'Failed to create world')
          if (!valornWorld) throw new Error('No world data returned')
          const { valornVersion } = valornWorld.worldConfig as unknown as ValornWorldConfig['worldConfig']
          return {
            ...(valornWorld as unknown as ValornWorldConfig),
            userId: '',
            valornVersion,
            createdAt: valornWorld.updatedAt,
          }
        },
        'Failed to create world',
        { duration: 1000 },
      ),

    updateWorld: (input) =>
      telling(
        async () => {
          const data = await send(UPDATE_WORLD, { input: worldInput(input) })
          const { success, message, valornWorld } = data?.valornUpdateWorld ?? {}
          if (!success || !valornWorld) throw new Error(message || 'Failed to update world')
          return valornWorld as unknown as ValornWorldConfig
        },
        'Failed to update world',
        { duration: 3000 },
      ),

    deleteWorld: (input) =>
      telling(
        async () => {
          const data = await send(DELETE_WORLD, { input: worldInput(input) })
          if (!data?.valornDeleteWorld.success) {
            throw new Error(data?.valornDeleteWorld.message || 'Failed to delete world')
          }
          toast.show('World deleted successfully', { duration: 1000, customData: { type: 'success' } })
        },
        'Failed to delete world',
        { duration: 1000 },
      ),

    getWorlds: () =>
      telling(async () => {
        const { data } = await client.query({ query: GET_WORLDS, fetchPolicy: 'no-cache' })
        return (data?.valornWorlds ?? []) as unknown as ValornWorldConfig[]
      }, 'Failed to get worlds'),
  }
}

const emptySlot = () => new Error('No saved game found in this slot')

/** Only what the service takes: screens hand over whole records. */
const worldInput = ({ shortId, title, worldConfig }: ValornWorldInput) => ({ shortId, title, worldConfig })
