import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function SelectProfileImageScreen() {
  return <EmptyPage title="Select Image" />
}
