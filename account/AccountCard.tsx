import { router } from 'expo-router'
import type { ReactNode } from 'react'

import { BackButton } from '../foundation/navigation/BackButton'
import { HomeLogo } from '../foundation/navigation/HomeLogo'
import { PageWrapper } from '../foundation/navigation/PageWrapper'
import { getImage } from '../foundation/paths/getImage'
import { Box, Center, Column, Image, KeyboardAvoidingView, useMediaFaster, useWindowDimensions } from '../kit'

const behind = { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, pointerEvents: 'none' } as const

/** The page of sign-in and account creation: one card before a wide landscape. */
export function AccountCard({ children }: { children: ReactNode }) {
  const { height } = useWindowDimensions()
  const { tablet } = useMediaFaster()
  const header = (
    <>
      <BackButton />
      <HomeLogo onPress={() => router.dismissTo('/')} />
      <Box width={40} />
    </>
  )
  return (
    <Box flex={1}>
      <Image {...behind} src={getImage('account-background', 'foil')} />
      <PageWrapper size="$mobile" header={header}>
        <KeyboardAvoidingView behavior="position">
          <Center minHeight={height / 1.3}>
            <Box width="100%" borderRadius="$2" overflow="hidden" backgroundColor="$core1">
              <Image {...behind} opacity={0.5} src={getImage('account-background', 'blur250')} />
              <Column padding="$4" gap="$3">
                {children}
              </Column>
            </Box>
          </Center>
        </KeyboardAvoidingView>
      </PageWrapper>
      {tablet && (
        <Box position="absolute" safeAreaTop left="$2">
          <BackButton />
        </Box>
      )}
    </Box>
  )
}
