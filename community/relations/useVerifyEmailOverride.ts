import { gql } from '@apollo/client'

import type { Operation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { useModalState } from '../../foundation/modals/useModalState'
import { useEvents } from '../../foundation/telemetry/useEvents'

const VERIFY_EMAIL: Operation<'VerifyEmailOverride'> = gql`
  mutation VerifyEmailOverride($targetUserId: String!) {
    verifyEmail(targetUserId: $targetUserId) {
      success
      message
    }
  }
`

/** Lets developers take somebody's e-mail address as verified. */
export function useVerifyEmailOverride(user: { id: string }) {
  const { openDialog } = useModalState()
  const { sendUserEvent } = useEvents()
  const [verify] = useServiceChange(VERIFY_EMAIL, user.id)

  return async function verifyEmail() {
    sendUserEvent({ eventName: 'profile_options_verify_email' })
    const { outcome, message } = await verify(
      { targetUserId: user.id },
      { failure: 'Error verifying email', refusal: null },
    )
    if (outcome === 'accepted') {
      openDialog({ title: 'Email Verified', description: 'User email has been successfully verified' })
    } else if (outcome === 'refused') {
      openDialog({ title: 'Failed', description: `The email was not verified: ${message}` })
    }
  }
}
