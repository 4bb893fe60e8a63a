import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function SafetySettingsScreen() {
  return <EmptyPage title="Safety Settings" />
}
