import { useRouter } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'

import { useReleaseContext } from '../../foundation/release/ReleaseContext'

/** Tells whether the person may edit this story, and sends away who may not. */
export function useOwnersOnly(content?: { isOwner: boolean }) {
  const router = useRouter()
  const { releaseChannel } = useReleaseContext()
  const mayEdit = content && (content.isOwner || releaseChannel === 'internal')

  const leave = useEffectEvent(() => router.replace('/'))
  useEffect(() => {
    if (mayEdit === false) leave()
  }, [mayEdit])

  return mayEdit
}
