/*
 * Loads a scenario's scripts once by query, then listens to a subscription that merges newer logs
 * and model context into that query's result. Callers read a single scenario, which is undefined
 * until the query has answered.
 */
import { gql } from '@apollo/client'
import { useQuery } from '@apollo/client/react'
import { useEffect } from 'react'

import type { Operation } from '../../foundation/graphql/operations'

const GET_SCRIPTING: Operation<'GetScenarioScripting'> = gql`
  query GetScenarioScripting($shortId: String) {
    scenario(shortId: $shortId) {
      id
      shortId
      title
      image
      gameCodeSharedLibrary
      gameCodeOnInput
      gameCodeOnOutput
      gameCodeOnModelContext
      recentScriptLogs
      lastModelContext
    }
  }
`

const SCRIPTING: Operation<'ScenarioScripting'> = gql`
  subscription ScenarioScripting($shortId: String) {
    scenarioScripting(shortId: $shortId) {
      id
      gameCodeSharedLibrary
      gameCodeOnInput
      gameCodeOnOutput
      gameCodeOnModelContext
      recentScriptLogs
      lastModelContext
    }
  }
`

/** A scenario's scripts, with what they last did kept live. */
export function useScripting({ shortId }: { shortId: string }) {
  const { data, subscribeToMore } = useQuery(GET_SCRIPTING, { variables: { shortId }, skip: !shortId })

  // The function that subscribeToMore returns ends the subscription, so another shortId or an
  // unmount closes the old one first.
  useEffect(() => {
    if (!shortId) return
    return subscribeToMore({
      document: SCRIPTING,
      variables: { shortId },
      updateQuery(_, { subscriptionData, complete, previousData: previous }) {
        const news = subscriptionData.data.scenarioScripting
        // Without a complete earlier result there is nothing to merge into, and undefined leaves
        // the cached result as it is. Below, null keeps the earlier value, while an empty one
        // replaces it.
        if (!complete || !previous.scenario || !news) return undefined
        return {
          scenario: {
            ...previous.scenario,
            recentScriptLogs: news.recentScriptLogs ?? previous.scenario.recentScriptLogs,
            lastModelContext: news.lastModelContext ?? previous.scenario.lastModelContext,
          },
        }
      },
      onError: ({ message }) => console.warn('What the scripts do is no longer live:', message),
    })
  }, [shortId, subscribeToMore])

  return { scenario: data?.scenario ?? undefined }
}
