import { useRouter } from 'expo-router'
import { useEffect, useEffectEvent, useRef } from 'react'

import { getImage } from '../../foundation/paths/getImage'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Box, Button, Column, Heading, Image, Text, useMedia, useWindowDimensions } from '../../kit'

interface ValornTributeModalContentProps {
  setOpen: (open: boolean) => void
}

export default function ValornTributeModalContent({ setOpen }: ValornTributeModalContentProps) {
  const router = useRouter()
  const { isMobile } = useMedia()
  const { height } = useWindowDimensions()
  const { sendUserEvent } = useEvents()
  const hasGiven = useRef(false)

  const reportOpening = useEffectEvent(() => sendUserEvent({ eventName: 'open_valorn_tribute_modal' }))
  useEffect(() => reportOpening(), [])

  function close() {
    setOpen(false)
    sendUserEvent({ eventName: 'close_valorn_tribute_modal' })
  }

  /** At the first touch; a key or a screen reader has only the press. */
  function give() {
    if (hasGiven.current) return
    hasGiven.current = true
    router.push('/settings/tribute')
    setOpen(false)
    sendUserEvent({ eventName: 'give_valorn_tribute_pressed' })
  }

  return (
    <Box height={isMobile ? height : Math.min(height, 720)}>
      <Image
        position="absolute"
        inset={0}
        src={getImage('tribute-cover', isMobile ? 'thumb' : 'public')}
        alt="welcome-cover"
      />
      <Box position="absolute" inset={0} backgroundColor="rgba(0,0,0,0.5)" />
      <Box position="absolute" inset={0} backgroundColor="rgba(94,53,177,0.35)" />
      <Column flex={1} padding="$3" gap="$3">
        <Box safeAreaTop alignSelf="flex-end">
          <Button circular aria-label="Close" onPress={close}>
            <Button.Icon name="close" />
          </Button>
        </Box>
        <Column flex={1} justifyContent="center" alignSelf="center" gap="$4" maxWidth="$mobile">
          <Heading extraLarge textAlign="center">
            Woah!
          </Heading>
          <Text large textAlign="center">
            {
              "You've proven you're a serious story teller! While we're glad you're loving the extra resources, a tribute is always welcome to help cover the added costs."
            }
          </Text>
        </Column>
        <Box safeAreaBottom width="100%" alignSelf="center" maxWidth="$mobile">
          <Button theme="purple" onPressIn={give} onPress={give}>
            <Button.Text>{"GIVE A VALORN'S TRIBUTE"}</Button.Text>
          </Button>
        </Box>
      </Column>
    </Box>
  )
}
