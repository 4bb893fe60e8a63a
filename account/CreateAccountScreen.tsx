import { AccountForm } from './AccountForm'

export function CreateAccountScreen() {
  return (
    <AccountForm
      title="Create Account"
      option="register"
      submitLabel="Create account"
      otherPage={{ label: 'Sign in', pathname: '/signin' }}
    />
  )
}
