import { PageWrapper } from '../foundation/navigation/PageWrapper'
import { useLeavePage } from '../foundation/paths/useLeavePage'
import { useUser } from '../foundation/user/useUser'
import { Column, Row, useAfterCorrection, useMedia } from '../kit'
import { FormBar } from './profile/FormBar'
import { ProfileEditContent } from './profile/ProfileEditContent'
import { useUpdateProfile } from './profile/useUpdateProfile'

/** Edits one's own profile on a page, which links lead to. */
export function ProfileEditScreen() {
  const { tablet } = useMedia()
  const { user } = useUser()
  const leave = useLeavePage()
  const { updateProfile, hasChanges, isSaving, ...fields } = useUpdateProfile()
  const save = useAfterCorrection(() => {
    if (!hasChanges) return leave()
    void updateProfile((_, isAllSaved) => isAllSaved && leave())
  })
  if (!user) return null

  const bar = (
    <FormBar
      title="Edit Profile"
      cancel={leave}
      action={{ label: 'Save', isBusy: isSaving, onPress: save }}
    />
  )
  return (
    <PageWrapper title="Edit Profile" size="$mobile" header={bar}>
      {tablet && <Row height="$barHeightMobile">{bar}</Row>}
      <Column marginTop="$1" padding="$3" borderRadius="$2" backgroundColor="$core1">
        <ProfileEditContent {...fields} />
      </Column>
    </PageWrapper>
  )
}
