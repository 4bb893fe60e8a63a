import { Redirect } from 'expo-router'

import { useLoadingContext } from '../../app/src/provider/loading/LoadingContext'

/** The start of the client: the home tab, or on a tablet the hosted home. */
export function Index() {
  const { isTabletWebview } = useLoadingContext()
  return <Redirect href={isTabletWebview ? '/home-screen-webview' : '/(tabs)'} />
}
