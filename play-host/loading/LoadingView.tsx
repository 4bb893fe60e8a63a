/*
 * Lays a full-screen overlay with a tip, a progress bar and, for developers, the latest message
 * over the play page. `progress` passes through to the bar as a shared value and isn't read here.
 * To let the exit animation play, the parent keeps `LoadingView` rendered and turns `mounted` off:
 * `AnimatePresence` holds the overlay until it has faded, while the outer view stays.
 */
import { useState } from 'react'
import type { SharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { LoadingBar } from '../../app/src/provider/loading/LoadingBar'
import { getImage } from '../../foundation/paths/getImage'
import { useUser } from '../../foundation/user/useUser'
import {
  AnimatePresence,
  Box,
  Column,
  Heading,
  Image,
  Text,
  useMedia,
  useWindowDimensions,
  View,
} from '../../kit'
import { getRandomItem } from './getRandomItem'
import { useTips } from './useTips'

interface LoadingViewProps {
  /** Turned off, the overlay plays its exit and is gone. */
  mounted: boolean
  /** From 0 to 1. */
  progress: SharedValue<number>
  /** What the page said last; only developers see it. */
  message: string
}

/** Covers the screen with a tip while the play page loads. */
export function LoadingView({ mounted, progress, message }: LoadingViewProps) {
  const { user } = useUser()
  const tips = useTips()
  // The initializer runs on the first render alone, so the tip doesn't change under the reader's
  // eyes when `message` or `mounted` does. A later change of `tips` has no effect on it either.
  const [tip] = useState(() => getRandomItem(tips))

  return (
    // What fades away no longer takes the presses meant for the story below.
    <View position="absolute" inset={0} pointerEvents={mounted ? 'auto' : 'none'}>
      <AnimatePresence>
        {mounted && (
          <View
            key="overlay"
            position="absolute"
            inset={0}
            alignItems="center"
            justifyContent="center"
            overflow="hidden"
            backgroundColor="$core0"
            transition="liquid"
            exitStyle={{ opacity: 0, scale: 1.1 }}
          >
            <Image
              src={getImage('adventure-rune-wheel', 'blur250')}
              alt="Discover Tip"
              aria-hidden
              position="absolute"
              inset={0}
              scale={1.5}
              opacity={0.4}
            />
            <Waiting tip={tip} progress={progress} />
            {user?.isDeveloper && <DeveloperLine message={message} />}
          </View>
        )}
      </AnimatePresence>
    </View>
  )
}

/**
 * Has its own enter and exit styles, so the content grows into place while the overlay's
 * background is there at once.
 */
function Waiting({ tip, progress }: { tip: string; progress: SharedValue<number> }) {
  const { isMobile } = useMedia()
  const { height } = useWindowDimensions()
  const logoSize = isMobile ? 48 : 64
  // In a window 900 high the wheel is laid out at 600 and drawn at 900 by its scale of 1.5. Its
  // `bottom` is then -630, which leaves just the upper part in sight as a faint backdrop.
  const wheelSize = (height * 2) / 3

  return (
    <Column
      key="waiting"
      width="100%"
      maxWidth="$64"
      alignItems="center"
      padding="$4"
      gap="$3"
      transition="liquid"
      enterStyle={{ opacity: 0, scale: 0.95 }}
      exitStyle={{ opacity: 0, scale: 0.95 }}
    >
      <Image
        src={getImage('mark', 'public')}
        alt="Quillmere Logo"
        aria-label="Quillmere Logo"
        width={logoSize}
        height={logoSize}
      />
      <Heading textAlign="center" large={!isMobile}>
        Loading the adventure
      </Heading>
      <Text textAlign="center" color="$coreA8" large={!isMobile}>
        {tip}
      </Text>
      <LoadingBar progress={progress} />
      <Image
        src={getImage('adventure-rune-wheel', 'public')}
        alt="Discover Tip"
        aria-hidden
        position="absolute"
        bottom={-0.7 * height}
        width={wheelSize}
        height={wheelSize}
        scale={1.5}
        opacity={0.1}
      />
    </Column>
  )
}

function DeveloperLine({ message }: { message: string }) {
  // An inset of 34 pads the line by 34 and keeps it clear of the system's bar; an inset of 0 would
  // leave no padding, hence the fallback to `$2`.
  const { bottom } = useSafeAreaInsets()
  return (
    <Box
      position="absolute"
      left={0}
      right={0}
      bottom={0}
      padding="$2"
      paddingBottom={bottom > 0 ? bottom : '$2'}
      backgroundColor="$core0"
      borderTopWidth={1}
      borderColor="$coreA2"
    >
      <Text small color="$coreA8">
        DEV: {message}
      </Text>
    </Box>
  )
}
