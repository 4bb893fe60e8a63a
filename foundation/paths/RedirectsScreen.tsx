import { useIsFocused, useRouter } from 'expo-router'
import { useEffect, useRef } from 'react'

import { Center, LoadingFlame } from '../../kit'
import { useEvents } from '../telemetry/useEvents'
import { useUser } from '../user/useUser'
import { legacyPath } from './legacyPath'
import { usePath } from './usePath'
import { useRouteParams } from './useRouteParams'

/**
 * Sends a link of the old client on to the page that now has its content. Its second segment can't be called "screen":
 * the navigator takes a parameter of that name for an order to open one.
 */
export function RedirectsScreen() {
  const router = useRouter()
  const path = usePath().join('/')
  const { legacyScreen, publicId, username } = useRouteParams<'legacyScreen' | 'publicId' | 'username'>()
  const { user } = useUser()
  const { sendSystemEvent } = useEvents()
  // The navigator may draw the page once more while it slides out of sight.
  const isFocused = useIsFocused()
  const isDone = useRef(false)

  useEffect(() => {
    if (isDone.current || !isFocused) return
    isDone.current = true
    sendSystemEvent({ eventName: 'redirect', eventVariation: path })
    router.replace(legacyPath({ legacyScreen, publicId, username, signedIn: user?.email ? user : null }))
  })

  return (
    <Center marginTop={40} height="100%">
      <LoadingFlame />
    </Center>
  )
}
