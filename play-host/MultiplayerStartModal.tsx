import { TitledModal } from '../foundation/modals/TitledModal'
import { useModalState } from '../foundation/modals/useModalState'

export function MultiplayerStartModal() {
  const { multiplayerModalOpen, setMultiplayerModalOpen } = useModalState(['multiplayerModalOpen'])
  return (
    <TitledModal
      title="Multiplayer"
      open={multiplayerModalOpen}
      close={() => setMultiplayerModalOpen(false)}
    />
  )
}
