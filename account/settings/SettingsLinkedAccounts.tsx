import { EmptyPage } from '../../foundation/navigation/EmptyPage'

export function SettingsLinkedAccounts() {
  return <EmptyPage title="Linked Accounts" />
}
