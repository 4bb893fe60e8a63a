import { EmptyPage } from '../../foundation/navigation/EmptyPage'

export function SettingsChangeUsername() {
  return <EmptyPage title="Change Username" />
}
