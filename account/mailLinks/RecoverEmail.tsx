import { config } from '../../foundation/config/config'
import { sendPasswordResetEmail } from '../../foundation/identity/identityService'
import { ErrorMessage, FormMessage, Heading } from '../../kit'
import type { MailLink } from './FirebaseCustomEmailHandlersScreen'
import { redeemCode } from './mailCodes'
import { ResendButton } from './ResendButton'
import { RetryButton } from './RetryButton'
import { failedOutcome, INVALID_CODE, useMailCode } from './useMailCode'

/** Takes back an address that somebody else has changed. They may know the password, too. */
export function RecoverEmail({ code }: MailLink) {
  const { outcome, redeem } = useMailCode(code, async () => {
    try {
      const { email } = await redeemCode(code)
      if (email) {
        sendPasswordResetEmail(email).catch((failure) =>
          console.warn('Mailing the way to a new password failed:', failure),
        )
      }
      return { isDone: true }
    } catch (failure) {
      return failedOutcome(failure, INVALID_CODE)
    }
  })

  if (outcome?.isDone) {
    return (
      <>
        <Heading small>We have Successfully Recovered Your Email</Heading>
        <ErrorMessage type="info">
          We have also attempted to send you an email to reset your password. Please close this window and
          follow the link to reset your password in your email.
        </ErrorMessage>
      </>
    )
  }
  return (
    <>
      {outcome?.mayRetry && <FormMessage message={outcome.message} />}
      <ErrorMessage type="warning">{`Contact ${config.SUPPORT_EMAIL} in case of an error.`}</ErrorMessage>
      {outcome && (outcome.mayRetry ? <RetryButton onPress={redeem} /> : <ResendButton />)}
    </>
  )
}
