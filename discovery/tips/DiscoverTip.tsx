import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import Animated, {
  Easing,
  Extrapolation,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSpring,
  withTiming,
} from 'react-native-reanimated'

import { deviceStore, remember } from '../../foundation/store/deviceStore'
import { Box, Button, Column, Heading, Icon, LinearGradient, Row, Text, TickBox } from '../../kit'
import LinkNewTab from '../../kit/links/LinkNewTab'

const HIDDEN = 100
const SHOWN = 0
const opening = { duration: 500, easing: Easing.bezier(0.5, 0.5, 0, 1) }

interface DiscoverTipProps {
  title: string
  message: string
  /** An article that says more. */
  link: string
}

/** A card that rises over the page once, or until the person wants no more of it. */
export function DiscoverTip({ title, message, link }: DiscoverTipProps) {
  const key = `tip-${title}`
  const [isUnwanted, setUnwanted] = useState(false)
  const [isTicked, setTicked] = useState(false)
  const [isOpen, setOpen] = useState(true)
  const position = useSharedValue(HIDDEN)

  useEffect(() => {
    let isLate = false
    const open = (stored?: unknown) => {
      if (isLate) return
      if (stored) setUnwanted(true)
      else position.set(withDelay(500, withTiming(SHOWN, opening)))
    }
    deviceStore.getItem(key).then(open, () => open())
    return () => {
      isLate = true
    }
  }, [key, position])

  function close() {
    setOpen(false)
    if (isTicked) void remember(key, 'hide')
    position.set(withSpring(HIDDEN, { damping: 10, stiffness: 100, mass: 1 }))
  }

  const layer = useAnimatedStyle(() => ({ opacity: fade(position.get()) }))
  const card = useAnimatedStyle(() => ({
    opacity: fade(position.get()),
    transform: [{ translateY: interpolate(position.get(), [SHOWN, HIDDEN], [0, 256], Extrapolation.CLAMP) }],
  }))

  if (isUnwanted) return null
  return (
    <Animated.View style={[styles.layer, { pointerEvents: isOpen ? 'auto' : 'none' }, layer]}>
      <LinearGradient position="absolute" inset={0} colors={['transparent', 'rgba(0,0,0,0.9)', '#000']} />
      <Animated.View style={card}>
        <Column gap="$3" padding={40} $isMobile={{ padding: 16 }}>
          <Row gap="$1" alignItems="center">
            <Icon name="circle_info" />
            <Text label>TIP</Text>
          </Row>
          <Heading large>{title}</Heading>
          <Text large>{message}</Text>
          <TickBox label=" Don't show this tip again" checked={isTicked} onCheckedChange={setTicked} />
          <Row gap="$1" $isMobile={{ flexDirection: 'column' }}>
            <LinkNewTab href={link}>
              <Button pointerEvents="none" tabIndex={-1}>
                <Button.Icon name="outbound" />
                <Button.Text>Learn more</Button.Text>
              </Button>
            </LinkNewTab>
            <Button theme="primary" onPress={close}>
              <Button.Icon name="thumbsup" />
              <Button.Text>Okay</Button.Text>
            </Button>
          </Row>
          <Box height={56} safeAreaBottom />
        </Column>
      </Animated.View>
    </Animated.View>
  )
}

function fade(position: number) {
  'worklet'
  return interpolate(position, [SHOWN, HIDDEN], [1, 0], Extrapolation.CLAMP)
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0, zIndex: 9, justifyContent: 'flex-end' },
})
