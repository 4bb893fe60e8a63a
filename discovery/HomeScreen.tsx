import { useRouter } from 'expo-router'
import { useEffect, useState } from 'react'
import { useSharedValue } from 'react-native-reanimated'

import { PageWrapper } from '../foundation/navigation/PageWrapper'
import { useRouteParams } from '../foundation/paths/useRouteParams'
import { Show, useToastController } from '../kit'
import { _ActiveCarouselIndexProvider } from './home/activeCarousel'
import { HomeContent } from './home/HomeContent'
import { PageWrapperHeader } from './home/PageWrapperHeader'
import { DesktopNewsAmbientCarousel } from './news/DesktopNewsAmbientCarousel'

export function HomeScreen() {
  const scrollProgress = useSharedValue(0)
  const [activeCarouselIndex, setActiveCarouselIndex] = useState(0)
  useArrivalError()

  return (
    <_ActiveCarouselIndexProvider
      activeCarouselIndex={activeCarouselIndex}
      setActiveCarouselIndex={setActiveCarouselIndex}
    >
      <Show when="media" is="tablet">
        <DesktopNewsAmbientCarousel scrollProgress={scrollProgress} />
      </Show>
      <PageWrapper
        title="Home"
        size="$desktop"
        removePaddingY
        opacityTransitionDistance={324}
        header={<PageWrapperHeader />}
        accessibilityLabel="Home content"
        accessibilityHint="Home content carousels"
        animatedScrollValue={scrollProgress}
      >
        <HomeContent scrollProgress={scrollProgress} />
      </PageWrapper>
    </_ActiveCarouselIndexProvider>
  )
}

/** Says once why the person was sent home, such as a story that couldn't be opened. */
function useArrivalError() {
  const router = useRouter()
  const toast = useToastController()
  const { error } = useRouteParams<'error'>()

  useEffect(() => {
    if (!error) return
    toast.show(error, { duration: 10_000, customData: { type: 'error' } })
    // The tabs hand their parameters to this screen once more after its effects.
    const timer = setTimeout(() => router.setParams({ error: undefined }))
    return () => clearTimeout(timer)
  }, [error, router, toast])
}
