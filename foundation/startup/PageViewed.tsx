import { useGlobalSearchParams } from 'expo-router'
import { useEffect, useRef } from 'react'

import { usePath } from '../paths/usePath'
import { useEvents } from '../telemetry/useEvents'
import { reportableParams } from './reportableParams'

/** Reports each page a person comes to; a change of the query alone is no new page. */
export function PageViewed() {
  const { sendUserEvent } = useEvents()
  const path = usePath().join('/')
  const params = useGlobalSearchParams()
  const reported = useRef<string>(undefined)

  useEffect(() => {
    if (path === reported.current) return
    reported.current = path
    sendUserEvent({ eventName: 'page_viewed', metadata: { path, params: reportableParams(path, params) } })
  })

  return null
}
