import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function HomeScreen() {
  return <EmptyPage title="" />
}
