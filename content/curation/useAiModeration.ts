import { useApolloClient, useQuery } from '@apollo/client/react'
import { useEffect, useMemo, useState } from 'react'

import type { Operation } from '../../foundation/graphql/operations'
import { timeLimits } from '../../foundation/graphql/lostRequests'
import { once } from '../../foundation/graphql/once'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import type { Wording } from '../../foundation/graphql/useServiceChange'
import { useLastShown } from '../../foundation/modals/useLastShown'
import { useToastController } from '../../kit'

/** How a screen asks the moderator. */
interface Moderator {
  query: Operation<'GetAiModerationCurationModal'>
  mutation: Operation<'AiModerateScenarioCurationModal'>
  failure: Wording
  refusal?: Wording
  /** Runs once there is an answer, be it a refusal. */
  onAnswered?: () => void
}

interface Verdict {
  rating?: string | null
  explanation?: string | null
}

const error = { customData: { type: 'error' } } as const

/** What the AI moderator last said about a scenario, and the function that asks it again. */
export function useAiModeration(
  shortId: string,
  { query, mutation, failure, refusal, onAnswered }: Moderator,
) {
  const toast = useToastController()
  const client = useApolloClient()
  const input = { shortId }
  const { data, error: loadError } = useQuery(query, { variables: { input } })
  const [askModerator, isAsking] = useServiceChange(mutation, shortId)
  const [isReading, setIsReading] = useState(false)
  const [answer, setAnswer] = useState<Verdict>()

  const stored = data?.getAiModerationData
  const texts = useLastShown(stored?.success ? stored : null)
  const responseText = texts?.responseText
  const storedVerdict = useMemo(() => (responseText ? readVerdict(responseText) : undefined), [responseText])

  useEffect(() => {
    if (loadError) toast.show(`Error loading moderation data: ${loadError.message}`, error)
  }, [loadError, toast])

  async function moderate() {
    const { outcome, answer } = await askModerator(once({ input }), {
      failure,
      refusal,
      timeLimit: timeLimits.work,
      concerns: ['getAiModerationData', 'getAiModerationUsageOfUser'],
    })
    if (answer) onAnswered?.()
    // What it says may be newer than the last answer that came.
    if (outcome === 'lost') setAnswer(undefined)
    if (outcome !== 'accepted') return
    setAnswer(answer)
    setIsReading(true)
    try {
      // The new texts reach the query above by the cache, a failure only the words below.
      await client.query({ query, variables: { input }, fetchPolicy: 'network-only' })
    } catch (failure) {
      toast.show(`Error: ${failure instanceof Error ? failure.message : 'Unknown error'}`, error)
    } finally {
      setIsReading(false)
    }
  }

  return { verdict: answer ?? storedVerdict, texts, moderate, isModerating: isAsking || isReading }
}

function readVerdict(response: string): Verdict | undefined {
  try {
    const { rating, explanation } = JSON.parse(response)
    return { rating, explanation }
  } catch (failure) {
    console.error('Error parsing moderation response:', failure)
    return undefined
  }
}
