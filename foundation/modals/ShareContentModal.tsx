import { Visibility } from '../../editing/Visibility'
import { Modal } from '../../kit'
import { TitledModal } from './TitledModal'
import { closeAfterSheet, useModalState } from './useModalState'

export function ShareContentModal() {
  const { shareContentModalState, setShareContentModalState } = useModalState(['shareContentModalState'])
  const content = shareContentModalState?.content

  return (
    <TitledModal
      title="Share"
      icon="share"
      open={shareContentModalState !== null}
      close={() => setShareContentModalState(null)}
      dismiss={() => closeAfterSheet('shareContentModalState')}
    >
      {content && (
        <Modal.Content minHeight={300}>
          <Visibility content={content} />
        </Modal.Content>
      )}
    </TitledModal>
  )
}
