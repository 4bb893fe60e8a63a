import { useRouter } from 'expo-router'

import { useAuthContext } from '../../foundation/identity/AuthContext'
import { redirectTarget } from '../../foundation/paths/redirectTarget'
import { Button, ErrorMessage, FormMessage, LoadingFlame } from '../../kit'
import type { MailLink } from './FirebaseCustomEmailHandlersScreen'
import { redeemCode } from './mailCodes'
import { ResendButton } from './ResendButton'
import { RetryButton } from './RetryButton'
import { failedOutcome, INVALID_CODE, useMailCode, useNextStep } from './useMailCode'

export function EmailVerificationSuccess({ code, continueUrl }: MailLink) {
  const router = useRouter()
  const { firebaseUser, refreshFirebaseToken } = useAuthContext()

  const { outcome, redeem } = useMailCode(code, async () => {
    try {
      await redeemCode(code)
    } catch (failure) {
      return failedOutcome(failure, INVALID_CODE)
    }
    // The app learns of it now, or else when it next asks.
    Promise.all([refreshFirebaseToken(true), firebaseUser?.reload()]).catch((failure) =>
      console.warn('Looking at the verified identity failed:', failure),
    )
    return { isDone: true }
  })
  const moveOn = useNextStep(code, outcome?.isDone === true, 5000, () =>
    router.dismissTo(redirectTarget(continueUrl)),
  )

  if (!outcome) return <LoadingFlame />
  if (outcome.isDone) {
    return (
      <>
        <ErrorMessage type="info">You Successfully Verified your Email</ErrorMessage>
        <Button theme="primary" aria-label="Start New Game" onPress={moveOn}>
          <Button.Text>Play Now</Button.Text>
        </Button>
      </>
    )
  }
  return (
    <>
      <FormMessage message={outcome.message} />
      {outcome.mayRetry ? <RetryButton onPress={redeem} /> : <ResendButton />}
    </>
  )
}
