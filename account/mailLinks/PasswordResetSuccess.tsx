import { useRouter } from 'expo-router'
import { useState } from 'react'

import { failureText } from '../../foundation/identity/identityService'
import { redirectTarget } from '../../foundation/paths/redirectTarget'
import { BusyButton, ErrorMessage, FormMessage, Heading, hint, useFieldOrder } from '../../kit'
import { AccountInput } from '../auth/AccountInput'
import type { MailLink } from './FirebaseCustomEmailHandlersScreen'
import { errandOf, redeemCode } from './mailCodes'
import { failedOutcome, useMailCode, useNextStep, type Outcome } from './useMailCode'

export function PasswordResetSuccess({ code, continueUrl }: MailLink) {
  const router = useRouter()
  const [password, setPassword] = useState('')
  const [repeated, setRepeated] = useState('')

  const { outcome, redeem, isBusy } = useMailCode(code, handleResetPassword, false)
  const [firstField, secondField] = useFieldOrder(2, redeem)
  useNextStep(code, outcome?.isDone === true, 3000, () => router.dismissTo(redirectTarget(continueUrl)))

  async function handleResetPassword(): Promise<Outcome> {
    if (password !== repeated) {
      return { isDone: false, message: ['Double check that your password matches.', 'warning'] }
    }
    // The identity service takes an empty one for a mere look at the code.
    if (!password) {
      return { isDone: false, message: [failureText({ code: 'auth/weak-password' }), 'warning'] }
    }
    try {
      await errandOf(code)
    } catch (failure) {
      return failedOutcome(failure, 'Code is invalid or expired. Please try to reset your password again.')
    }
    try {
      await redeemCode(code, password)
    } catch (failure) {
      return failedOutcome(
        failure,
        'Code may be invalid or your password is too weak. Please try to reset your password again.',
      )
    }
    return { isDone: true }
  }

  if (outcome?.isDone) return <ErrorMessage type="info">You Successfully Reset Your Password</ErrorMessage>
  return (
    <>
      <Heading small>Enter your new password</Heading>
      <AccountInput
        {...firstField}
        kind="newPassword"
        value={password}
        onChangeText={setPassword}
        placeholder="Enter new password"
        aria-label="New Password"
        {...hint('Input New Password')}
      />
      <AccountInput
        {...secondField}
        kind="newPassword"
        value={repeated}
        onChangeText={setRepeated}
        placeholder="Re-enter new password"
        aria-label="Confirm Password"
        {...hint('Confirm New Password')}
      />
      {outcome && <FormMessage message={outcome.message} />}
      <BusyButton
        theme="primary"
        label="Change Password"
        aria-label="Submit change password"
        {...hint('Submit password change')}
        isBusy={isBusy}
        onPress={redeem}
      />
    </>
  )
}
