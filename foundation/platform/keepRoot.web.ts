import { useNavigationContainerRef } from 'expo-router'
import { useEffect } from 'react'

type Container = NonNullable<ReturnType<typeof useNavigationContainerRef>['current']>

/**
 * After a reload, the first step back opens a page that the router has no record of. It would give the root layout
 * another key, and with it start the whole app anew, splash and all.
 */
export function useKeptRoot() {
  const navigation = useNavigationContainerRef()
  useEffect(() => (navigation.current ? keepRoot(navigation.current) : undefined), [navigation])
}

function keepRoot(container: Container) {
  const { resetRoot, getRootState } = container
  container.resetRoot = (state) => {
    const [root] = getRootState()?.routes ?? []
    const routes = state?.routes.map((route) =>
      route.name === root?.name ? { key: root.key, ...route } : route,
    )
    resetRoot(state && ({ ...state, routes } as typeof state))
  }
  return () => {
    container.resetRoot = resetRoot
  }
}
