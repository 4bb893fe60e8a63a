import type { ReactNode } from 'react'

import { getImage } from '../../foundation/paths/getImage'
import { Center, Column, Heading, Image, Text } from '../../kit'

interface ClaimedRewardDisplayProps {
  amount?: number | null
  message: string
  /** The icon or picture of the reward. */
  children: ReactNode
}

/** What was just received, in its glory. */
export function ClaimedRewardDisplay({ amount, message, children }: ClaimedRewardDisplayProps) {
  const hidden = { scale: 0.8, opacity: 0 }
  return (
    <Column
      alignItems="center"
      gap="$2"
      padding="$3"
      role="status"
      transition="bouncy"
      enterStyle={hidden}
      exitStyle={hidden}
    >
      <Center width={256} height={256}>
        <Image
          position="absolute"
          width={256}
          height={256}
          src={getImage('reward-shine', 'public')}
          alt="shiny reward spinner"
        />
        {children}
        <Center marginTop="$1" paddingHorizontal="$1.5" height="$3" borderRadius="$64" backgroundColor="#fff">
          <Text color="#000">{amount}</Text>
        </Center>
      </Center>
      <Heading extraSmall textAlign="center">
        {message}
      </Heading>
      <Text textAlign="center">Come back tomorrow for more</Text>
    </Column>
  )
}
