/*
 * Opens three subscriptions for one adventure and merges what arrives into the cached result of
 * its query, from which readers get it. A failure in any of them schedules one shared reopening:
 * the timer raises `reconnect`, which makes the effect close all three and subscribe again.
 */
import type { ApolloCache } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { useEffect, useState } from 'react'

import { changeList } from '../../foundation/graphql/keepChanges'
import { uniqueById } from '../../foundation/graphql/uniqueById'
import type { GetGameplayAdventureQueryVariables } from '../../foundation/graphql/operations'
import { sendErrorEvent } from '../../foundation/telemetry/sendErrorEvent'
import {
  ACTIONS,
  GET_GAMEPLAY_ADVENTURE,
  MEMORY,
  PLAYERS,
  type GameplayAdventure,
  type Player,
} from './gameplayRecords'

const LONGEST_PAUSE = 30_000

/** Follows the steps, the players and the memory of an adventure, and writes them where its query is held. */
export function useLiveAdventure(variables: GetGameplayAdventureQueryVariables) {
  // The effect compares `variables` by identity, so callers need to pass the same object between
  // renders, or each render subscribes anew.
  const client = useApolloClient()
  const [reconnect, setReconnect] = useState(0)

  useEffect(() => {
    const { shortId } = variables
    if (!shortId) return
    let reopening: ReturnType<typeof setTimeout> | undefined

    function fail(subject: string, failure: Error, isExpected = false) {
      if (!isExpected) {
        void sendErrorEvent({
          message: `Error subscribing to ${subject} ${failure}`,
          path: ['useGameplayAdventure', subject],
          extensions: { shortId, reconnect },
        })
      }
      // Doubles with each attempt: 1000 ms at `reconnect` 0, 16000 at 4, and at 5 the limit of
      // 30000 instead of 32000.
      const pause = Math.min(1000 * 2 ** reconnect, LONGEST_PAUSE)
      // If several subscriptions fail, the first timer stands, so the count rises by one and not
      // by three.
      reopening ??= setTimeout(() => setReconnect(reconnect + 1), pause)
    }
    const change = (next: (adventure: GameplayAdventure) => Partial<GameplayAdventure>) =>
      changeHeld(client.cache, variables, next)

    const subscriptions = [
      client.subscribe({ query: ACTIONS, variables: { shortId } }).subscribe(({ data, error }) => {
        // A refusal isn't reported, but it still schedules the reopening.
        if (error) fail('actions', error, isUnauthorized(error))
        const latest = data?.actions
        if (latest)
          change(({ actionWindow }) => ({ actionWindow: uniqueById([...latest, ...(actionWindow ?? [])]) }))
      }),
      client.subscribe({ query: PLAYERS, variables: { shortId } }).subscribe(({ data, error }) => {
        if (error) fail('players', error, isUnauthorized(error))
        const latest = data?.players
        if (latest)
          change(({ allPlayers }) => ({ allPlayers: latestFirst([...latest, ...(allPlayers ?? [])]) }))
      }),
      // The message is a part of the adventure's own record, which the cache changes by itself.
      client.subscribe({ query: MEMORY, variables: { shortId } }).subscribe(({ error }) => {
        if (error) fail('memory', error)
      }),
    ]
    return () => {
      clearTimeout(reopening)
      subscriptions.forEach((subscription) => subscription.unsubscribe())
    }
  }, [client, variables, reconnect])
}

const isUnauthorized = ({ message }: Error) => message.includes('Not authorized')

/**
 * Ids are compared as numbers, since as text "9" would come before "10".
 */
const latestFirst = (players: Player[]) =>
  uniqueById(players).sort((one, other) => Number(other.id) - Number(one.id))

/**
 * Lays the fields from `next` over the held adventure and leaves its others alone; with no
 * adventure held, `next` isn't called.
 */
function changeHeld(
  cache: ApolloCache,
  variables: GetGameplayAdventureQueryVariables,
  next: (adventure: GameplayAdventure) => Partial<GameplayAdventure>,
) {
  changeList(
    cache,
    { query: GET_GAMEPLAY_ADVENTURE, variables },
    ({ adventure }) => adventure && { adventure: { ...adventure, ...next(adventure) } },
  )
}
