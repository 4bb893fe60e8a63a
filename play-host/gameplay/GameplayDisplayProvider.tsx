/*
 * Holds the display of a played story in two places: the shared gameDisplayState store and React
 * values given to the children by context. On mount the stored title, cover and toggles are loaded
 * into the store, and stickyTextInput is then copied into the context. The context's setters
 * change the React values, while the settings panel writes to the store. Scrolling looks at both,
 * the scroll state from the context and the editing flag from the store.
 */
import { memo, useEffect, useMemo, useRef, useState, type ReactNode } from 'react'
import { useSharedValue } from 'react-native-reanimated'
import { useStore } from 'zustand'

import { useRouteParams } from '../../foundation/paths/useRouteParams'
import { recall, remember } from '../../foundation/store/deviceStore'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { useEvent, useMedia, useSmartState } from '../../kit'
import { gameDisplayState } from './gameDisplayState'
import { loadTitleAndCover, loadToggles } from './storedDisplay'
import {
  GameplayUIContext,
  initialValues,
  InputHeightContext,
  settersBy,
  type DisplayValues,
  type SetValue,
  type StoryList,
} from './useGameplayUI'

/** The width of the settings beside a played story. */
export const SIDE_BAR_WIDTH = 424

/** After older steps were loaded, the story stays where it is for this long. */
const SCROLL_PAUSE = 500

/** New steps are laid out before the story scrolls to them. */
const LAYOUT_TIME = 75

/** Keeps how a played story is shown, and brings back how its player left it. */
export const GameplayDisplayProvider = memo(function GameplayDisplayProvider({
  children,
}: {
  children: ReactNode
}) {
  // Given through a context of its own, so a change of height does not build a new ui object for
  // those who read the rest.
  const inputHeight = useSmartState(38)
  const { values, setters } = useDisplayValues()
  const settings = useSettingsPanel()
  const animatedScrollValue = useSharedValue(0)
  const settingsVisibilityValue = useSharedValue(0)
  const gameplayScrollRef = useRef<StoryList>(null)
  const { scrollState } = values
  const { setScrollState, setStickyTextInput } = setters

  useEffect(() => {
    // Only 'waiting' starts the timer; 'disabled' lasts until somebody sets another state. The
    // cleanup stops a timer whose state was replaced, which could otherwise enable scrolling too
    // early.
    if (scrollState !== 'waiting') return
    const timer = setTimeout(() => setScrollState('enabled'), SCROLL_PAUSE)
    return () => clearTimeout(timer)
  }, [scrollState, setScrollState])

  useEffect(() => {
    void loadTitleAndCover()
    // The store holds the player's choice only once loading is done, so it is read inside then and
    // not before.
    void loadToggles().then(() => setStickyTextInput(gameDisplayState.getState().stickyTextInput))
  }, [setStickyTextInput])

  const latestActionSelected = useStore(gameDisplayState, (state) => state.latestActionSelected)
  useEffect(() => {
    if (latestActionSelected) gameDisplayState.setState(commandsOverText)
  }, [latestActionSelected])

  const scrollToBottom = useEvent(({ animated = true } = {}) => {
    // Both conditions are checked at the call and not again when the timer fires. The editing flag
    // is read straight from the store, so it needs no render to take effect.
    if (scrollState !== 'enabled' || gameDisplayState.getState().isEditingText) return
    setTimeout(() => gameplayScrollRef.current?.scrollToEnd({ animated }), LAYOUT_TIME)
  })

  // Memoised so that consumers render again only when one of these parts changes. The scroll ref
  // is left out of the dependencies because it stays the same object.
  const ui = useMemo(
    () => ({
      ...values,
      ...setters,
      ...settings,
      hideButtonLabels: false,
      sidebarWidth: SIDE_BAR_WIDTH,
      animatedScrollValue,
      settingsVisibilityValue,
      gameplayScrollRef,
      scrollToBottom,
    }),
    [values, setters, settings, animatedScrollValue, settingsVisibilityValue, scrollToBottom],
  )

  return (
    <GameplayUIContext value={ui}>
      <InputHeightContext value={inputHeight}>{children}</InputHeightContext>
    </GameplayUIContext>
  )
})

/** Who selects the latest step wants to do something with it, not to write. */
const commandsOverText = { textInputVisible: false, mainCommandBarVisible: true }

/**
 * Compares by content, so a new object with equal fields counts as unchanged. Values kept here
 * therefore have to survive JSON.
 */
const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)

function useDisplayValues() {
  const [values, setValues] = useState(initialValues)
  // Built once in a state initialiser, so the setters stay the same and effects may depend on
  // them.
  const [setters] = useState(() => {
    const set: SetValue = (name, value) =>
      setValues((held): DisplayValues => {
        // Returning the held object lets React skip the update. It also means that selecting the
        // latest action a second time does not bring the commands back.
        if (isSame(held[name], value)) return held
        const selectsLatestAction = name === 'latestActionSelected' && value === true
        // The command values are spread last and so win over the held ones; spreading false adds
        // nothing.
        return { ...held, [name]: value, ...(selectsLatestAction && commandsOverText) }
      })
    return settersBy(set)
  })
  return { values, setters }
}

const DRAWER_KEY = 'settingsDrawerOpened'

/** The settings beside the story; a tablet opens them again next time. */
function useSettingsPanel() {
  const { tablet } = useMedia()
  const { contentType } = useRouteParams<'contentType'>()
  const { sendUserEvent } = useEvents()

  useEffect(() => {
    if (!tablet || contentType !== 'adventure') return
    // The stored value arrives later. By then the screen may be gone, or the width or the route
    // changed, and the answer must no longer open anything.
    let isCurrent = true
    void recall(DRAWER_KEY).then((wasOpen) => {
      if (wasOpen === true && isCurrent) gameDisplayState.setState({ settingsVisible: true })
    })
    return () => {
      isCurrent = false
    }
  }, [tablet, contentType])

  // Kept stable because the result is a dependency of the ui object above.
  return useMemo(() => {
    function show(settingsVisible: boolean) {
      gameDisplayState.setState({ settingsVisible })
      if (tablet) void remember(DRAWER_KEY, settingsVisible)
      sendUserEvent({ eventName: 'settings_toggled', eventVariation: settingsVisible ? 'opened' : 'closed' })
    }
    return { openSettings: () => show(true), closeSettings: () => show(false) }
  }, [tablet, sendUserEvent])
}
