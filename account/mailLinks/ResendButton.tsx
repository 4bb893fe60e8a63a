import { useAccess } from '../../foundation/access/useAccess'
import { Button, hint } from '../../kit'

/** Leads to a new mail, by way of the sign-in if need be. */
export function ResendButton() {
  const { requireVerify } = useAccess()
  return (
    <Button
      theme="primary"
      aria-label="Verify Email Button"
      {...hint('Verify email')}
      onPress={() => requireVerify()}
    >
      <Button.Text>Resend Verification Email</Button.Text>
    </Button>
  )
}
