import { createStore } from 'zustand'

interface GameplayState {
  /** How the AI's context was filled for the latest step; the device keeps the same under "lastAction". */
  viewContextTokens: Record<string, unknown> | null
}

export const gameplayState = createStore<GameplayState>(() => ({ viewContextTokens: null }))
