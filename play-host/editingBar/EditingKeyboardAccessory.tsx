/*
 * Draws a bar with two buttons that rides on the keyboard while story text is edited in the hosted
 * page. A parent shows and hides it through the ref, and either button hides the bar and posts one
 * message to the page. The bar is anchored to the bottom of its container and moved up by the
 * keyboard's lift.
 */
import { useImperativeHandle, useState } from 'react'
import type { Ref, RefObject } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { Button, GlassBox, Row, View } from '../../kit'
import type { HostedPageHandle } from '../webView/hostedPageProps'
import type { GameScreenMessage } from '../webView/pageMessages'
import { useKeyboardLift } from './useKeyboardLift'

export interface EditingBarHandle {
  show: () => void
  hide: () => void
}

/**
 * gameScreen is filled by the owner of the page and may still be null, in which case a press only
 * hides the bar.
 */
interface EditingKeyboardAccessoryProps {
  ref?: Ref<EditingBarHandle>
  gameScreen: RefObject<HostedPageHandle | null>
}

/** Two buttons on top of the keyboard while somebody edits the story in the page. */
export function EditingKeyboardAccessory({ ref, gameScreen }: EditingKeyboardAccessoryProps) {
  const [isVisible, setIsVisible] = useState(false)
  const lift = useKeyboardLift()
  const { bottom } = useSafeAreaInsets()
  const aboveKeyboard = useAnimatedStyle(() => ({ transform: [{ translateY: -lift.get() }] }))
  // Fills the bottom inset only as far as the keyboard does not cover it: with an inset of 34, a
  // lift of 0 gives 34, a lift of 10 gives 24 and a lift of 300 gives 0.
  const aboveSystemBar = useAnimatedStyle(() => ({ height: Math.max(0, bottom - lift.get()) }))

  useImperativeHandle(ref, () => ({ show: () => setIsVisible(true), hide: () => setIsVisible(false) }), [])

  function tellPage(message: GameScreenMessage) {
    setIsVisible(false)
    gameScreen.current?.post(message)
  }

  // Has to stay below the hooks, which must run in the same order on every render. The handle
  // keeps working while nothing is drawn.
  if (!isVisible) return null
  return (
    <Animated.View style={[styles.bar, aboveKeyboard]}>
      <GlassBox>
        <Row padding="$1" justifyContent="space-between" backgroundColor="$blackA8">
          <BarButton label="Rewind Story to Cursor" theme="coreA1" onPress={() => tellPage('rewindToHere')} />
          <View width={16} height={16} flexShrink={1} />
          <BarButton label="Done" theme="primaryA" onPress={() => tellPage('finishEditing')} />
        </Row>
        <Animated.View style={aboveSystemBar} />
      </GlassBox>
    </Animated.View>
  )
}

interface BarButtonProps {
  label: string
  theme: 'coreA1' | 'primaryA'
  onPress: () => void
}

function BarButton({ label, theme, onPress }: BarButtonProps) {
  return (
    <Button theme={theme} aria-label={label} onPress={onPress}>
      <Button.Text fontSize="$3" textTransform="none">
        {label}
      </Button.Text>
    </Button>
  )
}

const styles = StyleSheet.create({ bar: { position: 'absolute', left: 0, right: 0, bottom: 0 } })
