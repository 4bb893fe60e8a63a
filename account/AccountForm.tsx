import { useRouter } from 'expo-router'
import { useEffect, useState } from 'react'

import { useLoadingContext } from '../app/src/provider/loading/LoadingContext'
import { useAuthContext } from '../foundation/identity/AuthContext'
import { redirectTarget } from '../foundation/paths/redirectTarget'
import { useRouteParams } from '../foundation/paths/useRouteParams'
import {
  BusyButton,
  Button,
  Column,
  FormMessage,
  Heading,
  Input,
  noMessage,
  Row,
  useFieldOrder,
} from '../kit'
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
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  const [message, setMessage] = useState(noMessage)
  const [isBusy, setIsBusy] = useState(false)
  const [emailField, passwordField] = useFieldOrder(2, submit)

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
      setMessage([refusal, 'error'])
      setIsBusy(false)
    } else router.dismissTo(target)
  }

  const edit = (setValue: (value: string) => void) => (value: string) => {
    setMessage(noMessage)
    setValue(value)
  }

  return (
    <AccountCard>
      <Heading large>{title}</Heading>
      <Column>
        <Input
          {...emailField}
          kind="email"
          value={email}
          onChangeText={edit(setEmail)}
          placeholder="EMAIL"
          aria-label="Email"
          borderBottomLeftRadius={0}
          borderBottomRightRadius={0}
        />
        <Input
          {...passwordField}
          kind={option === 'login' ? 'password' : 'newPassword'}
          value={password}
          onChangeText={edit(setPassword)}
          placeholder="PASSWORD"
          aria-label="Password"
          borderTopLeftRadius={0}
          borderTopRightRadius={0}
          marginTop={-1}
        />
      </Column>
      <FormMessage message={message} />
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
