/*
 * Wraps the mutation that reports content so that each call also sends a telemetry event. It gives
 * back the pair that useMutation does, with the wrapped function in first place.
 */
import { gql } from '@apollo/client'
import { useMutation } from '@apollo/client/react'

import type {
  Operation,
  ReportContentHookReportContentMutation,
  ReportContentHookReportContentMutationVariables,
} from '../../foundation/graphql/operations'
import { useEvents } from '../../foundation/telemetry/useEvents'

type Data = ReportContentHookReportContentMutation
type Variables = ReportContentHookReportContentMutationVariables

const REPORT_CONTENT: Operation<'ReportContentHookReportContent'> = gql`
  mutation ReportContentHookReportContent($input: ReportContentInput) {
    reportContent(input: $input) {
      success
      message
      reportResponses {
        label
        count
      }
    }
  }
`

/** Takes a story or a comment to the service's moderators. */
export function useReportContent(options?: useMutation.Options<Data, Variables>) {
  const { sendUserEvent } = useEvents()
  const [send, state] = useMutation(REPORT_CONTENT, options)

  function reportContent(request: useMutation.MutationFunctionOptions<Data, Variables>) {
    const contentType = request.variables?.input?.contentType ?? ''
    // The event goes out before the request, so it counts attempts, including those that are
    // refused or lost. Without variables its variation is empty.
    sendUserEvent({ eventName: 'content_reported', eventVariation: contentType })
    return send(request)
  }
  // as const keeps this a pair; otherwise each element would have the type of either.
  return [reportContent, state] as const
}
