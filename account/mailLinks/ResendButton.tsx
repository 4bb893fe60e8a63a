import { useAccess } from '../../foundation/access/useAccess'
import { useAuthContext } from '../../foundation/identity/AuthContext'
import { Button, hint } from '../../kit'

/** Leads to a new mail, by way of the sign-in if need be. Whoever is verified needs none. */
export function ResendButton() {
  const { firebaseUser } = useAuthContext()
  const { requireVerify } = useAccess()
  if (firebaseUser?.emailVerified) return null
  return (
    <Button
      theme="primary"
      height="auto"
      minHeight="$5"
      paddingVertical="$0.5"
      aria-label="Verify Email Button"
      {...hint('Verify email')}
      onPress={() => requireVerify()}
    >
      <Button.Text textAlign="center" flexShrink={1} maxHeight="none">
        Resend Verification Email
      </Button.Text>
    </Button>
  )
}
