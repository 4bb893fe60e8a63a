import { noteAttention } from '../../kit'
import { useNotePage } from './useNotePage'

/**
 * For an answer that opens a page or a dialog: it comes too late for whoever has gone on meanwhile, to another page or to
 * something on this one. What the press itself has closed, such as its menu, doesn't count.
 *
 *     const isStillThere = notePlace()
 *     const { answer } = await join(code)
 *     if (answer && isStillThere()) router.push(pathOf(answer))
 */
export function useNotePlace() {
  const notePage = useNotePage()
  return () => {
    const isOnPage = notePage()
    const isFree = noteAttention()
    return () => isOnPage() && isFree()
  }
}
