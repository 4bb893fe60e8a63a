import { useFocusEffect, useRouter } from 'expo-router'

import { useLoadingContext } from '../../app/src/provider/loading/LoadingContext'
import { useRouteParams } from './useRouteParams'

/** The start page leads to the home tab, or on a tablet to the hosted home: to the open one, if there is one. */
export function Index() {
  const router = useRouter()
  const { isTabletWebview } = useLoadingContext()
  const params = useRouteParams()
  useFocusEffect(() =>
    router.dismissTo({ pathname: isTabletWebview ? '/home-screen-webview' : '/(tabs)', params }),
  )
  return null
}
