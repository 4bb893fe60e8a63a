/*
 * Wraps the mutation for a disputed refusal so that each call also sends a telemetry event.
 * Callers use the result like that of useMutation, and handle refusals and errors themselves.
 */
import { gql } from '@apollo/client'
import { useMutation } from '@apollo/client/react'

import type {
  Operation,
  SelfReportContentHookSelfReportContentMutation,
  SelfReportContentHookSelfReportContentMutationVariables,
} from '../../foundation/graphql/operations'
import { useEvents } from '../../foundation/telemetry/useEvents'

type Data = SelfReportContentHookSelfReportContentMutation
type Variables = SelfReportContentHookSelfReportContentMutationVariables

const SELF_REPORT_CONTENT: Operation<'SelfReportContentHookSelfReportContent'> = gql`
  mutation SelfReportContentHookSelfReportContent($input: SelfReportContentInput) {
    selfReportContent(input: $input) {
      success
      message
    }
  }
`

/** Disputes that the service refused to go on with the player's own adventure. */
export function useSelfReportContent(options?: useMutation.Options<Data, Variables>) {
  const { sendUserEvent } = useEvents()
  const [send, state] = useMutation(SELF_REPORT_CONTENT, options)

  function selfReportContent(request: useMutation.MutationFunctionOptions<Data, Variables>) {
    // Sent without waiting for an answer, so a dispute that fails is counted too. The variation is
    // fixed, since only adventures are disputed here.
    sendUserEvent({ eventName: 'content_self_reported', eventVariation: 'adventure' })
    return send(request)
  }
  return [selfReportContent, state] as const
}
