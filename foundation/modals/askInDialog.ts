import { globalModalsState, type Dialog } from './modalState'
import { openDialog } from './useModalState'

/**
 * Asks in the app's dialog, above whatever is open, and waits for the answer: nothing, if the dialog goes away
 * without one.
 */
export function askInDialog(question: Omit<Dialog, 'onAccept' | 'onCancel'>) {
  return new Promise<boolean | undefined>((answer) => {
    openDialog({ modal: true, ...question, onAccept: () => answer(true), onCancel: () => answer(false) })
    const asked = globalModalsState.getState().dialogState
    const stopWatching = globalModalsState.subscribe(({ dialogState }) => {
      if (dialogState === asked) return
      stopWatching()
      answer(undefined)
    })
  })
}
