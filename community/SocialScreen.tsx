import { EmptyPage } from '../foundation/navigation/EmptyPage'

export function SocialScreen() {
  return <EmptyPage title="Followers" />
}
