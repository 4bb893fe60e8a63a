import { useGlobalSearchParams, useSegments } from 'expo-router'

import { pathSegment } from './pathSegment'

const isGroup = (segment: string) => segment.startsWith('(')

/** The current path, split at "/": "/profile/ann" gives an empty text, "profile" and "ann". */
export function usePath() {
  const segments: string[] = useSegments()
  const params = useGlobalSearchParams()
  const shown = segments.flatMap((segment) => {
    if (isGroup(segment)) return []
    if (!segment.startsWith('[')) return [segment]
    const value = params[segment.slice(1, -1)]
    return value === undefined ? [] : [pathSegment(String(value))]
  })
  return `/${shown.join('/')}`.split('/')
}
