import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function ForgotPassword() {
  return <EmptyPage title="Forgot Password" />
}
