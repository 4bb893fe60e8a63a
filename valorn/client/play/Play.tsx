import { useIsFocused } from 'expo-router'
import { useEffect, useState } from 'react'

import { useNotePage } from '../../../foundation/paths/useNotePage'
import { Center, LoadingFlame, PageTrouble, useEvent } from '../../../kit'
import { SavedGames } from '../saves/SavedGames'
import { useGameList } from '../saves/useGameList'
import { AudioManagerProvider as NarrationProvider } from '../sound/narration/AudioManagerProvider'
import { useGameState, useValornState } from '../state/ValornState'
import { Game } from './Game'

/** The game that is loaded, or else the choice of one. */
export function Play() {
  const { isChoosingGame } = useValornState()
  const gameState = useGameState()
  const showGames = useGameList()
  const { worldState, hasFailed, retry } = useWorldOf(gameState?.gameConfig.worldShortId)

  if (!gameState || isChoosingGame) return <SavedGames />
  if (hasFailed) {
    return <PageTrouble title="The game's world couldn't be loaded" retry={retry} leave={() => showGames()} />
  }
  if (!worldState) {
    return (
      <Center flex={1}>
        <LoadingFlame />
      </Center>
    )
  }
  return (
    <NarrationProvider>
      {/* Another game starts with empty hands: nothing typed, nothing open, nothing read aloud. */}
      <Game key={gameState.partyState.partyShortId} gameState={gameState} worldState={worldState} />
    </NarrationProvider>
  )
}

/** The world that the game is set in, loaded while its page is in front. */
function useWorldOf(worldShortId: string | undefined) {
  const { gameEngine, worldState, isChoosingGame } = useValornState()
  const isInFront = useIsFocused()
  const notePage = useNotePage()
  const [failedId, setFailedId] = useState<string>()
  const { worldShortId: loadedId = '' } = worldState ?? {}
  // Old games name no world: they are set in the built-in one.
  const isThere =
    loadedId !== '' && (worldShortId ? loadedId === worldShortId : gameEngine.isDefaultWorld(loadedId))
  const isWanted = isInFront && !isChoosingGame && worldShortId !== undefined && !isThere

  const load = useEvent(async () => {
    setFailedId(undefined)
    // The person is told of a failure by the engine's host.
    await gameEngine.initializeWorld(worldShortId, notePage()).catch(() => setFailedId(worldShortId))
  })
  useEffect(() => {
    if (isWanted) void load()
  }, [isWanted, worldShortId, load])

  return {
    worldState: isThere ? worldState : undefined,
    hasFailed: !isThere && failedId !== undefined && failedId === worldShortId,
    retry: load,
  }
}
