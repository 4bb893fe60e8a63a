import { useRouter } from 'expo-router'
import type { Href } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'

/** Puts another editor in the place of this one, once there is a path to it. Tells whether there is. */
export function useOtherEditor(path?: Href) {
  const router = useRouter()
  const open = useEffectEvent(() => path && router.replace(path))
  const isElsewhere = path !== undefined
  useEffect(() => {
    if (isElsewhere) open()
  }, [isElsewhere])
  return isElsewhere
}
