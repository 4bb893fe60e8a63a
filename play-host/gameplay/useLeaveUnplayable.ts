/*
 * Watches the loaded adventure and its error, and replaces the route when either rules out
 * playing. An error leads home; an adventure that the player neither owns nor has joined leads to
 * the page that `storyPath` gives. Both routes carry the text to show in their `error` parameter.
 */
import { useRouter } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'

import { storyPath } from '../../foundation/paths/storyPath'
import { sendErrorEvent } from '../../foundation/telemetry/sendErrorEvent'
import type { GameplayAdventure } from './gameplayRecords'

/** What the service says, and what the player is told. The first that matches counts. */
const knownFailures = [
  ['Not authorized', 'Please log in to view this adventure.'],
  ['not found', 'Adventure not found or has been deleted.'],
  ['timeout', 'Connection timeout. Please try again.'],
] as const

/** Takes the player home, or to the story's own page, when the adventure can't be played. */
export function useLeaveUnplayable(adventure?: GameplayAdventure, error?: Error) {
  const router = useRouter()
  // Stays false until the adventure is there, so nobody is sent away while it loads.
  const isStrangers = adventure !== undefined && !adventure.userJoined && !adventure.isOwner

  // As an effect event it reads the current router without making it a dependency, so one error
  // object redirects once.
  const goHome = useEffectEvent((failure: Error) => {
    const known = knownFailures.find(([reason]) => failure.message.includes(reason))
    // Failures with a known text aren't reported.
    if (!known) {
      void sendErrorEvent({
        message: `GetGameplayAdventure error: ${failure.message}`,
        path: ['useGameplayAdventure'],
        extensions: { error: failure },
      })
    }
    const text = known?.[1] ?? 'Unable to load adventure. Please try again.'
    router.replace({ pathname: '/', params: { error: text } })
  })
  useEffect(() => {
    if (error) goHome(error)
  }, [error])

  const goToPage = useEffectEvent(() => {
    if (!adventure) return
    const text = 'You do not have access to play this adventure.'
    router.replace({ pathname: storyPath(adventure), params: { error: text } })
  })
  useEffect(() => {
    if (isStrangers) goToPage()
  }, [isStrangers])
}
