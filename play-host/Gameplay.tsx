import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function Gameplay() {
  return <EmptyPage title="Play" />
}
