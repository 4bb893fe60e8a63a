import { gql } from '@apollo/client'
import { useApolloClient, useQuery, useSubscription } from '@apollo/client/react'
import { useEffect, useEffectEvent, useLayoutEffect, useMemo, useState } from 'react'
import { AppState } from 'react-native'

import { config } from '../../../foundation/config/config'
import type { Operation } from '../../../foundation/graphql/operations'
import { useReconnected } from '../../../foundation/graphql/reconnection'
import { useNotePage } from '../../../foundation/paths/useNotePage'
import { useEvent, useToastController } from '../../../kit'
import { checkCommand, findPlayer, GameEngine } from '../../engine'
import type { AITaskRecord, Command, GameState, WorldState } from '../../engine'
import { chooseLocalPlayer, localPlayerIn } from './localPlayer'
import { createNetworkClient, GET_WORLDS, longWait, readRecord } from './networkClient'
import { createTellFailure } from './tellFailure'
import type { ValornState } from './ValornState'

const ON_COMMAND: Operation<'OnCommand'> = gql`
  subscription OnCommand($partyShortId: String!) {
    valornCommand(partyShortId: $partyShortId)
  }
`

/** What the engine told last, and what the screens wait for beside it. */
interface Held {
  worldState?: WorldState
  partyShortId?: string
  localPlayer?: string
  engineIsLoading: boolean
  engineRunsCommand: boolean
  loads: number
  tasks: number
  error?: Error
  aiTasks: Record<string, AITaskRecord>
  isChoosingGame: boolean
}

interface EngineHostProps {
  /** One of the mode's pages is open. */
  isActing: boolean
  provide: (state: ValornState) => void
}

