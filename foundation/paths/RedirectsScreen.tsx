import { useRouter } from 'expo-router'
import { useEffect, useRef } from 'react'

import { Center, LoadingFlame } from '../../kit'
import { useEvents } from '../telemetry/useEvents'
import { useUser } from '../user/useUser'
import { legacyPath } from './legacyPath'
import { usePath } from './usePath'
import { useRouteParams } from './useRouteParams'

/** Sends a link of the old client on to the page that now has its content. */
export function RedirectsScreen() {
  const router = useRouter()
  const path = usePath().join('/')
  const { screen, publicId, username } = useRouteParams<'screen' | 'publicId' | 'username'>()
  const { user } = useUser()
  const { sendSystemEvent } = useEvents()
  const isDone = useRef(false)

  useEffect(() => {
    if (isDone.current) return
    isDone.current = true
    sendSystemEvent({ eventName: 'redirect', eventVariation: path })
    router.replace(legacyPath({ screen, publicId, username, signedIn: user?.email ? user : null }))
  })

  return (
    <Center marginTop={40} height="100%">
      <LoadingFlame />
    </Center>
  )
}
