import { useRouter } from 'expo-router'

import { NotificationsMenu } from '../../community/notifications/NotificationsMenu'
import { RewardsMenu } from '../../community/rewards/RewardsMenu'
import { Button, hint, Menu, Row, useWindowDimensions } from '../../kit'
import { usePath } from '../paths/usePath'
import { useEvents } from '../telemetry/useEvents'
import { useUser } from '../user/useUser'
import { HomeLogo } from './HomeLogo'
import { NavBarIconButton } from './NavBarIconButton'
import { ProfileMenu } from './ProfileMenu'

/** The header of the home and discover pages on phones. */
export function MainMobileBar() {
  const router = useRouter()
  const { user } = useUser()
  const { sendUserEvent } = useEvents()
  const isSmall = useWindowDimensions().width < 375

  return (
    <Row flex={1} alignItems="center" justifyContent="space-between" paddingLeft={isSmall ? 8 : 0}>
      <HomeLogo small={isSmall} onPress={() => router.navigate('/')} />
      {user?.username ? (
        <Row gap={8} marginLeft={8} alignItems="center">
          <SearchButton />
          <RewardsMenu />
          <NotificationsMenu />
          <Menu
            trigger={
              <NavBarIconButton
                iconName="user"
                src={user.profile?.thumbImageUrl}
                accessibilityLabel="User Menu"
                accessibilityHint="Open User Menu"
                onPress={() => sendUserEvent({ eventName: 'navigation_bar_profile_pressed' })}
              />
            }
          >
            <ProfileMenu />
          </Menu>
        </Row>
      ) : (
        <Row gap={8} alignItems="center">
          <SearchButton />
          <NavBarIconButton
            iconName="user"
            notify
            accessibilityLabel="Sign in"
            accessibilityHint="Sign into Quillmere"
            onPress={() => {
              sendUserEvent({ eventName: 'navigation_bar_login_pressed' })
              router.push('/signin')
            }}
          />
        </Row>
      )}
    </Row>
  )
}

function SearchButton() {
  const router = useRouter()
  const path = usePath().join('/')
  const { sendUserEvent } = useEvents()
  return (
    <Button
      circular
      aria-label="Search"
      {...hint('Search for scenarios created by the community')}
      onPress={() => {
        sendUserEvent({ eventName: 'navigation_bar_search_pressed' })
        router.push({ pathname: '/search', params: { returnPath: path } })
      }}
    >
      <Button.Icon name="search" />
    </Button>
  )
}
