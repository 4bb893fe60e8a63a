import { config } from '../config/config'

export type VerifyEmailStatus =
  | { step: 'default' | 'sent' | 'waiting' | 'verified' | 'notVerified' | 'tooManyRequests' }
  | { step: 'sendFailed'; code?: string }

const sendFailed = `Failed to send email. Please try again later or contact ${config.SUPPORT_EMAIL}.`

export function statusText(status: VerifyEmailStatus) {
  switch (status.step) {
    case 'default':
      return 'To protect against attacks, we require verification to play the game.'
    case 'sent':
      return (
        'Verification email sent. Please check your inbox to verify your email address and continue playing.' +
        `\n\nIf you cannot find the email for any reason, please email ${config.SUPPORT_EMAIL}.`
      )
    case 'waiting':
      return 'Waiting for verification...'
    case 'verified':
      return "You've successfully verified!"
    case 'notVerified':
      return 'It might take a moment for your verification to come through. Please try again in a few seconds.'
    case 'tooManyRequests':
      return 'Too many requests. Please try again in a few moments.'
    case 'sendFailed':
      return status.code ? `${sendFailed} Error code: ${status.code}` : sendFailed
  }
}

/** What the person can do next beside cancelling; after a failure that is to close and open the modal again. */
export function nextAction({ step }: VerifyEmailStatus): 'send' | 'check' | 'close' | null {
  if (step === 'default' || step === 'tooManyRequests') return 'send'
  if (step === 'sent' || step === 'notVerified') return 'check'
  return step === 'verified' ? 'close' : null
}

/** Closing ends a wait or a failure, so that the next opening offers a way on. */
export const afterClosing = (status: VerifyEmailStatus): VerifyEmailStatus =>
  status.step === 'waiting' || status.step === 'sendFailed' ? { step: 'default' } : status

export function statusOfFailure(failure: unknown): VerifyEmailStatus {
  const code = failure instanceof Object && 'code' in failure ? String(failure.code) : undefined
  return code === 'auth/too-many-requests' ? { step: 'tooManyRequests' } : { step: 'sendFailed', code }
}
