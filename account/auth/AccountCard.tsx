import { router } from 'expo-router'
import type { ReactNode } from 'react'

import { BackButton } from '../../foundation/navigation/BackButton'
import { HomeLogo } from '../../foundation/navigation/HomeLogo'
import {
  Box,
  Center,
  Column,
  KeyboardAvoidingView,
  useKeyboardHeight,
  useWindowDimensions,
  type GetProps,
} from '../../kit'
import { AccountBackground } from './AccountBackground'
import { AccountPage } from './AccountPage'

interface AccountCardProps extends GetProps<typeof Box> {
  size?: '$mobile' | '$tablet'
  /** Goes up as a whole while somebody types. A higher card only scrolls. */
  movesUp?: boolean
  /** What stands below the card. */
  footer?: ReactNode
}

/** The pages on the way into an account hold one card each. */
export function AccountCard({
  size = '$mobile',
  movesUp = true,
  footer,
  children,
  ...card
}: AccountCardProps) {
  const { height } = useWindowDimensions()
  const { keyboardHeight } = useKeyboardHeight()

  // On small phones the card goes up beneath the bar, which needs its ground then, as above a page that has scrolled.
  const isUp = movesUp && keyboardHeight > 0

  const header = (
    <>
      <BackButton />
      <HomeLogo onPress={() => router.dismissTo('/')} />
      <Box width={40} />
    </>
  )
  const body = (
    <Center minHeight={height / 1.3}>
      <Box alignSelf="stretch" borderRadius="$2" overflow="hidden" backgroundColor="$core1" {...card}>
        <AccountBackground blurred opacity={0.2} />
        <Column padding="$4" gap="$3">
          {children}
        </Column>
      </Box>
      {footer}
    </Center>
  )
  return (
    <AccountPage
      size={size}
      header={header}
      opacityTransitionDistance={isUp ? 0 : undefined}
      avoidsKeyboard={movesUp}
    >
      {movesUp ? <KeyboardAvoidingView behavior="position">{body}</KeyboardAvoidingView> : body}
    </AccountPage>
  )
}
