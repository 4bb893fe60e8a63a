import { useRouter } from 'expo-router'
import { useState } from 'react'

import { useUser } from '../foundation/user/useUser'
import { Text } from '../kit'
import { GiftButton, GiftPage, type GiftStep } from './gift/GiftPage'
import { RewardChooser } from './gift/RewardChooser'
import { RewardIntro } from './gift/RewardIntro'
import { RewardSelection } from './gift/RewardSelection'
import { RewardThankYou, RewardThankYouForYourSupport } from './gift/RewardThankYou'
import { useGiftAnswer } from './gift/useGiftAnswer'

/** Offers credits to people whom an outage has cost an evening. */
export function RewardsScreen() {
  const router = useRouter()
  const { user } = useUser()
  const [step, setCurrentStep] = useState<GiftStep>('intro')
  // All steps share it: whoever goes back while it is being saved has answered already.
  const [answer, saving] = useGiftAnswer(({ response }) =>
    setCurrentStep(response === 'No thanks' ? 'thank-you-for-your-support' : 'thank-you'),
  )

  if (step === 'thank-you') return <RewardThankYou />
  if (step === 'thank-you-for-your-support') return <RewardThankYouForYourSupport />

  // An answer given here stands in the cached settings before the service has it.
  const isAnswered = !saving && Boolean(user?.settings?.reward)
  const isEligible = user?.isEligibleForRewards === true
  if (!isEligible || isAnswered) {
    return (
      <GiftPage justifyContent="center" gap="$4" padding="$3">
        <Text large textAlign="center">
          {isEligible ? "You've already claimed your gift!" : "You're not eligible for a gift at this time."}
        </Text>
        <GiftButton width="100%" maxWidth={300} label="Home" onPress={() => router.replace('/')} />
      </GiftPage>
    )
  }
  const steps = { intro: RewardIntro, selection: RewardSelection, chooser: RewardChooser }
  const Page = steps[step]
  return <Page {...{ setCurrentStep, saving }} answer={(reward) => void answer(reward)} />
}
