import { useRouter } from 'expo-router'
import type { ReactNode } from 'react'

import { LoginRequiredModal } from '../../foundation/access/LoginRequiredModal'
import { useAuthContext } from '../../foundation/identity/AuthContext'
import { useMayLeave } from '../../foundation/identity/useMayLeave'
import { BusyButton, Button, FormMessage, Row, type Message } from '../../kit'
import { EXPIRED } from './credentialFailure'
import { SettingsCard } from './SettingsCard'
import { SettingsPageWrapper } from './SettingsPageWrapper'

interface SettingsFormProps {
  title: string
  /** What became of the last attempt. */
  message: Message
  isBusy: boolean
  submit: () => void
  children: ReactNode
}

/** A page that changes one thing about the account. */
export function SettingsForm({ title, message, isBusy, submit, children }: SettingsFormProps) {
  return (
    <SettingsPageWrapper title={title} back>
      <SettingsCard>
        {children}
        <FormMessage message={message} />
        {message[0] === EXPIRED ? (
          <SignInAgain />
        ) : (
          <Row justifyContent="flex-end">
            <BusyButton theme="primary" label="Submit" isBusy={isBusy} onPress={submit} />
          </Row>
        )}
      </SettingsCard>
      <LoginRequiredModal />
    </SettingsPageWrapper>
  )
}

/** The identity service changes nothing for people whose sign-in is too long ago. */
function SignInAgain() {
  const router = useRouter()
  const { requestLogout } = useAuthContext()
  const mayLeave = useMayLeave()

  async function signInAgain() {
    if (!(await mayLeave())) return
    await requestLogout()
    router.push({ pathname: '/signin', params: { redirect: '/settings' } })
  }

  return (
    <Button width="100%" theme="coreA1" onPress={signInAgain}>
      <Button.Text color="$redL1">Go to Sign in</Button.Text>
    </Button>
  )
}
