import { createContext, useContext, type RefObject } from 'react'
import { makeMutable, type SharedValue } from 'react-native-reanimated'

import type { GameDisplayState } from './gameDisplayState'

/** What every part of a played story may read and set for itself, apart from the app-wide state. */
export type DisplayValues = Pick<
  GameDisplayState,
  | 'actionLoading'
  | 'dynamicColor'
  | 'error'
  | 'lastCommandTaken'
  | 'latestActionSelected'
  | 'loadingVisible'
  | 'mainCommandBarVisible'
  | 'maxActionsVisible'
  | 'maxScrollOffset'
  | 'scenarioCreateStep'
  | 'scenarioCreateSteps'
  | 'scrollState'
  | 'stickyTextInput'
  | 'textInputVisible'
>

export const initialValues: DisplayValues = {
  actionLoading: false,
  dynamicColor: true,
  error: ['', 'error'],
  lastCommandTaken: null,
  latestActionSelected: false,
  loadingVisible: false,
  mainCommandBarVisible: false,
  maxActionsVisible: false,
  maxScrollOffset: 0,
  scenarioCreateStep: '',
  scenarioCreateSteps: [],
  scrollState: 'enabled',
  stickyTextInput: false,
  textInputVisible: false,
}

/** `setScrollState` and its like. */
type DisplaySetters = {
  [Name in keyof DisplayValues as `set${Capitalize<Name>}`]: (value: DisplayValues[Name]) => void
}

export type SetValue = <Name extends keyof DisplayValues>(name: Name, value: DisplayValues[Name]) => void

export function settersBy(set: SetValue) {
  const names = Object.keys(initialValues) as (keyof DisplayValues)[]
  const setters = names.map((name) => [
    `set${name[0].toUpperCase()}${name.slice(1)}`,
    (value: DisplayValues[typeof name]) => set(name, value),
  ])
  return Object.fromEntries(setters) as DisplaySetters
}

/** The list of the story's steps, as far as others move it. */
export interface StoryList {
  scrollToEnd: (options?: { animated?: boolean }) => void
}

export interface GameplayUI extends DisplayValues, DisplaySetters {
  hideButtonLabels: boolean
  /** The width of the settings beside the story. */
  sidebarWidth: number
  animatedScrollValue: SharedValue<number>
  settingsVisibilityValue: SharedValue<number>
  gameplayScrollRef: RefObject<StoryList | null>
  openSettings: () => void
  closeSettings: () => void
  scrollToBottom: (options?: { animated?: boolean }) => void
}

const doNothing = () => {}

export const GameplayUIContext = createContext<GameplayUI>({
  ...initialValues,
  ...settersBy(doNothing),
  lastCommandTaken: '',
  hideButtonLabels: false,
  sidebarWidth: 412,
  animatedScrollValue: makeMutable(0),
  settingsVisibilityValue: makeMutable(0),
  gameplayScrollRef: { current: null },
  openSettings: doNothing,
  closeSettings: doNothing,
  scrollToBottom: doNothing,
})

/** How the played story around the caller is shown, and what changes that. */
export const useGameplayUI = () => useContext(GameplayUIContext)

type InputHeight = readonly [height: number, setHeight: (height: number) => void]

export const InputHeightContext = createContext<InputHeight>([0, doNothing])

/** The height of the area that the player writes in. */
export const useInputHeight = () => useContext(InputHeightContext)
