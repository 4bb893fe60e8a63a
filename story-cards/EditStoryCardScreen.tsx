import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function EditStoryCardScreen() {
  return <EmptyPage title="Story Card" />
}
