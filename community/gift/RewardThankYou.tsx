import { useRouter } from 'expo-router'
import type { ReactNode } from 'react'

import { Center, Column, Icon, Row, Text } from '../../kit'
import { GiftButton, GiftPage } from './GiftPage'
import { RewardsManager } from './RewardsManager'

/** Follows an accepted gift. */
export function RewardThankYou() {
  return (
    <Thanks maxWidth={376} buttonWidth="74%">
      <Row
        alignItems="center"
        gap="$1"
        paddingHorizontal="$2"
        height="$4"
        borderRadius="$64"
        backgroundColor="$core3"
      >
        <Icon name="gem" color="$primary" />
        <Text>{RewardsManager.claimedAmount}</Text>
      </Row>
      <Text textAlign="center">{RewardsManager.giftDeliveredText}</Text>
    </Thanks>
  )
}

/** Follows a gift that was declined. */
export function RewardThankYouForYourSupport() {
  return (
    <Thanks maxWidth={400} buttonWidth="90%">
      <Text textAlign="center">
        Okay, we’ll skip the gift this time. Thank you for supporting indie gaming—now get back out there and
        create!
      </Text>
    </Thanks>
  )
}

interface ThanksProps {
  maxWidth: number
  buttonWidth: '74%' | '90%'
  children: ReactNode
}

function Thanks({ maxWidth, buttonWidth, children }: ThanksProps) {
  const router = useRouter()
  return (
    <GiftPage
      picture="gift-thanks-background"
      justifyContent="space-between"
      paddingTop="$8"
      paddingBottom="$6"
    >
      <Text fontSize={28} lineHeight={36} color="#fff" role="heading" aria-level={1}>
        {RewardsManager.thankYouText}
      </Text>
      <Column
        width="90%"
        maxWidth={maxWidth}
        alignItems="center"
        gap="$3"
        padding="$4"
        borderRadius="$3"
        backgroundColor="$core1"
      >
        <Center width="$8" height="$8" borderRadius="$64" backgroundColor="$primary">
          <Icon name="checkmark" extraLarge color="$core0" />
        </Center>
        {children}
      </Column>
      <GiftButton
        width={buttonWidth}
        maxWidth={480}
        label={RewardsManager.returnHomeText}
        onPress={() => router.replace('/')}
      />
    </GiftPage>
  )
}
