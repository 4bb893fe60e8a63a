import { AccountForm } from './AccountForm'

export function SignIn() {
  return (
    <AccountForm
      title="Sign in"
      option="login"
      submitLabel="Sign in"
      otherPage={{ label: 'Create account', pathname: '/create-account' }}
    />
  )
}
