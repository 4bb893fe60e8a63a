import { useNavigation, useRouter } from 'expo-router'

/**
 * Leaves this page: back to where it was opened, or home when that was outside the app. It may be asked to late, by the
 * answer to something done here: somebody who has gone on by then stays where they are.
 */
export function useLeavePage() {
  const router = useRouter()
  const navigation = useNavigation()
  return () => {
    if (!navigation.isFocused()) return
    if (router.canGoBack()) router.back()
    else router.replace('/')
  }
}
