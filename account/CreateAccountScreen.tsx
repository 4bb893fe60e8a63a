import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function CreateAccountScreen() {
  return <EmptyPage title="" />
}
