import { createStore } from 'zustand'

export type ScrollState = 'enabled' | 'disabled' | 'waiting'

/** A message and its kind. */
type DisplayedError = [message: string, kind: string]

export interface GameDisplayState {
  /** The AI is at work on a step. */
  actionLoading: boolean
  createAccountVisible: boolean
  dynamicColor: boolean
  error: DisplayedError
  gameImageUrl: string
  gameTitle: string
  /** Compact command buttons. */
  hideButtonLabels: boolean
  /** The story has loaded and been scrolled to its end. */
  initialized: boolean
  inputHeight: number
  /** The story stays where it is while its text is edited. */
  isEditingText: boolean
  lastCommandTaken: string | null
  latestActionSelected: boolean
  loadingVisible: boolean
  mainCommandBarVisible: boolean
  maxActionsVisible: boolean
  maxScrollOffset: number
  navigationVisible: boolean
  scenarioCreateStep: string
  scenarioCreateSteps: string[]
  scrollState: ScrollState
  settingsVisible: boolean
  signInVisible: boolean
  /** The text input stays open after a turn. */
  stickyTextInput: boolean
  /** A text field of the settings has the focus. */
  avoidTextInputAutoFocus: boolean
  textInputDisabled: boolean
  textInputVisible: boolean
  /** The loading overlay still covers the story. */
  loadingMounted: boolean
  sidebarFirstRender: boolean
}

/** What the screens around a played story show and hide. Anybody may read and set it. */
export const gameDisplayState = createStore<GameDisplayState>(() => ({
  actionLoading: false,
  createAccountVisible: false,
  dynamicColor: true,
  error: ['', 'error'],
  gameImageUrl: '',
  gameTitle: 'Quillmere',
  hideButtonLabels: false,
  initialized: false,
  inputHeight: 38,
  isEditingText: false,
  lastCommandTaken: null,
  latestActionSelected: false,
  loadingVisible: false,
  mainCommandBarVisible: false,
  maxActionsVisible: false,
  maxScrollOffset: 0,
  navigationVisible: true,
  scenarioCreateStep: '',
  scenarioCreateSteps: [],
  scrollState: 'enabled',
  settingsVisible: false,
  signInVisible: false,
  stickyTextInput: false,
  avoidTextInputAutoFocus: false,
  textInputDisabled: false,
  textInputVisible: false,
  loadingMounted: true,
  sidebarFirstRender: true,
}))
