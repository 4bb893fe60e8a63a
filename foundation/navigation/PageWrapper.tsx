import { useRouter } from 'expo-router'
import type { ReactNode } from 'react'
import { ScrollView, Text, View } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'

interface PageWrapperProps {
  children?: ReactNode
  animatedScrollValue?: SharedValue<number>
  title?: string
  header?: ReactNode
  headerLeft?: ReactNode
  headerRight?: ReactNode
  subHeader?: ReactNode
  subHeaderHeight?: number
  revealSubHeaderOnScroll?: boolean | number
  revealTitleOnScroll?: boolean | number
  opacityTransitionDistance?: number
  isInModal?: boolean
  size?: string | number
  paginate?: () => void
  loading?: boolean
  noMoreResults?: boolean
  footer?: boolean
  removePaddingX?: boolean
  removePaddingY?: boolean
  accessibilityLabel?: string
  accessibilityHint?: string
}

export function PageWrapper({ title, header, children }: PageWrapperProps) {
  const router = useRouter()
  return (
    <View style={{ flex: 1 }}>
      {header ?? (
        <Text
          style={{ color: '#fff', padding: 16 }}
          onPress={() => (router.canGoBack() ? router.back() : router.push('/'))}
        >
          {`‹ ${title ?? ''}`}
        </Text>
      )}
      <ScrollView>{children}</ScrollView>
    </View>
  )
}
