import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function ProfileEditScreen() {
  return <EmptyPage title="Edit Profile" />
}
