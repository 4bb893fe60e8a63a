import { Visibility } from '../../editing/visibility/Visibility'
import { Modal, TitledModal } from '../../kit'
import { closeAfterSheet, useModalState } from './useModalState'

export function ShareContentModal() {
  const { shareContentModalState, setShareContentModalState } = useModalState(['shareContentModalState'])
  const content = shareContentModalState?.content

  return (
    <TitledModal
      title="Share"
      icon="share"
      modal={false}
      open={shareContentModalState !== null}
      close={() => setShareContentModalState(null)}
      setOpen={() => closeAfterSheet('shareContentModalState')}
    >
      {content && (
        <Modal.Content minHeight={300} $tablet={{ width: '$40' }}>
          <Visibility content={content} />
        </Modal.Content>
      )}
    </TitledModal>
  )
}
