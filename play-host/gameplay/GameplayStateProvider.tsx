/*
 * Turns the route's shortId into a context value that the play screens read. The outer component
 * restores the last AI context from the device and mounts an inner one for each adventure. The
 * inner one loads the story, joins it with the undo lists and some shared UI state, and runs the
 * hooks that drive title, command bar and scrolling. Children mount only when both adventure and
 * actions are there, so they needn't handle a missing story.
 */
import { memo, useEffect, useState, type ReactNode } from 'react'

import { useRouteParams } from '../../foundation/paths/useRouteParams'
import { recall } from '../../foundation/store/deviceStore'
import { useEvent } from '../../kit'
import { withoutNulls, type ContextRecord } from './contextRecord'
import { gameplayState } from './gameplayState'
import { useGameplayAdventure } from './useGameplayAdventure'
import { GameplayStateContext } from './useGameplayState'
import { useGameplayUI } from './useGameplayUI'
import { useAdventureDisplay, useCommandBarRules, useStoryScroll } from './useStoryDisplay'
import { useUndoLists } from './useUndoLists'

interface GameplayStateProviderProps {
  children: ReactNode
}

/** Holds the adventure that the route names, for the screens that play it. */
export const GameplayStateProvider = memo(function GameplayStateProvider({
  children,
}: GameplayStateProviderProps) {
  // Without a shortId in the route this is '', for which the query is skipped and nothing is
  // rendered.
  const { shortId = '' } = useRouteParams<'shortId'>()

  useEffect(() => {
    void recall('lastAction').then((lastAction) => {
      if (lastAction) {
        gameplayState.setState({ viewContextTokens: withoutNulls(lastAction as ContextRecord) })
      }
    })
  }, [])

  // Nothing of one adventure may reach the next.
  return (
    <PlayedAdventure key={shortId} shortId={shortId}>
      {children}
    </PlayedAdventure>
  )
})

function PlayedAdventure({ shortId, children }: GameplayStateProviderProps & { shortId: string }) {
  const { adventure, actions, loading, noMoreResults, paginate } = useGameplayAdventure({ shortId })
  const { setScrollState } = useGameplayUI()
  const undoLists = useUndoLists(shortId)
  const [audioActionId, setAudioActionId] = useState<string | null>(null)
  const comparisonState = useState<unknown>(null)

  // Children may set this flag themselves, but it falls back to the query's state whenever that
  // flips. When loading goes from true to false, loaderWas still says true, so both are set during
  // render, before children see the old value. Updating loaderWas also ends the repeat: the next
  // render finds them equal.
  const [adventureLoading, setAdventureLoading] = useState(loading)
  const [loaderWas, setLoaderWas] = useState(loading)
  if (loaderWas !== loading) {
    setLoaderWas(loading)
    setAdventureLoading(loading)
  }

  useAdventureDisplay(adventure)
  useCommandBarRules()
  useStoryScroll(adventure?.shortId, actions?.length ?? 0)

  // Scrolling is off while older steps are put in above, so that the growing list isn't taken for
  // news at the end.
  const loadMoreActions = useEvent(async () => {
    setScrollState('disabled')
    await paginate()
    // Also when nothing came: the story has to follow its next step.
    setScrollState('waiting')
  })

  // Has to stay below all hooks, since React needs the same hooks in each render, with or without
  // a story.
  if (!adventure || !actions) return null
  return (
    <GameplayStateContext
      value={{
        ...undoLists,
        adventure,
        actions,
        adventureLoading,
        setAdventureLoading,
        audioActionId,
        setAudioActionId,
        noMoreActions: noMoreResults,
        loadMoreActions,
        comparisonState,
      }}
    >
      {children}
    </GameplayStateContext>
  )
}
