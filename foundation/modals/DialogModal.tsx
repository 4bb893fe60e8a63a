import { Button, Icon, Modal, useEqualShare } from '../../kit'
import { globalModalsState } from './modalState'
import { closeIfShown, useModalState } from './useModalState'
import { useLastShown } from './useLastShown'

/** The question or notice that any screen may ask for with `openDialog`. */
export function DialogModal() {
  const { dialogState, setDialogOpen } = useModalState(['dialogState'])
  const dialog = useLastShown(dialogState)
  const share = useEqualShare()
  if (!dialog) return null

  const { acceptButtonText = 'OK', cancelButtonText = 'Cancel' } = dialog

  const hasButtons = cancelButtonText !== 'none' || acceptButtonText !== 'none'

  function accept() {
    // A busy phone hands on the second tap of a double tap while the dialog leaves, and that would pay twice.
    if (globalModalsState.getState().dialogState !== dialog) return
    dialog?.onAccept?.()
    closeIfShown('dialogState', dialog)
  }

  return (
    <Modal
      open={dialogState !== null}
      setOpen={setDialogOpen}
      modal={dialog.modal}
      accessibilityLabel={dialog.title}
    >
      <Modal.Question
        title={dialog.title}
        icon={<Icon name={dialog.icon ?? 'circle_info'} extraLarge />}
        width="auto"
        maxWidth="$48"
      >
        {dialog.description}
      </Modal.Question>
      {hasButtons && (
        <Modal.Footer justifyContent="center">
          {cancelButtonText !== 'none' && (
            <Button {...share} aria-label={cancelButtonText} onPress={dialog.onCancel}>
              <Button.Text>{cancelButtonText}</Button.Text>
            </Button>
          )}
          {acceptButtonText !== 'none' && (
            <Button
              {...share}
              theme={dialog.dangerous ? 'redA' : 'primary'}
              aria-label={acceptButtonText}
              onPress={accept}
            >
              <Button.Text>{acceptButtonText}</Button.Text>
            </Button>
          )}
        </Modal.Footer>
      )}
    </Modal>
  )
}
