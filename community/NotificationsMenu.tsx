import { useRouter } from 'expo-router'
import { useRef } from 'react'

import { NavBarIconButton } from '../foundation/navigation/NavBarIconButton'
import { useEvents } from '../foundation/telemetry/useEvents'
import { Menu } from '../kit'
import type { MenuHandle } from '../kit'

export function NotificationsMenu() {
  const menu = useRef<MenuHandle>(null)
  const router = useRouter()
  const { sendUserEvent } = useEvents()

  function seeAll() {
    router.push('/notifications')
    menu.current?.forceClose()
  }

  return (
    <Menu
      ref={menu}
      accessibilityLabel="Notifications"
      trigger={
        <NavBarIconButton
          iconName="bell"
          accessibilityLabel="Notifications"
          accessibilityHint="Open Notifications"
          onPress={() => sendUserEvent({ eventName: 'navigation_bar_notifications_pressed' })}
        />
      }
    >
      <Menu.Group>
        <Menu.Item onPress={seeAll}>See all</Menu.Item>
      </Menu.Group>
    </Menu>
  )
}
