import { SafeAreaView as PlatformView } from 'react-native-safe-area-context'
import { styled } from 'tamagui'

export const SafeAreaView = styled(PlatformView, { name: 'SafeAreaView' }, { isReactNative: true })
