import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { useIsFocused, useRouter } from 'expo-router'
import { useEffect, useRef } from 'react'

import type { Operation } from '../../foundation/graphql/operations'
import { requestChange } from '../../foundation/graphql/requestChange'
import { NO_ANSWER } from '../../foundation/graphql/useServiceChange'
import { useAuthContext } from '../../foundation/identity/AuthContext'
import { getCurrentUser } from '../../foundation/identity/identityService'
import { useMayLeave } from '../../foundation/identity/useMayLeave'
import { Button, ErrorMessage, FormMessage, LoadingFlame } from '../../kit'
import type { MailLink } from './FirebaseCustomEmailHandlersScreen'
import { errandOf, redeemCode } from './mailCodes'
import { RetryButton } from './RetryButton'
import { failedOutcome, INVALID_CODE, useMailCode, type Outcome } from './useMailCode'

const VERIFY_AND_CHANGE_EMAIL: Operation<'VerifyAndChangeEmail'> = gql`
  mutation VerifyAndChangeEmail($email: String!, $previousEmail: String!) {
    verifyAndChangeEmail(email: $email, previousEmail: $previousEmail) {
      success
      message
    }
  }
`

/** Changes that the identity service has made, by their codes. */
const changes = new Map<string, { email: string; previousEmail: string }>()
/** The identities whose addresses change, of those that are signed in here. Their sessions name the old ones. */
const owners = new Map<string, string>()

/**
 * Moves the account to its new address, with which the person then signs in again. Anybody may have opened the link:
 * whoever else is signed in here stays so.
 */
export function VerifyAndChangeEmailSuccess({ code }: MailLink) {
  const router = useRouter()
  const client = useApolloClient()
  const { requestLogout } = useAuthContext()
  const mayLeave = useMayLeave()
  const isFocused = useIsFocused()
  const isLookedAt = useRef(true)
  useEffect(() => {
    isLookedAt.current = isFocused
    return () => {
      isLookedAt.current = false
    }
  }, [isFocused])

  const { outcome, redeem } = useMailCode(code, async () => {
    if (!changes.has(code)) {
      const failed = await changeAddress(code)
      if (failed) return failed
    }
    // Only this step is left when it is tried again.
    const result = await requestChange(client, VERIFY_AND_CHANGE_EMAIL, changes.get(code)!)
    if (result.outcome !== 'accepted') {
      const reason = result.outcome === 'lost' ? NO_ANSWER : `Failed to change email. ${result.message}`
      return { isDone: false, message: [reason, 'error'], mayRetry: true }
    }
    // Also for an owner who leaves the page meanwhile.
    if (owners.has(code)) setTimeout(() => hasBegun.current || signInAgain(), 5000)
    return { isDone: true }
  })

  const hasBegun = useRef(false)
  async function signInAgain() {
    hasBegun.current = true
    const staysHere = isLookedAt.current
    const owner = owners.get(code)
    // The identity service may have ended the session already.
    const current = getCurrentUser()?.uid ?? owner
    if (owner && current === owner) {
      if (!(await mayLeave())) return
      owners.delete(code)
      await requestLogout()
    }
    if (staysHere) router.replace('/signin')
  }

  if (!outcome) return <LoadingFlame />
  if (outcome.isDone) {
    return (
      <>
        <ErrorMessage type="info">You Successfully Verified and changed your Email</ErrorMessage>
        <Button theme="primary" aria-label="Start New Game" onPress={signInAgain}>
          <Button.Text>Sign In</Button.Text>
        </Button>
      </>
    )
  }
  return (
    <>
      <FormMessage message={outcome.message} />
      {outcome.mayRetry && <RetryButton onPress={redeem} />}
    </>
  )
}

async function changeAddress(code: string): Promise<Outcome | undefined> {
  try {
    const { email, previousEmail } = await errandOf(code)
    if (!email || !previousEmail) return { isDone: false, message: ['Invalid request.', 'error'] }
    const person = getCurrentUser()
    if (person?.email === email || person?.email === previousEmail) owners.set(code, person.uid)
    await redeemCode(code)
    changes.set(code, { email, previousEmail })
  } catch (failure) {
    return failedOutcome(failure, INVALID_CODE)
  }
}
