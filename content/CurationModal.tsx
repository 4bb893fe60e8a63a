import { TitledModal } from '../foundation/modals/TitledModal'
import { useModalState } from '../foundation/modals/useModalState'
import { useUser } from '../foundation/user/useUser'

export function CurationModal() {
  const { user } = useUser()
  const { curationModalState, setCurationModalState } = useModalState(['curationModalState'])
  if (!user?.isCurator) return null
  return (
    <TitledModal
      title={curationModalState?.contentTitle ?? ''}
      open={curationModalState !== null}
      close={() => setCurationModalState(null)}
    />
  )
}
