import { useEffect, useImperativeHandle } from 'react'
import type { ReactElement, ReactNode } from 'react'

import { renderScreen, wait } from '../../../foundation/testing/renderScreen'
import type { AITaskParams, GameState, WorldConfig } from '../../engine'
import { newGame } from '../../engine/testing/newGame'
import { newWorldConfig } from '../../engine/testing/newWorld'
import { scriptAI, type Script } from '../../engine/testing/scriptAI'
import { silenceConsole } from '../../engine/testing/silenceConsole'
import { loadMode } from '../laterMode'
import { OnceStarted } from '../state/OnceStarted'
import { useGameState, useValornState } from '../state/ValornState'
import type { ValornState } from '../state/ValornState'
import { ValornStateProvider } from '../ValornStateProvider'

silenceConsole()

type Situation = NonNullable<Parameters<typeof renderScreen>[1]>

interface GameSituation extends Situation {
  /** In slot 1. Mira's, from `newGame`, unless it says otherwise; `null` opens the element without a game. */
  game?: GameState | null
  world?: WorldConfig
  /** What the AI answers, by task. Tasks without a script fail, and the engine's defaults take over. */
  script?: Script
}

/**
 * For tests: opens a part of the mode in the middle of a game. Engine and state provider are the real ones, the
 * service is scripted; saves land in `saves`.
 */
export async function renderInGame(
  element: ReactElement,
  { game = newGame(), world = newWorldConfig(), script = {}, answers = {}, ...situation }: GameSituation = {},
) {
  await loadMode()
  const ai = scriptAI(script)
  const saves = new Map<number, GameState>(game ? [[1, game]] : [])
  let latest!: ValornState
  /** The page may be left by now, and the game still be looked at. */
  const keep = (state: ValornState | null) => {
    if (state) latest = state
  }

  function Loaded({ children }: { children: ReactNode }) {
    const state = useValornState()
    const { worldState, initializeWorld, loadGame } = state
    const gameState = useGameState()
    useImperativeHandle(keep, () => state)
    useEffect(() => {
      void initializeWorld()
      if (game) void loadGame(1)
    }, [initializeWorld, loadGame])
    return worldState && (gameState || !game) ? children : null
  }

  const screen = await renderScreen(
    <ValornStateProvider>
      <OnceStarted>
        <Loaded>{element}</Loaded>
      </OnceStarted>
    </ValornStateProvider>,
    {
      path: '/valorn',
      ...situation,
      answers: {
        GetValornWorlds: () => ({ valornWorlds: [] }),
        ValornWorldConfig: () => ({
          valornWorld: {
            id: 'world-1',
            shortId: 'thevale00001',
            title: 'The Vale',
            updatedAt: '2024-01-01T00:00:00.000Z',
            worldConfig: world,
          },
        }),
        ValornSaves: () => ({
          valornSaves: [...saves].map(([slotNumber, { gameConfig }]) => ({
            slotNumber,
            saves: gameConfig.saves,
          })),
        }),
        ValornLoadGame: ({ params }) => {
          const gameState = saves.get(Number(params.slotNumber))
          return { valornLoadGame: { savedGame: gameState ? { gameState } : null } }
        },
        ValornSaveGame: ({ slotNumber, gameState }) => {
          saves.set(slotNumber, gameState as GameState)
          return { valornSaveGame: { success: true } }
        },
        ValornRunAITask: async ({ params }) => {
          const { type, result } = await ai.runAITask(params as unknown as AITaskParams)
          return { valornRunAITask: type === 'embedding' ? { embeddings: result } : { result } }
        },
        ...answers,
      },
    },
  )
  await wait()
  return {
    ...screen,
    ai,
    /** What was saved, by slot. */
    saves,
    game: () => latest.gameEngine.getGameState() as GameState,
    /** What the mode's screens work with, as it is now. */
    state: () => latest,
  }
}
