import { gql } from '@apollo/client'
import type { LayoutChangeEvent } from 'react-native'

import { profileAvatar } from '../../foundation/avatars/profileAvatar'
import type { Fragment, ProfileHeaderUserFragment } from '../../foundation/graphql/operations'
import { Avatar, Box, Button, Column, Heading, Row, Text, useEqualShare } from '../../kit'
import { ProfileFollowButton } from '../relations/ProfileFollowButton'
import { ProfileFriendButton } from '../relations/ProfileFriendButton'
import { ProfileOptionsMenu } from '../relations/ProfileOptionsMenu'
import { useOpenEditor } from './ProfileEditor'
import { SocialCounts } from './SocialCounts'
import { SocialStatMenu } from './SocialStatMenu'

interface ProfileHeaderProps {
  user: ProfileHeaderUserFragment
  onLayout?: (event: LayoutChangeEvent) => void
}

/** Who somebody is, on a wide window. */
export function ProfileHeader({ user, onLayout }: ProfileHeaderProps) {
  const { profile, isCurrentUser } = user
  return (
    <Column
      onLayout={onLayout}
      marginTop={40}
      padding="$4"
      paddingTop={48}
      gap="$3"
      borderRadius="$2"
      backgroundColor="$core1"
    >
      <Box position="absolute" top={-80} left={32} pointerEvents="none" aria-hidden>
        <Avatar size="$13" src={profileAvatar(profile?.thumbImageUrl, 'avatarLarge') ?? ''} />
      </Box>
      {!isCurrentUser && (
        <Box position="absolute" top={40} right={40} zIndex={1}>
          <ProfileOptionsMenu user={user} />
        </Box>
      )}
      <Heading extraLarge numberOfLines={1} marginRight={64}>
        {profile?.title || 'Username'}
      </Heading>
      <Text large numberOfLines={3}>
        {profile?.description ?? ''}
      </Text>
      <Row justifyContent="space-between" flexWrap="wrap" gap="$2">
        <Row gap="$1" marginLeft={-8}>
          <SocialCounts user={user} />
        </Row>
        <Row gap="$1">
          <ProfileFriendButton user={user} />
          <ProfileFollowButton user={user} />
          {isCurrentUser && <EditProfileButton />}
        </Row>
      </Row>
    </Column>
  )
}

/** The same on a narrow one, where the page's bar has the menu. */
export function ProfileMobileHeader({ user, onLayout }: ProfileHeaderProps) {
  const { profile, isCurrentUser } = user
  const share = useEqualShare()
  return (
    <Column width="100%" alignItems="center" gap="$3" onLayout={onLayout}>
      <Box pointerEvents="none" aria-hidden>
        <Avatar size="$13" src={profileAvatar(profile?.thumbImageUrl, 'avatarLarge') ?? ''} />
      </Box>
      <Heading large numberOfLines={1} textAlign="center">
        {profile?.title || 'Username'}
      </Heading>
      {profile?.description ? (
        <Text large textAlign="center" paddingHorizontal="$2">
          {profile.description}
        </Text>
      ) : null}
      <Column width="100%" gap="$1" padding="$1" borderRadius="$2" backgroundColor="$core1">
        <Row>
          <SocialCounts user={user} {...share} />
        </Row>
        <Row flexWrap="wrap" gap="$1" justifyContent="center">
          {isCurrentUser ? (
            <EditProfileButton minWidth="48%" />
          ) : (
            <>
              <Box flexGrow={1}>
                <ProfileFriendButton user={user} />
              </Box>
              <Box flexGrow={1}>
                <ProfileFollowButton user={user} />
              </Box>
            </>
          )}
        </Row>
      </Column>
    </Column>
  )
}

function EditProfileButton({ minWidth }: { minWidth?: '48%' }) {
  return (
    <Button theme="coreA1" minWidth={minWidth} onPress={useOpenEditor()}>
      <Button.Icon name="pencil" />
      <Button.Text>Edit Profile</Button.Text>
    </Button>
  )
}

const user: Fragment<'ProfileHeaderUser'> = gql`
  fragment ProfileHeaderUser on User {
    id
    isCurrentUser
    friendCount
    followingCount
    followersCount
    profile {
      id
      title
      description
      thumbImageUrl
    }
    ...ProfileOptionsMenuUser
    ...SocialStatMenuUser
    ...ProfileFriendButtonUser
    ...ProfileFollowButtonUser
  }
  ${ProfileOptionsMenu.fragments.user}
  ${SocialStatMenu.fragments.user}
  ${ProfileFriendButton.fragments.user}
  ${ProfileFollowButton.fragments.user}
`
ProfileHeader.fragments = { user }
