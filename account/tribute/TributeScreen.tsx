import { useRouter } from 'expo-router'
import { useEffect, useEffectEvent, useState } from 'react'

import { useFlag } from '../../foundation/flags/useFlag'
import { useModalState } from '../../foundation/modals/useModalState'
import { getImage } from '../../foundation/paths/getImage'
import { useNotePlace } from '../../foundation/paths/useNotePlace'
import { useRouteParams } from '../../foundation/paths/useRouteParams'
import { useEvents } from '../../foundation/telemetry/useEvents'
import {
  Box,
  BusyButton,
  Button,
  chosen,
  Column,
  Heading,
  Image,
  Input,
  LinearGradient,
  Row,
  Text,
  Theme,
  useEqualShare,
  useEvent,
  useMedia,
} from '../../kit'
import { AccordionCard } from '../../story-settings/AccordionCard'
import { SettingsPageWrapper } from '../settings/SettingsPageWrapper'
import { centsOf, presets, typedAmount } from './amounts'
import { useCheckout } from './useCheckout'

/** Takes a voluntary payment, which buys nothing. */
export function TributeScreen() {
  const router = useRouter()
  const { getFlagVariation } = useFlag()
  const { success } = useRouteParams<'success'>()
  const { openDialog } = useModalState()

  const thank = useEffectEvent(() => {
    openDialog({
      title: 'Thank You for Your Tribute!',
      description:
        'Your generous contribution helps us continue improving Quillmere and delivering amazing experiences. We truly appreciate your support!',
      icon: 'heart',
      acceptButtonText: 'Continue',
    })
    // So that the next payment is thanked for, too.
    router.setParams({ success: undefined })
  })
  useEffect(() => {
    if (success === 'true') thank()
  }, [success])

  // What is paid leaves a new form behind: its checkout can't be opened again.
  return getFlagVariation('tribute') === 'true' && <Tribute key={success} />
}

function Tribute() {
  const { isMobile } = useMedia()
  return (
    <SettingsPageWrapper title="Valorn's Tribute" back removePaddingX>
      <Theme name="core2">
        <Box height={412} overflow="hidden" $desktop={{ borderRadius: '$2' }}>
          <Image
            position="absolute"
            inset={0}
            src={getImage('tribute-banner', isMobile ? 'thumb' : 'public')}
            alt="Tribute Banner"
            // The middle of a wide picture would cut the dragon's wings.
            contentPosition={{ top: '44%' }}
          />
          <LinearGradient
            position="absolute"
            inset={0}
            colors={['rgba(0,0,0,0)', 'rgba(0,0,0,0)', 'rgba(0,0,0,1)']}
          />
        </Box>
        <Column
          gap="$2"
          marginTop={-160}
          paddingHorizontal="$2"
          alignSelf="center"
          width="100%"
          maxWidth="$mobile"
        >
          <TributeForm />
          <AccordionCard title="Why Your Tributes Are Important" padding="$3">
            <Text>
              Telling a story with you costs more than paper and ink. Tributes pay for smoother experiences,
              smarter AI models and bigger worlds, and they carry the cost of an AI that remembers more of
              your story.
            </Text>
          </AccordionCard>
          <AccordionCard title="Our Guiding Principle" padding="$3">
            <Text>What you give goes back into making Quillmere better for you, and nowhere else.</Text>
          </AccordionCard>
        </Column>
      </Theme>
    </SettingsPageWrapper>
  )
}

function TributeForm() {
  const { sendUserEvent } = useEvents()
  const [checkout, isLoading] = useCheckout()
  const [preset, setPreset] = useState('')
  const share = useEqualShare()
  const [custom, setCustom] = useState('')
  const cents = centsOf(preset, custom)
  const notePlace = useNotePlace()
  const latestCents = useEvent(() => cents)

  function choose(value: string) {
    setPreset(value)
    if (value !== 'other') setCustom('')
  }

  function handleTributeSubmit() {
    if (!cents) return
    sendUserEvent({ eventName: 'submit_valorn_tribute_pressed', metadata: { amount: cents } })
    const isStillThere = notePlace()
    void checkout(cents, () => isStillThere() && latestCents() === cents)
  }

  return (
    <Column padding="$3" gap="$3" borderRadius="$2" backgroundColor="$core1">
      <Heading small textAlign="center">
        Choose Your Tribute
      </Heading>
      <Row gap="$1">
        {presets.map(({ value, label }) => (
          <Button
            key={value}
            {...share}
            theme={value === preset ? 'purple' : 'core2'}
            {...chosen(value === preset)}
            onPress={() => choose(value)}
          >
            <Button.Text>{label}</Button.Text>
          </Button>
        ))}
      </Row>
      {preset === 'other' && (
        <Row alignItems="center" gap="$1.5">
          <Text large margin={0}>
            $
          </Text>
          <Input
            flex={1}
            aria-label="Amount in dollars"
            inputMode="decimal"
            selectTextOnFocus
            value={custom}
            onChangeText={(text) => setCustom(typedAmount(text, custom))}
            returnKeyType="go"
            onSubmitEditing={handleTributeSubmit}
          />
        </Row>
      )}
      <BusyButton
        width="100%"
        theme={cents ? 'purple' : 'coreA1'}
        label={isLoading ? 'PROCESSING...' : cents ? 'SEND TRIBUTE' : 'CHOOSE YOUR TRIBUTE'}
        disabled={!cents || isLoading}
        onPress={handleTributeSubmit}
      />
    </Column>
  )
}