/** Owns the game engine, follows it, and provides the mode's screens with what they work with. Draws nothing. */
export function EngineHost({ isActing, provide }: EngineHostProps) {
  const client = useApolloClient()
  const toast = useToastController()
  const notePage = useEvent(useNotePage())
  const [{ gameEngine, networkClient, tellFailure }] = useState(() => {
    const tellFailure = createTellFailure(toast)
    const networkClient = createNetworkClient(client, toast, tellFailure, () => gameEngine)
    const gameEngine = new GameEngine({ networkClient, defaultWorldId: config.VALORN_DEFAULT_WORLD_ID })
    return { gameEngine, networkClient, tellFailure }
  })
  const [held, setHeld] = useState<Held>({
    engineIsLoading: false,
    engineRunsCommand: false,
    loads: 0,
    tasks: 0,
    aiTasks: {},
    isChoosingGame: false,
  })
  const { partyShortId, localPlayer, worldState, error, aiTasks, isChoosingGame } = held

  useLayoutEffect(() => {
    const hold = (change: Partial<Held>) => setHeld((before) => ({ ...before, ...change }))
    const listeners = {
      stateLoading: (engineIsLoading: boolean) => hold({ engineIsLoading }),
      commandLoadingChanged: (engineRunsCommand: boolean) => hold({ engineRunsCommand }),
      tasksChanged: (aiTasks: Record<string, AITaskRecord>) => hold({ aiTasks }),
      worldChanged: (worldState: WorldState) => hold({ worldState }),
      error: (error: Error) => {
        console.error('GameEngine Error:', error)
        hold({ error: tellFailure(error, 'Something went wrong') })
      },
      gameStateChanged: (gameState: GameState) =>
        setHeld((before) => ({
          ...before,
          partyShortId: gameState.partyState?.partyShortId,
          localPlayer: chooseLocalPlayer(gameState, before.localPlayer),
        })),
    }
    const names = Object.keys(listeners) as (keyof typeof listeners)[]
    for (const name of names) gameEngine.on(name, listeners[name])
    return () => {
      for (const name of names) gameEngine.off(name, listeners[name])
    }
  }, [gameEngine, tellFailure])

  useEffect(() => {
    networkClient.begin()
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') void networkClient.followGame()
    })
    return () => {
      subscription.remove()
      networkClient.end()
    }
  }, [networkClient])
  // A phone that wakes up may be in front before it has found its network.
  useReconnected(networkClient.followGame)

  const {
    data,
    error: contentListError,
    refetch,
  } = useQuery(GET_WORLDS, {
    skip: !isActing,
    fetchPolicy: 'cache-and-network',
    context: longWait,
  })
  const contentList = readRecord(data, 'valornWorlds')

  useRemoteCommands(gameEngine, isActing ? partyShortId : undefined)

  // The same functions for as long as the engine lives; what they read of the game is of the moment.
  const actions = useMemo(() => {
    const count = (key: 'loads' | 'tasks', step: number) =>
      setHeld((before) => ({ ...before, [key]: before[key] + step }))

    /** Tells a failure, and keeps it from the caller. */
    async function load<Result>(work: () => Promise<Result>, fallbackMessage: string) {
      count('loads', 1)
      try {
        return await work()
      } catch (failure) {
        const error = tellFailure(failure, fallbackMessage)
        setHeld((before) => ({ ...before, error }))
        return undefined
      } finally {
        count('loads', -1)
      }
    }
    /** Tells a failure that the request itself hasn't told. */
    const telling = <Result,>(work: Promise<Result>, fallbackMessage: string) =>
      work.catch((failure) => {
        throw tellFailure(failure, fallbackMessage)
      })

    async function saveProgress() {
      const gameState = gameEngine.getGameState()
      // A save that fails is told by the engine, and tried again later.
      if (gameState) await gameEngine.saveGame(gameState.gameConfig.saveSlot).catch(logFailure)
    }

    return {
      gameEngine,
      initializeWorld: (worldShortId) =>
        load(() => gameEngine.initializeWorld(worldShortId), 'Initialize world failed'),
      async initializeGame(newGame, mayOpen) {
        const { slotNumber = 1 } = newGame
        const replacedSaves = networkClient.reserve(slotNumber)
        const gameState = await load(
          () => gameEngine.initializeGame({ ...newGame, replacedSaves }, mayOpen),
          'Game initialization failed',
        )
        networkClient.release(slotNumber)
        return gameState
      },
      loadGame: (slotNumber) => load(() => gameEngine.loadGame(slotNumber, notePage()), 'Load game failed'),
      followGame: networkClient.followGame,
      submitPlayerCommand: (command) => gameEngine.queuePlayerCommand(command),
      runCommand: (command) => gameEngine.runCommand(command),
      startNewGame: () => gameEngine.startNewGame(),
      addLocalCharacter: (...newcomer) => gameEngine.addLocalCharacter(...newcomer),
      saveGame: (slotNumber) => gameEngine.saveGame(slotNumber),
      loadFeedback: (uuid, loadType) => gameEngine.loadFeedback(uuid, loadType, notePage()),
      getSaves: networkClient.getSaves,
      findFreeSlot: networkClient.findFreeSlot,
      deleteSave: (slotNumber) => gameEngine.deleteSave(slotNumber),
      undo() {
        const before = gameEngine.getGameState()
        gameEngine.undo()
        if (gameEngine.getGameState() === before) return false
        void saveProgress()
        return true
      },
      getPreviousState: () => gameEngine.getPreviousState(),
      modifyState: (state) => gameEngine.modifyState(state),
      saveProgress,
      setChoosingGame: (isChoosingGame) => setHeld((before) => ({ ...before, isChoosingGame })),
      setLocalPlayer: (name) =>
        setHeld((before) => ({
          ...before,
          localPlayer: localPlayerIn(gameEngine.getGameState(), name) ?? name,
        })),
      async runAITask(params) {
        count('tasks', 1)
        const { result } = await gameEngine.runAITask(params)
        count('tasks', -1)
        return result
      },
      createWorld: (input) => telling(gameEngine.createWorld(input), 'Failed to create world'),
      updateWorld: (input) => telling(gameEngine.updateWorld(input), 'Failed to update world'),
      deleteWorld: (input) => telling(gameEngine.deleteWorld(input), 'Failed to delete world'),
      getWorld: (worldShortId) => gameEngine.getWorld(worldShortId),
      getWorlds: () => gameEngine.getWorlds(),
    } satisfies Partial<ValornState>
  }, [gameEngine, networkClient, tellFailure, notePage])

  const isLoading = held.engineIsLoading || held.loads > 0
  const commandLoading = held.engineRunsCommand || held.tasks > 0

  const state = useMemo<ValornState>(() => {
    const getLocalPlayerName = () => localPlayerIn(gameEngine.getGameState(), localPlayer)
    return {
      ...actions,
      worldState,
      contentList,
      contentListError,
      refetchWorlds: async () => void (await refetch()),
      isChoosingGame,
      isLoading,
      commandLoading,
      error,
      aiTasks,
      getLocalPlayerName,
      getLocalPlayer: () => {
        const gameState = gameEngine.getGameState()
        return gameState && findPlayer(gameState, getLocalPlayerName())?.player
      },
    }
  }, [
    actions,
    gameEngine,
    worldState,
    contentList,
    contentListError,
    refetch,
    isChoosingGame,
    isLoading,
    commandLoading,
    error,
    aiTasks,
    localPlayer,
  ])
  const provideState = useEffectEvent(provide)
  useLayoutEffect(() => provideState(state), [state])

  return null
}

const logFailure = (error: Error) => console.warn('Valorn:', error)

/** Queues what players of this game do on other devices. */
function useRemoteCommands(gameEngine: GameEngine, partyShortId: string | undefined) {
  const toast = useToastController()

  const { error } = useSubscription(ON_COMMAND, {
    skip: !partyShortId,
    variables: { partyShortId: partyShortId ?? '' },
    onData: ({ data }) => {
      const message = data.data?.valornCommand as { command?: Command } | null | undefined
      const gameState = gameEngine.getGameState()
      if (!message?.command || !gameState) return
      const command = { ...message.command, isRemote: true }
      try {
        checkCommand(gameState, command)
      } catch (refusal) {
        console.warn('A command from another device was dropped:', refusal)
        return
      }
      gameEngine.queuePlayerCommand(command).catch(logFailure)
    },
  })

  const tell = useEffectEvent((error: Error) => {
    console.error('Subscription error:', error)
    toast.show('An error occurred with the command subscription.', { customData: { type: 'error' } })
  })
  useEffect(() => {
    if (error) tell(error)
  }, [error])
}
