import { useNavigationContainerRef } from 'expo-router'

import { noteAttention } from '../../kit'

/**
 * For an answer that opens a page or a dialog: it comes too late for whoever has gone on meanwhile, to another page or to
 * something on this one. What the press itself has closed, such as its menu, doesn't count.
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
    const isFree = noteAttention()
    return () => pageInFront() === place && isFree()
  }
}
