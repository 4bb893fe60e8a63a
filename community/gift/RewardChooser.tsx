import { useState } from 'react'

import { BusyButton, Column, Icon, pressByKey, Row, ScrollView, Slider, Text } from '../../kit'
import { GiftBack, GiftPage, GiftTitle, type GiftStepProps } from './GiftPage'
import { RewardsManager } from './RewardsManager'
import { accepted } from './useGiftAnswer'

const USUAL = 100
const MOST = 1000

export function RewardChooser({ setCurrentStep, answer, saving }: GiftStepProps) {
  const [amount, setAmount] = useState(USUAL)

  function choose([chosen = 0]: number[]) {
    setAmount(chosen)
    RewardsManager.claimedAmount = chosen
  }

  function accept() {
    RewardsManager.claimedAmount = amount
    answer(accepted(amount))
  }

  return (
    <GiftPage>
      <ScrollView
        width="100%"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ alignItems: 'center', gap: 24, paddingBottom: 40 }}
      >
        <GiftBack onPress={() => setCurrentStep('selection')} />
        <GiftTitle>Choose Your Reward</GiftTitle>
        <Column
          width="90%"
          maxWidth={500}
          padding="$3"
          gap="$3"
          alignItems="center"
          borderRadius="$2"
          backgroundColor="$core1"
        >
          <Icon name="credits" size={32} color="$primary" />
          <Text fontSize={32} lineHeight={40} fontWeight="700">
            {amount}
          </Text>
          <Column width="100%">
            <Slider
              min={0}
              max={MOST}
              step={1}
              defaultValue={[USUAL]}
              value={[amount]}
              onValueChange={choose}
              accessibilityLabel="Credits"
            />
          </Column>
          <BusyButton
            width="100%"
            height="$6"
            theme="primary"
            label="Accept Gift"
            isBusy={saving !== undefined}
            onPress={accept}
          />
        </Column>
        <Column width="90%" maxWidth={400}>
          <Expander label="What's this for?">{RewardsManager.explanationText}</Expander>
          <Expander label="Our Commitment">{RewardsManager.commitmentDetailsText}</Expander>
        </Column>
      </ScrollView>
    </GiftPage>
  )
}

function Expander({ label, children }: { label: string; children: string }) {
  const [isOpen, setOpen] = useState(false)
  return (
    <Column borderBottomWidth={1} borderColor="$coreA2">
      <Row
        role="button"
        aria-expanded={isOpen}
        tabIndex={0}
        cursor="pointer"
        minHeight="$6"
        alignItems="center"
        justifyContent="space-between"
        onPress={() => setOpen(!isOpen)}
        onKeyDown={pressByKey}
      >
        <Text>{label}</Text>
        <Icon name={isOpen ? 'subtract' : 'add'} />
      </Row>
      {isOpen && (
        <ScrollView maxHeight={150}>
          <Text color="$coreA8" paddingVertical="$1" marginBottom="$2">
            {children}
          </Text>
        </ScrollView>
      )}
    </Column>
  )
}
