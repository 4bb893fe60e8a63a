import type { ReactNode } from 'react'

import { getImage } from '../../foundation/paths/getImage'
import { Button, Column, Icon, Image, SavingSpinner, Text } from '../../kit'
import { GiftBack, GiftPage, GiftTitle, type GiftStepProps } from './GiftPage'
import { declined } from './useGiftAnswer'

export function RewardSelection({ setCurrentStep, answer, saving }: GiftStepProps) {
  return (
    <GiftPage gap="$4">
      <GiftBack onPress={() => setCurrentStep('intro')} />
      <GiftTitle>Choose Your Reward</GiftTitle>
      <Text maxWidth={400} textAlign="center" paddingHorizontal="$3">
        {
          "Recent outages affected some players more than others. As a result, we're letting you choose your reward. Valid thru Mar. 15, 2025."
        }
      </Text>
      <Column width="100%" maxWidth={500} gap={1}>
        <Choice
          picture={<Icon name="credits" size="$3" />}
          label="Choose Your Reward"
          disabled={saving !== undefined}
          end={saving === 'Gift from outage' ? <SavingSpinner /> : <Icon name="chevron_right" />}
          onPress={() => setCurrentStep('chooser')}
        />
        <Choice
          picture={
            <Image width={24} height={24} src={getImage('no-thanks', 'avatarSmall')} alt="No Thanks" />
          }
          label="Thanks, but no thanks :)"
          disabled={saving !== undefined}
          end={saving === 'No thanks' && <SavingSpinner />}
          onPress={() => answer(declined)}
        />
      </Column>
    </GiftPage>
  )
}

interface ChoiceProps {
  picture: ReactNode
  label: string
  /** At the other end of the line. */
  end: ReactNode
  disabled: boolean
  onPress: () => void
}

const Choice = ({ picture, label, end, ...button }: ChoiceProps) => (
  <Button theme="core2" width="100%" height="$8" borderRadius={0} gap="$2" aria-label={label} {...button}>
    {picture}
    <Button.Text flex={1} fontWeight="700">
      {label}
    </Button.Text>
    {end}
  </Button>
)
