import { useRouter } from 'expo-router'

import type { Carousel } from './carousel'

/** Opens the page that lists everything a carousel shows a part of. */
export function useListing({ display }: Carousel) {
  const router = useRouter()
  return () =>
    router.push({
      pathname: display?.path || '/discover',
      params: convertQueryParamsToObject(display?.searchParams),
    })
}

/** Reads "name=value" pairs joined by "&"; what isn't a complete pair is left out. */
export function convertQueryParamsToObject(text?: string | null): Record<string, string> {
  const pairs = (text ?? '').split('&').map((pair) => pair.split('='))
  return Object.fromEntries(
    pairs.filter(([name, value]) => name && value).map(([name, value]) => [name, value]),
  )
}
