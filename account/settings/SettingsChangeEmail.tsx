import { useState } from 'react'

import { useAccess } from '../../foundation/access/useAccess'
import { NO_ANSWER } from '../../foundation/graphql/useServiceChange'
import { useAuthContext } from '../../foundation/identity/AuthContext'
import { confirmPassword } from '../../foundation/identity/identityService'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { useUser } from '../../foundation/user/useUser'
import { Field, Input, noMessage, useFieldOrder, useToastController } from '../../kit'
import { useOneAtATime } from '../useOneAtATime'
import { changeFailure, confirmationFailure, EXPIRED } from './credentialFailure'
import { SettingsForm } from './SettingsForm'
import { useLeaveForm } from './useLeaveForm'

export function SettingsChangeEmail() {
  const toast = useToastController()
  const { user, refetch } = useUser()
  const { firebaseUser, updateFirebaseEmail } = useAuthContext()
  const { requireLogin } = useAccess()
  const { sendUserEvent } = useEvents()
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  const [message, setMessage] = useState(noMessage)
  const [run, isBusy] = useOneAtATime()
  const noteFields = useLeaveForm(email, password)

  const submit = () =>
    run(async () => {
      if (!requireLogin()) return
      const address = email.trim()
      if (!address) return setMessage(['Please enter the new email', 'error'])
      const current = firebaseUser?.email
      if (!current || !firebaseUser.providerData.some(({ providerId }) => providerId === 'password')) {
        return setMessage([
          'You have no password yet. Please set one under "Change Password" first.',
          'warning',
        ])
      }
      if (!password) return setMessage(['Please enter your password', 'error'])

      const leave = noteFields()
      try {
        await confirmPassword(firebaseUser, current, password)
      } catch (failure) {
        return setMessage([confirmationFailure(failure), 'error'])
      }
      try {
        await updateFirebaseEmail(address)
      } catch (failure) {
        const text = changeFailure(failure, `${NO_ANSWER} Look for our mail at the new address first.`)
        return setMessage([text, text === EXPIRED ? 'warning' : 'error'])
      }
      refetch().catch((failure) => console.warn('Asking for the user failed:', failure))
      sendUserEvent({ eventName: 'account_email_update_initiated' })
      leave()
      toast.show('Verification email sent!')
    })
  const [emailField, passwordField] = useFieldOrder(2, submit)

  return (
    <SettingsForm title="Change Email" message={message} isBusy={isBusy} submit={submit}>
      <Field label="ENTER A NEW EMAIL">
        <Input
          {...emailField}
          kind="email"
          aria-label="New email"
          placeholder={user?.email ?? ''}
          value={email}
          onChangeText={setEmail}
        />
      </Field>
      <Field label="ENTER YOUR CURRENT PASSWORD">
        <Input
          {...passwordField}
          kind="password"
          aria-label="Current password"
          placeholder="Password"
          value={password}
          onChangeText={setPassword}
        />
      </Field>
    </SettingsForm>
  )
}
