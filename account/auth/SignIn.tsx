import { useRouter } from 'expo-router'
import { useState } from 'react'

import { BusyButton, Column, FormMessage, Heading, noMessage, Row, useFieldOrder } from '../../kit'
import { AccountCard } from './AccountCard'
import { CardLink } from './CardLink'
import { CredentialFields } from './CredentialFields'
import { ThirdPartyOptions } from './ThirdPartyOptions'
import { useSignIn } from './useSignIn'

export function SignIn() {
  const router = useRouter()
  const { signIn, isBusy, message, setMessage, hasArrived, changePage } = useSignIn({ option: 'login' })
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  const submit = () => signIn({ method: 'email', email: email.trim(), password })
  const [emailOrder, passwordOrder] = useFieldOrder(2, submit)

  if (hasArrived) return null

  const edit = (setValue: (value: string) => void) => (value: string) => {
    setMessage(noMessage)
    setValue(value)
  }

  return (
    <AccountCard>
      <Heading large>Sign in</Heading>
      <ThirdPartyOptions signIn={signIn} />
      <CredentialFields
        emailField={{ ...emailOrder, value: email, onChangeText: edit(setEmail) }}
        passwordField={{
          ...passwordOrder,
          kind: 'password',
          value: password,
          onChangeText: edit(setPassword),
        }}
      />
      <FormMessage message={message} />
      <Row flexWrap="wrap" justifyContent="space-between" alignItems="center">
        <Column>
          <CardLink label="Forgot password" onPress={() => router.push('/forgot-password')} />
          <CardLink label="Create account" onPress={() => changePage('/create-account')} />
        </Column>
        <BusyButton theme="primary" label="Sign in" isBusy={isBusy} onPress={submit} marginLeft="auto" />
      </Row>
    </AccountCard>
  )
}
