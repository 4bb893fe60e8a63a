import { useShallow } from 'zustand/react/shallow'

import { globalModalsState } from './modalState'
import type { Dialog, ModalState } from './modalState'

const setterOf =
  <Name extends keyof ModalState>(name: Name) =>
  (value: ModalState[Name]) =>
    globalModalsState.setState({ [name]: value })

const closeDialog = () => globalModalsState.setState({ dialogState: null })

const setters = {
  openDialog(dialog: Dialog) {
    const onCancel = () => {
      dialog.onCancel?.()
      closeDialog()
    }
    globalModalsState.setState({ dialogState: { modal: false, ...dialog, onCancel } })
  },
  setDialogOpen(open: boolean) {
    if (!open) closeDialog()
  },
  setLoginRequiredOpen: setterOf('loginRequiredOpen'),
  setVerifyEmailOpen: setterOf('verifyEmailOpen'),
  setShareContentModalState: setterOf('shareContentModalState'),
  setPublishModalState: setterOf('publishModalState'),
  setReportModalState: setterOf('reportModalState'),
  setSelfReportModalState: setterOf('selfReportModalState'),
  setCurationModalState: setterOf('curationModalState'),
  setTipScalesModalState: setterOf('tipScalesModalState'),
  setMultiplayerModalOpen: setterOf('multiplayerModalOpen'),
}

/** The setters of every modal, and the named fields; only a change of those shows the caller again. */
export function useModalState<Name extends keyof ModalState = never>(names: readonly Name[] = []) {
  const fields = globalModalsState(
    useShallow((state) => Object.fromEntries(names.map((name) => [name, state[name]]))),
  ) as Pick<ModalState, Name>
  return { ...fields, ...setters }
}
