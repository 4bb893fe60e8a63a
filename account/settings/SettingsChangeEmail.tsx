import { EmptyPage } from '../../foundation/navigation/EmptyPage'

export function SettingsChangeEmail() {
  return <EmptyPage title="Change Email" />
}
