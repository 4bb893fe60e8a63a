import { gql } from '@apollo/client'
import { useQuery } from '@apollo/client/react'

import type { Operation } from '../graphql/operations'

const GET_RESOURCES: Operation<'GetResources'> = gql`
  query GetResources {
    user {
      id
      creditsBalance {
        id
        currentBalance
      }
      scalesBalance {
        id
        currentBalance
      }
    }
  }
`

/** The user's balances; not a number until the service has answered. */
export function useResources() {
  const { data, loading, refetch } = useQuery(GET_RESOURCES)
  const credits = Number(data?.user?.creditsBalance?.currentBalance)
  const scales = Number(data?.user?.scalesBalance?.currentBalance)

  return {
    /** Their records, as far as they are known. */
    balances: [data?.user?.creditsBalance, data?.user?.scalesBalance].flatMap((balance) => balance ?? []),
    credits,
    scales,
    getResourceBalance: (name: string) => (name === 'credits' ? credits : name === 'scales' ? scales : 0),
    /** Asks again, unless an answer is on its way. */
    refetch: () => {
      if (!loading) refetch().catch(() => {})
    },
  }
}
