/*
 * Keeps the undo and redo lists of an adventure in refs, so recording a step doesn't render
 * anything, and the chosen retries in state. An effect reads all three from the device under keys
 * made from `shortId`. The recorders append to the undo list, empty the redo list and write both
 * back.
 */
import { useEffect, useMemo, useRef, useState } from 'react'

import { recall, remember } from '../../foundation/store/deviceStore'
import type { Action } from './gameplayRecords'
import type { GameplayContext, UndoChange } from './useGameplayState'

const LONGEST = 100

/**
 * Anything but an array, such as a missing entry, counts as an empty list; the entries themselves
 * aren't checked.
 */
const asChanges = (stored: unknown) => (Array.isArray(stored) ? (stored as UndoChange[]) : [])

const snapshot = ({ id, text, imageText, imageUrl }: Action, undoneAt: string | null) => ({
  id,
  text,
  imageText,
  imageUrl,
  undoneAt,
})

type UndoLists = Pick<
  GameplayContext,
  'undoStack' | 'redoStack' | 'addToUndoStack' | 'addActionToUndoStack' | 'selectRetriesState'
>

/** What the player can take back and do again in one adventure. It comes back with the adventure. */
export function useUndoLists(shortId: string): UndoLists {
  const undoStack = useRef<UndoChange[]>([])
  const redoStack = useRef<UndoChange[]>([])
  const [selectRetries, setSelectRetries] = useState<Record<string, unknown>>({})

  const [undoKey, redoKey, retriesKey] = ['undo-stack', 'redo-stack', 'select-retries'].map(
    (list) => `adventure-${shortId}-${list}`,
  )

  useEffect(() => {
    let isCurrent = true
    void Promise.all([undoKey, redoKey, retriesKey].map(recall)).then(([undone, redone, retries]) => {
      if (!isCurrent) return
      if (retries) setSelectRetries(retries as Record<string, unknown>)
      // Changes recorded during the read go after the stored ones. With 98 stored and 3 new, the
      // oldest of the 101 is dropped. The joined list is then written back, because the recorder
      // had saved just the new ones.
      const done = undoStack.current
      undoStack.current = [...asChanges(undone), ...done].slice(-LONGEST)
      // Whoever was quicker than the device has nothing to do again.
      if (done.length > 0) void remember(undoKey, undoStack.current)
      else redoStack.current = asChanges(redone)
    })
    return () => {
      // A read that ends after unmounting or a change of keys must not fill the lists.
      isCurrent = false
    }
  }, [undoKey, redoKey, retriesKey])

  const recorders = useMemo(() => {
    function addToUndoStack(change: Omit<UndoChange, 'changedAt'>) {
      const changedAt = new Date().toISOString()
      undoStack.current = [...undoStack.current, { ...change, changedAt }].slice(-LONGEST)
      redoStack.current = []
      void remember(undoKey, undoStack.current)
      void remember(redoKey, [])
    }
    const addActionToUndoStack: GameplayContext['addActionToUndoStack'] = ({ input, action }) => {
      // A turn gives two snapshots on each side, a continuation one. Both sides hold the same text
      // and differ in `undoneAt`: a time means taken back, null means in the story.
      const steps = input ? [input, action] : [action]
      const now = new Date().toISOString()
      addToUndoStack({
        type: input ? 'turn' : 'continue',
        before: steps.map((step) => snapshot(step, now)),
        after: steps.map((step) => snapshot(step, null)),
      })
    }
    return { addToUndoStack, addActionToUndoStack }
  }, [undoKey, redoKey])

  return { undoStack, redoStack, ...recorders, selectRetriesState: [selectRetries, setSelectRetries] }
}
