import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function SignIn() {
  return <EmptyPage title="" />
}
