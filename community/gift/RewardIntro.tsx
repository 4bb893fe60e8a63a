import { Column, Text, useMedia } from '../../kit'
import { GiftButton, GiftPage, type GiftStepProps } from './GiftPage'
import { RewardsManager } from './RewardsManager'

export function RewardIntro({ setCurrentStep }: GiftStepProps) {
  const { isMobile } = useMedia()
  return (
    <GiftPage picture="gift-background" justifyContent="flex-end" gap="$4" paddingBottom="$6">
      <Column maxWidth={480} width="90%" gap="$3" padding="$3" borderRadius="$2" backgroundColor="$blackA6">
        <Text fontSize={28} lineHeight={36} textAlign="center" role="heading" aria-level={1}>
          {RewardsManager.chooseRewardText}
        </Text>
        <Text textAlign="center">{RewardsManager.getSorryText(isMobile)}</Text>
      </Column>
      <GiftButton
        width="90%"
        maxWidth={480}
        label={RewardsManager.chooseRewardText}
        onPress={() => setCurrentStep('selection')}
      />
    </GiftPage>
  )
}
