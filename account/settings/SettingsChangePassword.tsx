import { useState } from 'react'

import { LoginRequiredModal } from '../../foundation/access/LoginRequiredModal'
import { useAccess } from '../../foundation/access/useAccess'
import { useAuthContext } from '../../foundation/identity/AuthContext'
import { failureText } from '../../foundation/identity/identityService'
import { useLeavePage } from '../../foundation/paths/useLeavePage'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Field, FormMessage, Input, noMessage, useFieldOrder, useToastController } from '../../kit'
import { useOneAtATime } from '../useOneAtATime'
import { changeFailure, EXPIRED } from './credentialFailure'
import { SettingsCard } from './SettingsCard'
import { SettingsPageWrapper } from './SettingsPageWrapper'
import { SubmitRow } from './SubmitRow'

export function SettingsChangePassword() {
  const leave = useLeavePage()
  const toast = useToastController()
  const { updateFirebasePassword } = useAuthContext()
  const { requireLogin } = useAccess()
  const { sendUserEvent } = useEvents()
  const [password, setPassword] = useState('')
  const [repeated, setRepeated] = useState('')
  const [message, setMessage] = useState(noMessage)
  const [run, isBusy] = useOneAtATime()

  const submit = () =>
    run(async () => {
      if (!requireLogin()) return
      if (password !== repeated) {
        return setMessage(['Double check that your password matches.', 'warning'])
      }
      // The identity service takes an empty one for no change at all.
      if (!password) return setMessage([failureText({ code: 'auth/weak-password' }), 'error'])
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
    <SettingsPageWrapper title="Change Password" back>
      <SettingsCard>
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
        <FormMessage message={message} />
        <SubmitRow hasExpired={message[0] === EXPIRED} isBusy={isBusy} onPress={submit} />
      </SettingsCard>
      <LoginRequiredModal />
    </SettingsPageWrapper>
  )
}
