import { useNoteOpening } from '../../foundation/modals/useOpening'
import { useUser } from '../../foundation/user/useUser'
import { BusyButton, Modal, ScrollView, TitledModal, useAfterCorrection, useRoomAboveFooter } from '../../kit'
import { ProfileEditContent } from './ProfileEditContent'
import { useUpdateProfile } from './useUpdateProfile'

interface ProfileEditModalProps {
  open: boolean
  setOpen: (open: boolean) => void
}

/** Edits one's own profile. What isn't saved is still there when it opens again. */
export function ProfileEditModal({ open, setOpen }: ProfileEditModalProps) {
  const { user } = useUser()
  const { updateProfile, hasChanges, isSaving, ...fields } = useUpdateProfile()
  const noteOpening = useNoteOpening(open)
  const room = useRoomAboveFooter()
  const save = useAfterCorrection(() => {
    if (!hasChanges) return setOpen(false)
    const isSameOpening = noteOpening()
    void updateProfile((_, isAllSaved) => isAllSaved && isSameOpening() && setOpen(false))
  })
  if (!user) return null

  return (
    <TitledModal title="Edit Profile" open={open} setOpen={setOpen}>
      <ScrollView flexGrow={0} maxHeight={room}>
        <Modal.Content $tablet={{ width: '$40' }}>
          <ProfileEditContent {...fields} setOpen={setOpen} />
        </Modal.Content>
      </ScrollView>
      <Modal.Footer>
        <BusyButton flex={1} theme="primary" icon="save" label="Save" isBusy={isSaving} onPress={save} />
      </Modal.Footer>
    </TitledModal>
  )
}
