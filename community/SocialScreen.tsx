import { EmptyPage } from '../foundation/navigation/EmptyPage'
import { useRouteParams } from '../foundation/paths/useRouteParams'

const titles: Record<string, string> = { following: 'Following', friends: 'Friends' }

export function SocialScreen() {
  const { state = '' } = useRouteParams<'state'>()
  return <EmptyPage title={titles[state] ?? 'Followers'} />
}
