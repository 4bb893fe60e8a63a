import type { ReactNode } from 'react'

import { getImage } from '../../foundation/paths/getImage'
import { Box, Button, Column, Image, Text, useMedia } from '../../kit'
import type { GetProps } from '../../kit'
import type { OutageGiftRecord } from './useGiftAnswer'

export type GiftStep = 'intro' | 'selection' | 'chooser' | 'thank-you' | 'thank-you-for-your-support'

export interface GiftStepProps {
  setCurrentStep: (step: GiftStep) => void
  /** Answers the offer, whichever page that is done on. */
  answer: (reward: OutageGiftRecord) => void
  /** The answer that is on its way. */
  saving?: OutageGiftRecord['response']
}

/** One of the gift's full-screen pages, perhaps before a picture. */
export function GiftPage({
  picture,
  children,
  ...column
}: GetProps<typeof Column> & {
  picture?: string
  children: ReactNode
}) {
  const { isMobile } = useMedia()
  return (
    <Box flex={1} backgroundColor="#0A0A0B">
      {picture && (
        <Image
          position="absolute"
          inset={0}
          src={getImage(picture, 'public')}
          alt=""
          contentFit={isMobile ? 'cover' : 'contain'}
        />
      )}
      <Box flex={1} safeAreaTop safeAreaBottom>
        <Column flex={1} alignItems="center" {...column}>
          {children}
        </Column>
      </Box>
    </Box>
  )
}

/** The one thing to do next. */
export function GiftButton({
  label,
  ...button
}: Omit<GetProps<typeof Button>, 'children'> & { label: string }) {
  return (
    <Button theme="primary" height="$6" {...button}>
      <Button.Text fontWeight="700">{label}</Button.Text>
    </Button>
  )
}

export function GiftBack({ onPress }: { onPress: () => void }) {
  return (
    <Box alignSelf="flex-start" padding="$2">
      <Button circular theme="coreA1" aria-label="back" onPress={onPress}>
        <Button.Icon name="arrow_left" />
      </Button>
    </Box>
  )
}

export const GiftTitle = ({ children }: { children: string }) => (
  <Text fontSize={24} lineHeight={32} textAlign="center" role="heading" aria-level={1}>
    {children}
  </Text>
)
