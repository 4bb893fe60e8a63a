import { useNavigationContainerRef } from 'expo-router'

/**
 * For an answer that opens a page: it comes too late for whoever has gone on meanwhile.
 *
 *     const isStillThere = notePlace()
 *     const { answer } = await join(code)
 *     if (answer && isStillThere()) router.push(pathOf(answer))
 */
export function useNotePlace() {
  const navigation = useNavigationContainerRef()
  const pageInFront = () => (navigation.getCurrentRoute() as { key: string } | undefined)?.key
  return () => {
    const place = pageInFront()
    return () => pageInFront() === place
  }
}
