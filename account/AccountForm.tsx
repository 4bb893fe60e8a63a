import { useRouter } from 'expo-router'
import { useEffect, useRef, useState } from 'react'
import type { TextInput } from 'react-native'

import { useLoadingContext } from '../app/src/provider/loading/LoadingContext'
import { useAuthContext } from '../foundation/identity/AuthContext'
import { redirectTarget } from '../foundation/paths/redirectTarget'
import { useRouteParams } from '../foundation/paths/useRouteParams'
import { BusyButton, Button, Column, ErrorMessage, Heading, Input, Row } from '../kit'
import { AccountCard } from './AccountCard'

interface AccountFormProps {
  title: string
  option: 'login' | 'register'
  submitLabel: string
  /** The page for people who are wrong here; it takes the target along. */
  otherPage: { label: string; pathname: '/signin' | '/create-account' }
}

/** Asks for e-mail address and password, and leaves for its target once the identity is a registered one. */
export function AccountForm({ title, option, submitLabel, otherPage }: AccountFormProps) {
  const router = useRouter()
  const { redirect } = useRouteParams<'redirect'>()
  const { isTabletWebview } = useLoadingContext()
  const { firebaseUser, loginRegister } = useAuthContext()
  const passwordField = useRef<TextInput>(null)
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  const [error, setError] = useState('')
  const [isBusy, setIsBusy] = useState(false)

  const target = redirectTarget(redirect, !isTabletWebview)
  const isSignedIn = firebaseUser !== null && !firebaseUser.isAnonymous && !isBusy

  // The page that asked for the sign-in often waits below: return to it instead of opening it twice.
  useEffect(() => {
    if (isSignedIn) router.dismissTo(target)
  }, [isSignedIn, router, target])

  if (isSignedIn) return null

  async function submit() {
    if (isBusy) return
    setIsBusy(true)
    const refusal = await loginRegister({ method: 'email', option, email, password })
    if (refusal) {
      setError(refusal)
      setIsBusy(false)
    } else router.dismissTo(target)
  }

  const edit = (setValue: (value: string) => void) => (value: string) => {
    setError('')
    setValue(value)
  }

  return (
    <AccountCard>
      <Heading large>{title}</Heading>
      <Column>
        <Input
          value={email}
          onChangeText={edit(setEmail)}
          placeholder="EMAIL"
          aria-label="Email"
          inputMode="email"
          autoComplete="email"
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="next"
          submitBehavior="submit"
          onSubmitEditing={() => passwordField.current?.focus()}
          borderBottomLeftRadius={0}
          borderBottomRightRadius={0}
        />
        <Input
          ref={passwordField}
          value={password}
          onChangeText={edit(setPassword)}
          placeholder="PASSWORD"
          aria-label="Password"
          secureTextEntry
          autoComplete={option === 'login' ? 'current-password' : 'new-password'}
          returnKeyType="go"
          onSubmitEditing={submit}
          borderTopLeftRadius={0}
          borderTopRightRadius={0}
          marginTop={-1}
        />
      </Column>
      {error !== '' && <ErrorMessage type="error">{error}</ErrorMessage>}
      <Row justifyContent="space-between" alignItems="center">
        <Button
          theme="coreA0"
          paddingHorizontal={0}
          onPress={() => router.replace({ pathname: otherPage.pathname, params: { redirect } })}
        >
          <Button.Text>{otherPage.label}</Button.Text>
          <Button.Icon name="chevron_right" />
        </Button>
        <BusyButton theme="primary" label={submitLabel} isBusy={isBusy} onPress={submit} />
      </Row>
    </AccountCard>
  )
}
