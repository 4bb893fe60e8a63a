import { useStore } from 'zustand'

import { Modal, Text, TitledModal } from '../../kit'
import { gameplayState } from '../../play-host/gameplay/gameplayState'

interface ViewContextModalProps {
  open: boolean
  setOpen: (open: boolean) => void
}

/** Shows what the AI was given to read for the last action. */
export function ViewContextModal(modal: ViewContextModalProps) {
  const context = useStore(gameplayState, ({ viewContextTokens }) => viewContextTokens)
  const sections = (context?.contextSections ?? []) as { text?: string }[]
  return (
    <TitledModal title="View Context" fullScreen {...modal}>
      <Modal.Content>
        <Text userSelect="text">{sections.map(({ text }) => text).join('\n')}</Text>
      </Modal.Content>
    </TitledModal>
  )
}
