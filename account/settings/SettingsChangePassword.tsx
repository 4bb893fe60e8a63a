import { EmptyPage } from '../../foundation/navigation/EmptyPage'

export function SettingsChangePassword() {
  return <EmptyPage title="Change Password" />
}
