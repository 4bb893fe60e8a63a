import { act } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { Subject } from 'rxjs'

import { adventure } from '../../discovery/card/fakeStories'
import { SettingsProvider, type UserSettings } from '../../foundation/settings/SettingsProvider'
import { renderHost } from '../testing/renderHost'
import { gameDisplayState } from './gameDisplayState'
import type { Action, GameplayAdventure, Player } from './gameplayRecords'

/** For tests: a step of a story; higher numbers come later. */
export const step = (number: number, facts: Partial<Action> = {}): Action => ({
  __typename: 'Action',
  id: `${number}`,
  text: `Step ${number}.`,
  type: 'continue',
  imageUrl: null,
  shareUrl: null,
  imageText: null,
  adventureId: '1',
  decisionId: null,
  undoneAt: null,
  deletedAt: null,
  createdAt: '2026-01-01T00:00:00Z',
  logId: null,
  ...facts,
})

export const player = (id: string, characterName: string): Player => ({
  __typename: 'Player',
  id,
  userId: `user-${id}`,
  characterName,
  isTypingAt: null,
  user: null,
  createdAt: null,
  deletedAt: null,
  blockedAt: null,
})

const playable = (facts: Partial<GameplayAdventure>, window: Action[] | null) => ({
  ...adventure({ isOwner: true }),
  scenarioId: null,
  instructions: null,
  nsfw: false,
  gameState: null,
  showComments: true,
  allowComments: true,
  shortCode: null,
  thirdPerson: false,
  imageStyle: null,
  memory: '',
  authorsNote: '',
  user: null,
  allPlayers: [],
  storyCards: [],
  ...facts,
  actionWindow: window,
})

/** Does something, and lets time pass: the cache needs a moment to tell of a change. */
export async function settle(action: () => unknown, ms = 1) {
  await act(async () => action())
  await act(async () => jest.advanceTimersByTimeAsync(ms))
}

interface PlayedStory {
  /** What happened, oldest first. */
  steps?: Action[]
  facts?: Partial<GameplayAdventure>
  address?: string
  settings?: UserSettings
  children: ReactNode
  /** Sees each request for steps first, and may throw. */
  before?: (variables: Record<string, unknown>) => void
  answers?: Parameters<typeof renderHost>[0]['answers']
}

/** For tests: the play route of an adventure that a scripted service tells and keeps live. */
export async function renderPlayedStory({
  steps = [step(1), step(2)],
  facts = {},
  address = '/adventure/short1/the-last-lamp/play',
  settings = {},
  children,
  before,
  answers = {},
}: PlayedStory) {
  const live = {
    Actions: new Subject<object>(),
    Players: new Subject<object>(),
    Memory: new Subject<object>(),
  }
  const app = await renderHost({
    route: '[contentType]/[shortId]/[title]/play/index',
    screen: () => <SettingsProvider>{children}</SettingsProvider>,
    address,
    user: { settings },
    answers: {
      GetGameplayAdventure: (variables) => {
        before?.(variables)
        const { offset = 0, limit } = variables
        const from = offset as number
        const window = [...steps].reverse().slice(from, from + (limit as number))
        return { adventure: playable(facts, window) }
      },
      Actions: () => live.Actions,
      Players: () => live.Players,
      Memory: () => live.Memory,
      ...answers,
    },
  })
  await settle(() => {})

  return {
    ...app,
    tell: (kind: keyof typeof live, message: object) => settle(() => live[kind].next(message)),
  }
}

export const resetDisplay = () => gameDisplayState.setState(gameDisplayState.getInitialState(), true)
