import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function AccountSettingsHome() {
  return <EmptyPage title="Account Settings" />
}
