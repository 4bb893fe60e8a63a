import { createStore, useStore } from 'zustand'
import type { StoreApi } from 'zustand'

import type { GameEngine } from '../../engine'
import type { Purse } from './pointBuy'

/** What a person has entered of a character. */
export interface Entries {
  name: string
  gender: string
  /** Names of the world's race, class, two of its skills and one of its beginnings. */
  race: string
  characterClass: string
  additionalSkills: [string, string]
  storyStart: string
  /** Absent until the world is known. */
  purse?: Purse
  backgroundElements: string
  backstory: string
  selectedDM: string
  difficulty: string
  portraitPrompt: string
  portraitUrl: string
}

export interface Draft extends Entries {
  /** Before the start: does its slot hold a game? */
  isAsking: boolean
  /** The game is on its way. */
  isStarting: boolean
  isWriting: boolean
  isDrawing: boolean
  /** What the AI wrote last, to be told from what a person did. */
  written?: Pick<Entries, 'backstory' | 'portraitPrompt'>
  /** Why the last start came to nothing. */
  problem: string
  /** Grows with each random character, so that an answer for the one before can be told. */
  character: number
  /** The game has begun. The form has nothing left to do. */
  isDone: boolean
}

const emptyDraft: Draft = {
  name: '',
  gender: '',
  race: '',
  characterClass: '',
  additionalSkills: ['', ''],
  storyStart: '',
  backgroundElements: '',
  backstory: '',
  selectedDM: 'Nemesis',
  difficulty: 'medium',
  portraitPrompt: '',
  portraitUrl: '',
  isAsking: false,
  isStarting: false,
  isWriting: false,
  isDrawing: false,
  problem: '',
  character: 0,
  isDone: false,
}

export type DraftStore = StoreApi<Draft>

/** They live as long as the engine, which is the person's own. */
const drafts = new WeakMap<GameEngine, Map<string, DraftStore>>()

/** What was entered for this game outlives its form, until the game has begun. */
export function draftOf(engine: GameEngine, game: string): DraftStore {
  const all = drafts.get(engine) ?? new Map<string, DraftStore>()
  drafts.set(engine, all)
  const draft = all.get(game) ?? createStore<Draft>(() => emptyDraft)
  all.set(game, draft)
  return draft
}

/** The next character of this game starts from an empty form. */
export function forgetDraft(engine: GameEngine, draft: DraftStore) {
  const all = drafts.get(engine)
  for (const [game, other] of all ?? []) {
    if (other === draft) all?.delete(game)
  }
  draft.setState({ isDone: true })
}

export const useDraft = (draft: DraftStore) => useStore(draft)
