import { useNavigationContainerRef } from 'expo-router'

/**
 * For an answer that fills the page which waits for it, such as a game that is being loaded: it comes too late for whoever
 * has gone on to another page. One that opens something takes `useNotePlace`.
 */
export function useNotePage() {
  const navigation = useNavigationContainerRef()
  const pageInFront = () => (navigation.getCurrentRoute() as { key: string } | undefined)?.key
  return () => {
    const page = pageInFront()
    return () => pageInFront() === page
  }
}
