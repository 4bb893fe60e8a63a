import { useLastShown } from '../../foundation/modals/useLastShown'
import { useModalState } from '../../foundation/modals/useModalState'
import { useUser } from '../../foundation/user/useUser'
import { TitledModal } from '../../kit'
import { CurationModalContent } from './CurationModalContent'

/** The curators' tool for one scenario. */
export function CurationModal() {
  const { user } = useUser()
  const { curationModalState, setCurationModalState } = useModalState(['curationModalState'])
  const shown = useLastShown(curationModalState)
  if (!user?.isCurator) return null
  return (
    <TitledModal
      title={shown?.contentTitle ?? ''}
      modal={false}
      open={curationModalState !== null}
      setOpen={() => setCurationModalState(null)}
    >
      {shown?.contentShortId && (
        <CurationModalContent
          key={shown.contentShortId}
          contentType={shown.contentType}
          shortId={shown.contentShortId}
          user={user}
        />
      )}
    </TitledModal>
  )
}
