import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { useState, type ComponentProps, type ReactNode } from 'react'

import { config } from '../../foundation/config/config'
import { once } from '../../foundation/graphql/once'
import type { Operation } from '../../foundation/graphql/operations'
import { requestChange } from '../../foundation/graphql/requestChange'
import {
  Box,
  BusyButton,
  Checkbox,
  FormMessage,
  Heading,
  hint,
  noMessage,
  Row,
  Text,
  useFieldOrder,
  WebviewNewTabLink,
  type Message,
} from '../../kit'
import { AccountCard } from './AccountCard'
import { CardLink } from './CardLink'
import { CredentialFields } from './CredentialFields'
import { ThirdPartyOptions } from './ThirdPartyOptions'
import { useSignIn } from './useSignIn'

const OPT_IN: Operation<'CreateAccountOptIn'> = gql`
  mutation CreateAccountOptIn {
    optIn {
      success
      message
    }
  }
`

const notAnAddress: Message = ['Please enter a valid email address', 'warning']

const validateEmail = (email: string) => /\S+@\S+\.\S+/.test(email)

/** Turns an anonymous visitor into somebody with an account, who keeps what they played so far. */
export function CreateAccount({ size }: Pick<ComponentProps<typeof AccountCard>, 'size'>) {
  const client = useApolloClient()
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  const [emailMessage, setEmailMessage] = useState(noMessage)
  const [wantsNews, setWantsNews] = useState(true)
  const [acceptsTerms, setAcceptsTerms] = useState(false)
  const { signIn, isBusy, message, setMessage, hasArrived, changePage } = useSignIn({
    option: 'register',
    // Without the news there can still be an account.
    beforehand: async () => wantsNews && requestChange(client, OPT_IN, once({})),
  })
  const [emailOrder, passwordOrder] = useFieldOrder(2, submit)

  if (hasArrived) return null

  function submit() {
    if (acceptsTerms) void signIn({ method: 'email', email: email.trim(), password })
    else setMessage(['Please accept the Terms of Service', 'warning'])
  }

  return (
    <AccountCard
      size={size}
      movesUp={false}
      footer={
        // It comes and goes while a finger is on its way to a button, so it has its place where it moves none.
        <Box alignSelf="stretch" minHeight="$8" marginTop="$2">
          <FormMessage message={emailMessage} />
        </Box>
      }
    >
      <Heading large>Create Account</Heading>
      <ThirdPartyOptions signIn={signIn} />
      <CredentialFields
        emailField={{
          ...emailOrder,
          value: email,
          onChangeText: (value) => {
            setMessage(noMessage)
            setEmail(value)
          },
          onBlur: () => setEmailMessage(validateEmail(email) ? noMessage : notAnAddress),
        }}
        passwordField={{
          ...passwordOrder,
          kind: 'newPassword',
          value: password,
          onChangeText: (value) => {
            setMessage(noMessage)
            setPassword(value)
          },
        }}
      />
      <ConsentLine
        checked={wantsNews}
        setChecked={setWantsNews}
        label="Receive game updates"
        explanation="Toggle to receive game updates"
      >
        <Text>Receive game updates</Text>
      </ConsentLine>
      <ConsentLine
        checked={acceptsTerms}
        setChecked={(accepts) => {
          setMessage(noMessage)
          setAcceptsTerms(accepts)
        }}
        label="Agree Terms of Service"
        explanation="Toggle to Accept Terms of Service"
      >
        <WebviewNewTabLink href={`${config.HELP_CENTRE_URL}/terms-of-service`}>
          <Text>
            Accept <Text color="$primary">Terms of Service</Text>
          </Text>
        </WebviewNewTabLink>
      </ConsentLine>
      <FormMessage message={message} />
      <Row flexWrap="wrap" justifyContent="space-between" alignItems="center">
        <CardLink label="Sign in" onPress={() => changePage('/signin')} />
        <BusyButton
          theme={acceptsTerms ? 'primary' : 'coreA1'}
          label="Create account"
          isBusy={isBusy}
          onPress={submit}
          marginLeft="auto"
        />
      </Row>
    </AccountCard>
  )
}

interface ConsentLineProps {
  label: string
  explanation: string
  checked: boolean
  setChecked: (checked: boolean) => void
  children: ReactNode
}

function ConsentLine({ label, explanation, checked, setChecked, children }: ConsentLineProps) {
  return (
    <Row
      alignItems="center"
      justifyContent="space-between"
      gap="$1"
      minHeight="$5"
      paddingHorizontal="$2"
      paddingVertical={7}
      borderWidth={1}
      borderColor="$coreA1"
      borderRadius="$1"
    >
      <Box flexShrink={1}>{children}</Box>
      <Checkbox
        checked={checked}
        onCheckedChange={setChecked}
        aria-label={`${label}: ${checked ? 'on' : 'off'}`}
        {...hint(explanation)}
      />
    </Row>
  )
}
