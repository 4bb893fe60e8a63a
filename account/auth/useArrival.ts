import { useIsFocused, useNavigation, useRouter } from 'expo-router'
import { useEffect } from 'react'

import { useLoadingContext } from '../../app/src/provider/loading/LoadingContext'
import { useAuthContext } from '../../foundation/identity/AuthContext'
import { redirectTarget } from '../../foundation/paths/redirectTarget'
import { useRouteParams } from '../../foundation/paths/useRouteParams'

/** Leads people on, once they are signed in, to the page that they came for. */
export function useArrival(isBusy: boolean) {
  const router = useRouter()
  const navigation = useNavigation()
  const isFocused = useIsFocused()
  const { redirect } = useRouteParams<'redirect'>()
  const { isTabletWebview } = useLoadingContext()
  const { firebaseUser } = useAuthContext()

  const target = redirectTarget(redirect, !isTabletWebview)
  const isSignedIn = firebaseUser !== null && !firebaseUser.isAnonymous
  const hasArrived = isSignedIn && !isBusy

  // The page that asked for the sign-in often waits below: return to it instead of opening it twice.
  useEffect(() => {
    if (hasArrived && isFocused) router.dismissTo(target)
  }, [hasArrived, isFocused, router, target])

  return {
    hasArrived,
    /** Whoever has gone on while the sign-in ran stays where they are. */
    arrive() {
      if (navigation.isFocused()) router.dismissTo(target)
    },
    /** To the other one of the two pages, with the same target. */
    changePage: (pathname: '/signin' | '/create-account') =>
      router.replace({ pathname, params: { redirect } }),
  }
}
