import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'

import type { Operation, ValornEventInput } from '../../../foundation/graphql/operations'

const SEND_VALORN_EVENT: Operation<'sendValornEvent'> = gql`
  mutation sendValornEvent($input: ValornEventInput!) {
    sendValornEvent(input: $input) {
      success
      message
    }
  }
`

/** Tells the service what people do in the mode. A failure is the caller's to ignore. */
export function useValornEvents() {
  const client = useApolloClient()
  return async function sendValornEvent(input: ValornEventInput) {
    await client.mutate({ mutation: SEND_VALORN_EVENT, variables: { input }, fetchPolicy: 'no-cache' })
  }
}
