import { useStore } from 'zustand'
import { useShallow } from 'zustand/react/shallow'

import { globalModalsState } from './modalState'
import type { Dialog, ModalState } from './modalState'

const setterOf =
  <Name extends keyof ModalState>(name: Name) =>
  (value: ModalState[Name]) =>
    globalModalsState.setState({ [name]: value })

const setters = {
  openDialog(dialog: Dialog) {
    const shown: Dialog = {
      ...dialog,
      modal: dialog.modal ?? false,
      onCancel() {
        dialog.onCancel?.()
        closeIfShown('dialogState', shown)
      },
    }
    globalModalsState.setState({ dialogState: shown })
  },
  setDialogOpen(open: boolean) {
    if (!open) globalModalsState.setState({ dialogState: null })
  },
  setLoginRequiredOpen: setterOf('loginRequiredOpen'),
  setVerifyEmailOpen: setterOf('verifyEmailOpen'),
  setShareContentModalState: setterOf('shareContentModalState'),
  setPublishModalState: setterOf('publishModalState'),
  setReportModalState: setterOf('reportModalState'),
  setReportUserModalState: setterOf('reportUserModalState'),
  setSelfReportModalState: setterOf('selfReportModalState'),
  setCurationModalState: setterOf('curationModalState'),
  setTipScalesModalState: setterOf('tipScalesModalState'),
  setMultiplayerModalOpen: setterOf('multiplayerModalOpen'),
}

export const { openDialog } = setters

/** Closes a modal, unless an action of its own has opened another one in its place. */
export function closeIfShown<Name extends keyof ModalState>(name: Name, shown: ModalState[Name]) {
  if (globalModalsState.getState()[name] === shown) globalModalsState.setState({ [name]: null })
}

/** A dismissed sheet keeps its content while it slides away. */
export function closeAfterSheet(name: keyof ModalState) {
  const shown = globalModalsState.getState()[name]
  setTimeout(() => closeIfShown(name, shown), 300)
}

/** The setters of every modal, and the named fields; only a change of those shows the caller again. */
export function useModalState<Name extends keyof ModalState = never>(names: readonly Name[] = []) {
  const fields = useStore(
    globalModalsState,
    useShallow((state) => Object.fromEntries(names.map((name) => [name, state[name]]))),
  ) as Pick<ModalState, Name>
  return { ...fields, ...setters }
}
