import { useRef, useState } from 'react'

import { useUpdateProfile } from '../../community/profile/useUpdateProfile'
import { useAccess } from '../../foundation/access/useAccess'
import { useLeavePage } from '../../foundation/paths/useLeavePage'
import { useUser } from '../../foundation/user/useUser'
import { Field, Input, noMessage, useToastController } from '../../kit'
import { SettingsForm } from './SettingsForm'

export function SettingsChangeUsername() {
  const leave = useLeavePage()
  const toast = useToastController()
  const { user } = useUser()
  const { requireLogin } = useAccess()
  const { username, hasChanges, usernameInput, onChangeUsername, updateProfile, isSaving } =
    useUpdateProfile()
  const [message, setMessage] = useState(noMessage)
  const sentName = useRef<string>(undefined)

  function submit() {
    if (!requireLogin()) return
    if (username.length < 3) return setMessage(['Username must be at least 3 characters', 'error'])
    setMessage(noMessage)
    if (hasChanges) sentName.current = username
    // It has arrived, though its answer was lost.
    else if (username === sentName.current) return tellSaved(true)
    void updateProfile((answer, isAllSaved) => answer?.success && tellSaved(isAllSaved))
  }

  function tellSaved(isAll: boolean) {
    if (isAll) leave()
    toast.show('Username Updated!')
  }

  return (
    <SettingsForm title="Change Username" message={message} isBusy={isSaving} submit={submit}>
      <Field label="ENTER A NEW USERNAME">
        <Input
          ref={usernameInput}
          aria-label="New username"
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="username"
          placeholder={user?.profile?.title ?? ''}
          value={username}
          onChangeText={onChangeUsername}
          returnKeyType="go"
          onSubmitEditing={submit}
        />
      </Field>
    </SettingsForm>
  )
}
