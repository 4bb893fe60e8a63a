import { useGlobalSearchParams, useSegments } from 'expo-router'

import { pathSegment } from './pathSegment'

const isGroup = (segment: string) => segment.startsWith('(')

/** The current path, split at "/": "/profile/ann" gives an empty text, "profile" and "ann". */
export function usePath() {
  const segments: string[] = useSegments()
  const params = useGlobalSearchParams()
  const shown = segments
    .filter((segment) => !isGroup(segment))
    .map((segment) => (segment.startsWith('[') ? pathSegment(String(params[segment.slice(1, -1)])) : segment))
  return `/${shown.join('/')}`.split('/')
}

/** Where the app is now, with the query: a link that leads back here. */
export function useAddress() {
  const path = usePath().join('/')
  const segments: string[] = useSegments()
  const query = Object.entries(useGlobalSearchParams())
    .filter(([name]) => !segments.includes(`[${name}]`))
    .map(([name, value]) => [name, String(value)])
  return query.length ? `${path}?${new URLSearchParams(query)}` : path
}
