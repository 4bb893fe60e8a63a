import { gql } from '@apollo/client'
import { useQuery } from '@apollo/client/react'
import { useCallback, useMemo, useRef } from 'react'

import type { Operation } from '../graphql/operations'
import { platform } from '../platform/platform'
import { useEvents } from '../telemetry/useEvents'

const GET_FLAG_VARIATIONS: Operation<'GetFlagVariations'> = gql`
  query GetFlagVariations($platform: String!) {
    flagVariations(platform: $platform) {
      success
      message
      flagVariations {
        id
        flagName
        variationName
      }
    }
  }
`

interface FlagOptions {
  /** The flag reads as absent where this says no. */
  shouldRunExperiment?: () => boolean
}

/** The flags as the service decided them for this user. A flag's value is the name of its variation. */
export function useFlag(skip = false) {
  const { sendExperimentEvent } = useEvents()
  const { data } = useQuery(GET_FLAG_VARIATIONS, { variables: { platform }, skip })
  const list = data?.flagVariations.flagVariations
  /** What this component was told once, it is told again. */
  const answers = useRef(new Map<string, string | null>())

  const flagVariations: ReadonlyMap<string, string> = useMemo(
    () => new Map(list?.map(({ flagName, variationName }) => [flagName, variationName])),
    [list],
  )

  /** Reports the first answer of each flag, so that the service knows who saw which variation. */
  const getFlagVariation = useCallback(
    (name: string, { shouldRunExperiment }: FlagOptions = {}): string | null => {
      const known = answers.current.get(name)
      if (known !== undefined) return known
      if (!list) return null
      const variation = flagVariations.get(name)
      const answer = variation && (!shouldRunExperiment || shouldRunExperiment()) ? variation : null
      answers.current.set(name, answer)
      const record = list.find(({ flagName }) => flagName === name)
      if (answer && record) sendExperimentEvent({ eventName: record.id, variation: answer })
      return answer
    },
    [list, flagVariations, sendExperimentEvent],
  )

  return { getFlagVariation, flagVariations }
}
