import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function ProfileScreen() {
  return <EmptyPage title="" />
}
