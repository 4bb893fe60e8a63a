import { gql } from '@apollo/client'
import { useApolloClient } from '@apollo/client/react'
import { useRouter } from 'expo-router'
import { useEffect, useState } from 'react'

import type { Operation } from '../../foundation/graphql/operations'
import { requestChange } from '../../foundation/graphql/requestChange'
import { NO_ANSWER, useServiceChange } from '../../foundation/graphql/useServiceChange'
import { PageWrapper } from '../../foundation/navigation/PageWrapper'
import { useRouteParams } from '../../foundation/paths/useRouteParams'
import { useUser } from '../../foundation/user/useUser'
import {
  Button,
  BusyButton,
  Center,
  Column,
  ErrorMessage,
  hint,
  LoadingFlame,
  useWindowDimensions,
} from '../../kit'
import type { Message } from '../../kit'
import { InvalidRequest } from './InvalidRequest'

const OPT_OUT: Operation<'UnsubscribeScreenOptOut'> = gql`
  mutation UnsubscribeScreenOptOut($userPublicId: String!, $userEmail: String!) {
    optOut(userPublicId: $userPublicId, userEmail: $userEmail) {
      success
      message
    }
  }
`

const OPT_IN: Operation<'UnsubscribeScreenOptIn'> = gql`
  mutation UnsubscribeScreenOptIn {
    optIn {
      success
      message
    }
  }
`

/** Takes an address off the mailing list as soon as the link in a mail is opened. */
export function UnsubscribeScreen() {
  const { user: userPublicId, email: userEmail } = useRouteParams<'user' | 'email'>()
  return userPublicId && userEmail ? (
    // The link of another mail may open while this page shows.
    <Unsubscribed key={`${userPublicId} ${userEmail}`} userPublicId={userPublicId} userEmail={userEmail} />
  ) : (
    <InvalidRequest />
  )
}

interface Recipient {
  userPublicId: string
  userEmail: string
}

function Unsubscribed({ userPublicId, userEmail }: Recipient) {
  const router = useRouter()
  const client = useApolloClient()
  const { user } = useUser()
  const { height } = useWindowDimensions()
  const [step, setStep] = useState<'leaving' | 'left' | 'back'>('leaving')
  const [failure, setFailure] = useState<Message>()
  const [optIn, isReturning] = useServiceChange(OPT_IN)

  // Once: after a failure the person opens the link again.
  useEffect(() => {
    void requestChange(client, OPT_OUT, { userPublicId, userEmail }).then(({ outcome, message }) => {
      if (outcome === 'accepted') setStep('left')
      else if (outcome === 'refused') setFailure([message, 'warning'])
      else
        setFailure([outcome === 'lost' ? `${NO_ANSWER} Open the link again to be sure.` : message, 'error'])
    })
  }, [client, userPublicId, userEmail])

  async function returnToList() {
    const { outcome } = await optIn({}, { failure: 'Error subscribing' })
    if (outcome === 'accepted') setStep('back')
  }

  function signIn() {
    const query = new URLSearchParams({ user: userPublicId, email: userEmail })
    router.push({ pathname: '/signin', params: { redirect: `/unsubscribe?${query}` } })
  }

  if (failure) return <InvalidRequest message={failure} />
  if (step === 'leaving') {
    return (
      <Center flex={1}>
        <LoadingFlame />
      </Center>
    )
  }

  const hasLeft = step === 'left'
  return (
    <PageWrapper
      title={hasLeft ? 'Unsubscribe successful' : 'Subscribe successful'}
      revealTitleOnScroll
      size="$mobile"
    >
      <Column minHeight={height - 256} justifyContent="center" gap="$2">
        <ErrorMessage type="info">
          {`Your Email ${userEmail} has been Successfully ${hasLeft ? 'Unsubscribed' : 'Subscribed'}`}
        </ErrorMessage>
        {hasLeft &&
          (user?.username ? (
            <BusyButton
              label="Oops! I want to re-subscribe"
              aria-label="Re-subscribe to emails"
              isBusy={isReturning}
              onPress={returnToList}
            />
          ) : (
            <Button onPress={signIn}>
              <Button.Text>Sign in to re-subscribe</Button.Text>
            </Button>
          ))}
        <Button
          theme="primary"
          aria-label="Go to Home Screen"
          {...hint('Go to Home Screen')}
          onPress={() => router.dismissTo('/')}
        >
          <Button.Text>{hasLeft ? 'Play Quillmere' : 'Play Now'}</Button.Text>
        </Button>
      </Column>
    </PageWrapper>
  )
}
