import { useRouter } from 'expo-router'
import { useState } from 'react'

import { NO_ANSWER } from '../../foundation/graphql/useServiceChange'
import { useAuthContext } from '../../foundation/identity/AuthContext'
import { failureText, isUnanswered } from '../../foundation/identity/identityService'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { BusyButton, Button, FormMessage, Heading, noMessage, Row, Text, useMedia } from '../../kit'
import { useOneAtATime } from '../useOneAtATime'
import { AccountCard } from './AccountCard'
import { AccountInput } from './AccountInput'

/** Has a link mailed that leads to a new password. */
export function ForgotPassword() {
  const router = useRouter()
  const { tablet } = useMedia()
  const { sendFirebasePasswordResetEmail } = useAuthContext()
  const { sendUserEvent } = useEvents()
  const [email, setEmail] = useState('')
  const [message, setMessage] = useState(noMessage)
  const [isSent, setSent] = useState(false)
  const [run, isBusy] = useOneAtATime()

  /** The sign-in waits below, unless the app was opened here. */
  const backToSignIn = () => (router.canGoBack() ? router.back() : router.replace('/signin'))

  const submit = () =>
    run(async () => {
      if (isSent) return
      const address = email.trim()
      if (!address) return setMessage(['You must provide a valid email.', 'warning'])
      try {
        await sendFirebasePasswordResetEmail(address)
        sendUserEvent({ eventName: 'account_password_forgot_submitted' })
        setSent(true)
        setMessage(noMessage)
      } catch (failure) {
        const text = isUnanswered(failure)
          ? `${NO_ANSWER} Look for our mail before you try again.`
          : failureText(failure)
        setMessage([text, 'error'])
      }
    })

  return (
    <AccountCard marginHorizontal={tablet ? 40 : 0}>
      {tablet && (
        <Button
          theme="coreA0"
          role="link"
          alignSelf="flex-start"
          paddingHorizontal={0}
          onPress={backToSignIn}
        >
          <Button.Icon name="arrow_left" color="$primary" />
          <Button.Text color="$primary">Back to Sign In</Button.Text>
        </Button>
      )}
      <Heading large>Forgot Password</Heading>
      <Text>{"Enter your email and we'll send you a link to reset your password."}</Text>
      <AccountInput
        kind="email"
        placeholder="EMAIL"
        aria-label="Email"
        value={email}
        returnKeyType="send"
        onSubmitEditing={submit}
        onChangeText={(value) => {
          setMessage(noMessage)
          setEmail(value)
        }}
      />
      <FormMessage message={message} />
      {isSent ? (
        <Text role="alert">Password reset email was sent successfully. Please check your email.</Text>
      ) : (
        <Row justifyContent="flex-end">
          <BusyButton theme="primary" label="Submit" isBusy={isBusy} onPress={submit} />
        </Row>
      )}
    </AccountCard>
  )
}
