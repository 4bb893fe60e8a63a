import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function NotificationsScreen() {
  return <EmptyPage title="Notifications" />
}
