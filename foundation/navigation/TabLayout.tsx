import { Redirect } from 'expo-router'
import { Tabs } from 'expo-router/js-tabs'

import { useLoadingContext } from '../../app/src/provider/loading/LoadingContext'
import { TabNavigationBar } from './TabNavigationBar'

/** The two top-level screens of the phone client; a tablet has the hosted home instead. */
export function TabLayout() {
  const { isTabletWebview } = useLoadingContext()
  if (isTabletWebview) return <Redirect href="/home-screen-webview" />
  return (
    <Tabs
      screenOptions={{ headerShown: false, sceneStyle: { backgroundColor: '#000' } }}
      tabBar={({ state }) => <TabNavigationBar state={state} />}
    >
      <Tabs.Screen name="index" />
      <Tabs.Screen name="discover" />
    </Tabs>
  )
}
