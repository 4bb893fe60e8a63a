import { gql } from '@apollo/client'
import { useRouter } from 'expo-router'
import { useRef } from 'react'

import type { Operation } from '../../foundation/graphql/operations'
import { useServiceChange } from '../../foundation/graphql/useServiceChange'
import { NavBarIconButton } from '../../foundation/navigation/NavBarIconButton'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { Menu, useMedia } from '../../kit'
import type { MenuHandle } from '../../kit'
import { EmptyMessage } from './EmptyMessage'
import { Notification } from './Notification'
import { useSimpleNotifications } from './useSimpleNotifications'

const SAW_NOTIFICATIONS: Operation<'SawSimpleNotifications'> = gql`
  mutation SawSimpleNotifications($ids: [ID!]!) {
    notificationsSeen(ids: $ids) {
      success
      message
      notifications {
        id
        seenAt
      }
    }
  }
`

/** The bell of the top bar, with the first few of what is new. */
export function NotificationsMenu() {
  const menu = useRef<MenuHandle>(null)
  const router = useRouter()
  const { isMobile } = useMedia()
  const { sendUserEvent } = useEvents()
  const { newSimpleNotifications, hasNewNotifications, hasFailed, refetch } = useSimpleNotifications()
  const [markSeen] = useServiceChange(SAW_NOTIFICATIONS)
  const shown = newSimpleNotifications.slice(0, isMobile ? 2 : 4)

  async function markAllAsRead() {
    sendUserEvent({ eventName: 'notifications_marked_all_as_read' })
    const seenAt = new Date().toISOString()
    const { outcome } = await markSeen(
      { ids: shown.map(({ id }) => id) },
      {
        expected: {
          notificationsSeen: {
            __typename: 'NotificationsSeenResponse',
            success: true,
            message: null,
            notifications: shown.map(({ __typename, id }) => ({ __typename, id, seenAt })),
          },
        },
        concerns: ['notifications'],
        // What isn't marked is there again to be read.
        failure: null,
      },
    )
    if (outcome === 'accepted') refetch()
  }

  function seeAll() {
    router.push('/notifications')
    menu.current?.forceClose()
  }

  return (
    <Menu
      ref={menu}
      accessibilityLabel="Notifications"
      adaptProps={{ maxHeight: 512 }}
      autoClose={false}
      onOpenChange={(isOpening) => isOpening && refetch()}
      trigger={
        <NavBarIconButton
          iconName="bell"
          notify={hasNewNotifications}
          accessibilityLabel="Notifications"
          accessibilityHint="Open Notifications"
          onPress={() => sendUserEvent({ eventName: 'navigation_bar_notifications_pressed' })}
        />
      }
    >
      <Menu.Group $tablet={{ width: 320 }}>
        {shown.map((notification) => (
          <Notification key={notification.id} notification={notification} />
        ))}
        {(shown.length === 0 || hasFailed) && <EmptyMessage hasFailed={hasFailed} />}
      </Menu.Group>
      <Menu.Group>
        {shown.length > 0 && (
          <Menu.Item preventClose onPress={markAllAsRead}>
            Mark all as read
          </Menu.Item>
        )}
        <Menu.Item preventClose onPress={seeAll}>
          See all
        </Menu.Item>
      </Menu.Group>
    </Menu>
  )
}
