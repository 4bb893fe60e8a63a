import { useState } from 'react'

import { useAccess } from '../../foundation/access/useAccess'
import { useAuthContext } from '../../foundation/identity/AuthContext'
import { failureText } from '../../foundation/identity/identityService'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Field, Input, noMessage, useFieldOrder, useToastController } from '../../kit'
import { useOneAtATime } from '../useOneAtATime'
import { changeFailure } from './credentialFailure'
import { SettingsForm } from './SettingsForm'
import { useLeaveForm } from './useLeaveForm'

export function SettingsChangePassword() {
  const toast = useToastController()
  const { updateFirebasePassword } = useAuthContext()
  const { requireLogin } = useAccess()
  const { sendUserEvent } = useEvents()
  const [password, setPassword] = useState('')
  const [repeated, setRepeated] = useState('')
  const [message, setMessage] = useState(noMessage)
  const [run, isBusy] = useOneAtATime()
  const noteFields = useLeaveForm(password, repeated)

  const submit = () =>
    run(async () => {
      if (!requireLogin()) return
      if (password !== repeated) {
        return setMessage(['Double check that your password matches.', 'warning'])
      }
      // The identity service takes an empty one for no change at all.
      if (!password) return setMessage([failureText({ code: 'auth/weak-password' }), 'error'])
      const leave = noteFields()
      try {
        await updateFirebasePassword(password)
      } catch (failure) {
        return setMessage([changeFailure(failure), 'error'])
      }
      sendUserEvent({ eventName: 'account_password_changed' })
      leave()
      toast.show('Password Updated!')
    })
  const [firstField, secondField] = useFieldOrder(2, submit)

  return (
    <SettingsForm title="Change Password" message={message} isBusy={isBusy} submit={submit}>
      <Field label="ENTER A NEW PASSWORD">
        <Input
          {...firstField}
          kind="newPassword"
          aria-label="New password"
          placeholder="Password"
          value={password}
          onChangeText={setPassword}
        />
      </Field>
      <Field label="RE-ENTER NEW PASSWORD">
        <Input
          {...secondField}
          kind="newPassword"
          aria-label="New password again"
          placeholder="Password"
          value={repeated}
          onChangeText={setRepeated}
        />
      </Field>
    </SettingsForm>
  )
}
