import { useRouter } from 'expo-router'

import { useAuthContext } from '../../foundation/identity/AuthContext'
import { BusyButton, Button, Row } from '../../kit'

interface SubmitRowProps {
  /** The identity service wants to see the person sign in again first. */
  hasExpired?: boolean
  isBusy: boolean
  onPress: () => void
}

/** The end of a settings form. */
export function SubmitRow({ hasExpired = false, isBusy, onPress }: SubmitRowProps) {
  const router = useRouter()
  const { requestLogout } = useAuthContext()

  async function signInAgain() {
    await requestLogout()
    router.push({ pathname: '/signin', params: { redirect: '/settings' } })
  }

  if (hasExpired) {
    return (
      <Button width="100%" theme="coreA1" onPress={signInAgain}>
        <Button.Text color="$redL1">Go to Sign in</Button.Text>
      </Button>
    )
  }
  return (
    <Row justifyContent="flex-end">
      <BusyButton theme="primary" label="Submit" isBusy={isBusy} onPress={onPress} />
    </Row>
  )
}
