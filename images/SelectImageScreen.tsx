import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function SelectImageScreen() {
  return <EmptyPage title="Select Image" />
}
