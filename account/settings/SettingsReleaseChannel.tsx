import { EmptyPage } from '../../foundation/navigation/EmptyPage'

export function SettingsReleaseChannel() {
  return <EmptyPage title="Release Channel" />
}
