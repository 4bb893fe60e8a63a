import { useEffect, useEffectEvent, useRef } from 'react'
import { useStore } from 'zustand'
import { useShallow } from 'zustand/react/shallow'

import { useToastController } from '../../kit'
import { gameDisplayState, type GameDisplayState } from './gameDisplayState'
import type { GameplayAdventure } from './gameplayRecords'
import { useGameplayUI } from './useGameplayUI'

/** The list has its place by then, whatever its pictures still do. */
const SETTLING_TIME = 2000

const set = (display: Partial<GameDisplayState>) => gameDisplayState.setState(display)

function useDisplay<Name extends keyof GameDisplayState>(...names: Name[]) {
  const pick = (state: GameDisplayState) => Object.fromEntries(names.map((name) => [name, state[name]]))
  return useStore(gameDisplayState, useShallow(pick)) as Pick<GameDisplayState, Name>
}

/** Either the commands show below the story, or the text input does, or neither while the AI works. */
export function useCommandBarRules() {
  const { textInputVisible, loadingVisible, lastCommandTaken } = useDisplay(
    'textInputVisible',
    'loadingVisible',
    'lastCommandTaken',
  )

  useEffect(() => {
    const isStickyTurn = gameDisplayState.getState().stickyTextInput && lastCommandTaken === 'take a turn'
    if (textInputVisible) set({ latestActionSelected: false, mainCommandBarVisible: false })
    else if (!loadingVisible && !isStickyTurn) set({ mainCommandBarVisible: true })
  }, [textInputVisible, loadingVisible, lastCommandTaken])

  useEffect(() => {
    if (loadingVisible) set({ textInputVisible: false, mainCommandBarVisible: false })
    else set({ latestActionSelected: true, mainCommandBarVisible: true })
  }, [loadingVisible])
}

/** Opens the story at its end, and goes along with what is added there. */
export function useStoryScroll(shortId: string | undefined, actionCount: number) {
  const { gameplayScrollRef, scrollToBottom, scrollState, setScrollState } = useGameplayUI()
  const { initialized, maxScrollOffset } = useDisplay('initialized', 'maxScrollOffset')
  const isOpening = Boolean(shortId) && !initialized

  useEffect(() => {
    if (isOpening) gameplayScrollRef.current?.scrollToEnd({ animated: false })
  }, [isOpening, maxScrollOffset, gameplayScrollRef])

  useEffect(() => {
    if (!isOpening) return
    const timer = setTimeout(() => set({ initialized: true }), SETTLING_TIME)
    return () => clearTimeout(timer)
  }, [isOpening])

  const follow = useEffectEvent(() => {
    if (actionCount > 0) scrollToBottom({ animated: true })
    // Older steps have been added above.
    if (scrollState === 'disabled') setScrollState('waiting')
  })
  useEffect(() => follow(), [actionCount])
}

/** Names the story as the adventure does, and tells the player what its scripts have to say. */
export function useAdventureDisplay(adventure?: GameplayAdventure) {
  const toast = useToastController()
  const { gameTitle, gameImageUrl, initialized, loadingMounted } = useDisplay(
    'gameTitle',
    'gameImageUrl',
    'initialized',
    'loadingMounted',
  )
  // An adventure without a cover doesn't keep that of the one before.
  const title = adventure ? (adventure.title ?? '') : gameTitle
  const image = adventure ? (adventure.image ?? '') : gameImageUrl

  useEffect(() => {
    if (title !== gameTitle || image !== gameImageUrl) set({ gameTitle: title, gameImageUrl: image })
  }, [title, image, gameTitle, gameImageUrl])

  const message = adventure?.gameState?.message
  const lastMessage = useRef<unknown>(undefined)
  useEffect(() => {
    if (!initialized || loadingMounted || message === lastMessage.current) return
    lastMessage.current = message
    if (typeof message === 'string' && message) toast.show(message)
  }, [message, initialized, loadingMounted, toast])
}
