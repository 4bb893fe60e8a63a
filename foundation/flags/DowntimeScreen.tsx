import { useEffect } from 'react'
import { Linking } from 'react-native'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated'

import { Button, Center, Column, Heading, hint, Image, Row, Text, useMedia } from '../../kit'
import { config } from '../config/config'
import { getImage } from '../paths/getImage'

/** Stands in place of the whole client while the service is under maintenance. */
export function DowntimeScreen() {
  const { isMobile } = useMedia()
  return (
    <Center flex={1} padding="$3">
      <Image
        src={getImage('maintenance-background', 'foil')}
        alt="Background"
        opacity={0.7}
        position="absolute"
        top={0}
        right={0}
        bottom={0}
        left={0}
      />
      <Row alignItems="center" justifyContent="center" width="100%">
        {!isMobile && <FloatingEmblem />}
        <Column gap={24} maxWidth={320} flexShrink={1} alignItems="flex-start">
          <Image
            src={require('../../assets/wordmark.png')}
            alt="Quillmere"
            width="$14"
            height="$3"
            contentFit="contain"
          />
          <Heading large>Greetings, storytellers!</Heading>
          <Text large>
            Quillmere is currently unavailable for scheduled maintenance to upgrade our database. We expect to
            be back online by 8:00 am MT.
          </Text>
          <Text large>Check our status page or join our Discord for updates.</Text>
          <Button theme="primary" onPress={() => Linking.openURL(config.STATUS_PAGE_URL)}>
            <Button.Icon name="social_quillmere" />
            <Button.Text>Status Page</Button.Text>
          </Button>
          <Button theme="primary" onPress={() => Linking.openURL(config.COMMUNITY_DISCORD_URL)}>
            <Button.Icon name="social_discord" />
            <Button.Text>Join our Discord</Button.Text>
          </Button>
        </Column>
      </Row>
    </Center>
  )
}

const sink = { duration: 3000, easing: Easing.bezier(0.5, 0.5, 0, 1) }
const rise = { duration: 3000, easing: Easing.bezier(0.5, 0, 0.5, 1) }

function FloatingEmblem() {
  const offset = useSharedValue(0)
  const floating = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }))

  useEffect(() => {
    offset.set(withRepeat(withSequence(withTiming(16, sink), withTiming(0, rise)), -1))
  }, [offset])

  // The notice keeps its width on a tablet held upright; the emblem makes do with the rest.
  return (
    <Animated.View style={[{ flex: 1, maxWidth: 500 }, floating]}>
      <Image
        src={getImage('emblem', 'public')}
        alt="Quillmere"
        aria-label="Quillmere"
        {...hint('Go to the home page')}
        width="100%"
        height={700}
        contentFit="contain"
      />
    </Animated.View>
  )
}
