import { Redirect } from 'expo-router'

import { EmptyPage } from '../foundation/navigation/EmptyPage'
import { pathSegment } from '../foundation/paths/pathSegment'
import { useRouteParams } from '../foundation/paths/useRouteParams'
import { useUser } from '../foundation/user/useUser'

/** A person's page; without a name in the address, the current user's own. */
export function ProfileScreen() {
  const { username } = useRouteParams<'username'>()
  const { user } = useUser()
  if (username) return <EmptyPage title={username} />
  return <Redirect href={user?.username ? `/profile/${pathSegment(user.username)}` : '/'} />
}
