import { useRouter } from 'expo-router'
import { useContext } from 'react'

import { profileAvatar } from '../../foundation/avatars/profileAvatar'
import { navigateToProfile } from '../../foundation/paths/navigateToProfile'
import { asLink, Avatar, Icon, OverlayCloser, pressByKey, Row, Text } from '../../kit'

interface UserListItemProps {
  /** The stored address of their avatar. */
  src: string
  username: string
  /** For a page rather than a menu. */
  large?: boolean
}

/** Somebody in a list of people; it leads to their profile. */
export function UserListItem({ src, username, large = false }: UserListItemProps) {
  const router = useRouter()
  const closeMenu = useContext(OverlayCloser)

  function openProfile() {
    router.push(navigateToProfile({ username }))
    closeMenu?.()
  }

  return (
    <Row
      {...asLink}
      accessible
      tabIndex={0}
      aria-label={`View ${username} profile`}
      cursor="pointer"
      outlineOffset={-2}
      width="100%"
      height={large ? '$8' : '$6'}
      paddingHorizontal="$2"
      gap={large ? 16 : 8}
      alignItems="center"
      backgroundColor="$core2"
      hoverStyle={{ backgroundColor: '$core3' }}
      pressStyle={{ backgroundColor: '$core1' }}
      onPress={openProfile}
      onKeyDown={pressByKey}
    >
      <Avatar size={large ? '$5' : '$3'} src={profileAvatar(src, 'avatarMedium') ?? ''} />
      <Text flex={1} numberOfLines={1}>
        {username}
      </Text>
      <Icon name="chevron_right" color="$coreA8" />
    </Row>
  )
}
