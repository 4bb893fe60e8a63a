import { act } from '@testing-library/react-native'
import type { ReactElement } from 'react'

import { adventure } from '../../discovery/card/fakeStories'
import { renderScreen } from '../../foundation/testing/renderScreen'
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

/** Does something, and lets time pass: the cache needs a moment to tell of a change. */
export async function settle(action: () => unknown, ms = 1) {
  await act(async () => action())
  await act(async () => jest.advanceTimersByTimeAsync(ms))
}

type PlayedStory = Parameters<typeof renderScreen>[1] & {
  /** What happened, oldest first. */
  steps?: Action[]
  facts?: Partial<GameplayAdventure>
}

/** What the service tells of it. */
export const playedStory = (steps: Action[], facts: Partial<GameplayAdventure> = {}) => ({
  adventure: {
    ...adventure({ isOwner: true }),
    ...facts,
    actionWindow: ({ offset = 0, limit }: { offset?: number; limit: number }) =>
      [...steps].reverse().slice(offset, offset + limit),
  },
})

/** For tests: the play route of an adventure of Mira's. */
export const renderPlayedStory = (
  element: ReactElement,
  { steps = [step(1), step(2)], facts, answers, ...situation }: PlayedStory = {},
) =>
  renderScreen(element, {
    path: '/adventure/short1/the-last-lamp/play',
    answers: { GetGameplayAdventure: () => playedStory(steps, facts), ...answers },
    ...situation,
  })

export const resetDisplay = () => gameDisplayState.setState(gameDisplayState.getInitialState(), true)
