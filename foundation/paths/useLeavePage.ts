import { useRouter } from 'expo-router'

/** Leaves the page of a story that is gone: back to where it was opened, or home when that was outside the app. */
export function useLeavePage() {
  const router = useRouter()
  return () => (router.canGoBack() ? router.back() : router.replace('/'))
}
