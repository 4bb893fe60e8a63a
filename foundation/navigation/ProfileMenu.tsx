import { useRouter } from 'expo-router'
import { memo, useContext } from 'react'

import {
  Avatar,
  Box,
  Column,
  Heading,
  hint,
  Icon,
  Image,
  LinearGradient,
  Menu,
  OverlayCloser,
  pressByKey,
  Row,
  useMedia,
} from '../../kit'
import { profileAvatar } from '../avatars/profileAvatar'
import { useAuthContext } from '../identity/AuthContext'
import { useMayLeave } from '../identity/useMayLeave'
import { navigateToProfile } from '../paths/navigateToProfile'
import { useResources } from '../resources/useResources'
import { useEvents } from '../telemetry/useEvents'
import { useUser } from '../user/useUser'
import { ResourceBalanceButton } from './ResourceBalanceButton'

/** Who is signed in, their balances, and the ways to their own pages. */
export const ProfileMenu = memo(function ProfileMenu() {
  const router = useRouter()
  const { isMobile } = useMedia()
  const { user } = useUser()
  const { requestLogout } = useAuthContext()
  const mayLeave = useMayLeave()
  const { credits, scales } = useResources()
  const { sendUserEvent } = useEvents()
  const closeMenu = useContext(OverlayCloser)

  const username = user?.username
  const avatar = profileAvatar(user?.profile?.thumbImageUrl, 'avatarLarge') ?? ''
  const send = (eventName: string) => sendUserEvent({ eventName, eventVariation: 'profile_menu' })

  function openProfile() {
    send('profile_opened')
    closeMenu?.()
    router.push(navigateToProfile({ username, query: { contentType: 'adventure' } }))
  }

  function openSettings() {
    closeMenu?.()
    send('settings_opened')
    // The menu has gone by then, and the page opens all the same.
    setTimeout(() => router.push('/settings'), 350)
  }

  async function signOut() {
    if (!(await mayLeave())) return
    send('logged_out')
    void requestLogout()
  }

  const toProfile = {
    cursor: 'pointer',
    onPress: openProfile,
    'aria-label': username || 'user',
    ...hint(`Open Profile for ${username || 'user'}`),
  }

  return (
    <Column gap={8}>
      <Menu.Group>
        <Column
          gap={16}
          padding={24}
          alignItems="center"
          backgroundColor="#272C30"
          minWidth={256}
          overflow="hidden"
        >
          {isMobile && <BlurredAvatar src={avatar} />}
          <Box
            accessible
            role="button"
            tabIndex={0}
            onKeyDown={pressByKey}
            paddingTop="$2"
            paddingBottom="$1"
            {...toProfile}
          >
            <Box
              borderRadius={512}
              borderWidth={1}
              borderColor="rgba(209,234,255,0.19)"
              shadowOffset={{ width: 1, height: 8 }}
              shadowRadius={16}
              shadowColor="rgb(0,0,0)"
              shadowOpacity={0.3}
            >
              <Avatar size="$13" src={avatar} />
            </Box>
          </Box>
          <Box aria-hidden {...toProfile}>
            <Heading small pointerEvents="none">
              {username}
            </Heading>
          </Box>
        </Column>
        <Row gap={1}>
          <ResourceBalanceButton resource="credits" value={credits} />
          <ResourceBalanceButton resource="scales" value={scales} />
        </Row>
      </Menu.Group>

      <Menu.Group>
        <Menu.Item icon={<Icon name="user" />} onPress={openProfile}>
          My Stuff/Profile
        </Menu.Item>
        <Menu.Item icon={<Icon name="gear" />} onPress={openSettings}>
          Settings
        </Menu.Item>
      </Menu.Group>

      <Menu.Group>
        <Menu.Item icon={<Icon name="lock" />} onPress={signOut}>
          Sign out
        </Menu.Item>
      </Menu.Group>
    </Column>
  )
})
ProfileMenu.displayName = 'ProfileMenu'

const fill = { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 } as const

/** The avatar's colours behind the header. */
function BlurredAvatar({ src }: { src: string }) {
  return (
    // Phones reckon a share of the size without the padding around it.
    <Box {...fill} aria-hidden>
      <Box position="absolute" top={0} left={0} width="115%" height="115%" overflow="hidden">
        <Image {...fill} src={src.replace(/\/(thumb|avatarLarge)/, '/blur100')} alt="" scale={2} />
        <LinearGradient {...fill} colors={['#272C3099', '#272C30']} />
      </Box>
    </Box>
  )
}
