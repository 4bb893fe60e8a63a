import { createContext, useContext, type RefObject } from 'react'

import type { Action, GameplayAdventure } from './gameplayRecords'

/** What undo and redo give back to a step. */
type ActionSnapshot = Pick<Action, 'id' | 'text' | 'imageText' | 'imageUrl' | 'undoneAt'>

/** One thing the player did: how its steps look without it, and with it. */
export interface UndoChange {
  /** "turn", "continue", or what the screen that records it calls it. */
  type: string
  before: ActionSnapshot[]
  after: ActionSnapshot[]
  changedAt: string
}

/** Of a continuation there is only the AI's answer. */
export interface Turn {
  input?: Action
  action: Action
}

type Held<Value> = readonly [value: Value, setValue: (value: Value) => void]

export interface GameplayContext {
  /** What can be read, in story order. */
  actions?: Action[]
  adventure?: GameplayAdventure
  adventureLoading: boolean
  setAdventureLoading: (isLoading: boolean) => void
  undoStack: RefObject<UndoChange[]>
  redoStack: RefObject<UndoChange[]>
  addToUndoStack: (change: Omit<UndoChange, 'changedAt'>) => void
  addActionToUndoStack: (turn: Turn) => void
  selectRetriesState: Held<Record<string, unknown>>
  audioActionId: string | null
  setAudioActionId: (id: string | null) => void
  noMoreActions: boolean
  loadMoreActions: () => void
  comparisonState: Held<unknown>
}

const doNothing = () => {}

export const GameplayStateContext = createContext<GameplayContext>({
  adventureLoading: false,
  setAdventureLoading: doNothing,
  undoStack: { current: [] },
  redoStack: { current: [] },
  addToUndoStack: doNothing,
  addActionToUndoStack: doNothing,
  selectRetriesState: [{}, doNothing],
  audioActionId: null,
  setAudioActionId: doNothing,
  noMoreActions: false,
  loadMoreActions: doNothing,
  comparisonState: [null, doNothing],
})

/** The adventure that is played around the caller; without one, nothing that happens here is kept. */
export const useGameplayState = () => useContext(GameplayStateContext)
