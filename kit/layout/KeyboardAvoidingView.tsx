import { KeyboardAvoidingView as PlatformView } from 'react-native'
import { styled } from 'tamagui'

/** Gives way to the on-screen keyboard as its `behavior` says. */
export const KeyboardAvoidingView = styled(
  PlatformView,
  { name: 'KeyboardAvoidingView' },
  { isReactNative: true },
)
