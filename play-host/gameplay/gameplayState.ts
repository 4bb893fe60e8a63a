import { createStore } from 'zustand'

import type { ContextRecord } from './contextRecord'

interface GameplayState {
  /** How the AI's context was filled for the latest step; the device keeps the same under "lastAction". */
  viewContextTokens: ContextRecord | null
}

export const gameplayState = createStore<GameplayState>(() => ({ viewContextTokens: null }))
