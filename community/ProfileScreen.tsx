import { gql } from '@apollo/client'
import { useQuery } from '@apollo/client/react'
import { Redirect, useIsFocused, useNavigation, useRouter } from 'expo-router'
import { useEffect, useEffectEvent, useRef, useState } from 'react'

import { SearchProvider } from '../discovery/search/SearchProvider'
import { profileAvatar } from '../foundation/avatars/profileAvatar'
import type { Operation } from '../foundation/graphql/operations'
import { useLeavePage } from '../foundation/paths/useLeavePage'
import { useAddress } from '../foundation/paths/usePath'
import { useRouteParams } from '../foundation/paths/useRouteParams'
import { useUser } from '../foundation/user/useUser'
import { PageTrouble, useToastController } from '../kit'
import { ProfileEditor } from './profile/ProfileEditor'
import { ProfileHeader } from './profile/ProfileHeader'
import { ProfileLoadingSkeleton } from './profile/ProfileLoadingSkeleton'
import { ProfileAhead, ProfilePageWrapper } from './profile/ProfilePageWrapper'
import { usernameOf } from './profile/usernameOf'
import { ProfileBlockedModal } from './relations/ProfileBlockedModal'

const GET_USER: Operation<'ProfileScreenGetUser'> = gql`
  query ProfileScreenGetUser($username: String) {
    user(username: $username) {
      id
      isCurrentUser
      isBlockedByCurrentUser
      profile {
        id
        title
        thumbImageUrl
      }
      ...ProfileHeaderUser
    }
  }
  ${ProfileHeader.fragments.user}
`

/** A person's page; without a name in the address, the current user's own. */
export function ProfileScreen() {
  const params = useRouteParams<'username'>()
  const { user } = useUser()
  if (params.username) return <Profile username={params.username} />
  if (!user?.username) return <Redirect href="/" />
  return (
    <Redirect href={{ pathname: '/profile/[username]', params: { ...params, username: user.username } }} />
  )
}

function Profile({ username }: { username: string }) {
  const leave = useLeavePage()
  const toast = useToastController()
  const { refetch: refetchViewer } = useUser()
  const { data, previousData, loading, error, refetch } = useQuery(GET_USER, {
    variables: { username },
    // What is known shows at once, and what is new soon after.
    fetchPolicy: 'cache-and-network',
    nextFetchPolicy: 'cache-first',
  })
  const user = (data ?? previousData)?.user
  useAskToSignIn(user !== undefined && user !== null)
  useFollowNewName(username, user)

  // Only somebody blocked before is asked about; a block made here has just been asked about.
  const [isUnblockOpen, setUnblockOpen] = useState<boolean>()
  if (user && isUnblockOpen === undefined) setUnblockOpen(user.isBlockedByCurrentUser === true)

  const tellFailure = useEffectEvent(() => {
    if (error && user) toast.show(error.message, { customData: { type: 'error' } })
  })
  useEffect(() => tellFailure(), [error])

  const retry = () => void refetch().catch(() => {})
  if (!user) {
    if (loading) return <ProfileLoadingSkeleton />
    return error ? (
      <PageTrouble title="This profile couldn't be loaded" retry={retry} leave={leave} />
    ) : (
      <PageTrouble
        title={`Nobody here is called ${username}`}
        reason="They may have changed their name, or left."
        retry={retry}
        leave={leave}
      />
    )
  }
  if (user.isBlockedByCurrentUser) {
    return (
      <>
        <ProfileLoadingSkeleton />
        <ProfileBlockedModal
          open={isUnblockOpen === true}
          setOpen={setUnblockOpen}
          user={user}
          refetch={refetchViewer}
        />
      </>
    )
  }
  return (
    <ProfileEditor isOwn={user.isCurrentUser}>
      <SearchProvider
        screen="profile"
        username={usernameOf(user) || username}
        fallback={<ProfileAhead user={user} />}
      >
        <ProfilePageWrapper
          title={user.profile?.title || 'Profile'}
          user={user}
          avatarImageUrl={profileAvatar(user.profile?.thumbImageUrl, 'avatarLarge') ?? ''}
        />
      </SearchProvider>
    </ProfileEditor>
  )
}

/** Profiles are for people with an account: whoever has none is asked once, and comes back here. */
function useAskToSignIn(isShown: boolean) {
  const router = useRouter()
  const isFocused = useIsFocused()
  const address = useAddress()
  const { user } = useUser()
  const hasAsked = useRef(false)
  const isStranger = user !== undefined && !user.username

  const ask = useEffectEvent(() => {
    if (!isShown || !isFocused || !isStranger || hasAsked.current) return
    hasAsked.current = true
    router.push({ pathname: '/signin', params: { redirect: address } })
  })
  useEffect(() => ask(), [isShown, isFocused, isStranger])
}

/** Who has just renamed themselves finds the page at its new address when they open it again. */
function useFollowNewName(
  username: string,
  user?: { isCurrentUser: boolean; username: string | null } | null,
) {
  const navigation = useNavigation<{ setParams: (params: { username: string }) => void }>()
  const newName = user?.isCurrentUser && user.username !== username ? user.username : undefined
  useEffect(() => {
    if (newName) navigation.setParams({ username: newName })
  }, [newName, navigation])
}
