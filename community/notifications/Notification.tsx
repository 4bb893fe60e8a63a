import { gql } from '@apollo/client'
import { useMutation } from '@apollo/client/react'
import { useContext } from 'react'

import { profileAvatar } from '../../foundation/avatars/profileAvatar'
import { config } from '../../foundation/config/config'
import type { Operation } from '../../foundation/graphql/operations'
import {
  Avatar,
  Center,
  Column,
  Heading,
  Icon,
  OverlayCloser,
  pressByKey,
  Row,
  Text,
  timeSince,
} from '../../kit'
import type { NotificationRecord } from './notificationRecord'
import { useNotificationActions } from './useNotificationActions'

const PRESSED: Operation<'PressedSimpleNotification'> = gql`
  mutation PressedSimpleNotification($id: ID!) {
    notificationPressed(id: $id) {
      success
      message
      notification {
        id
        seenAt
        pressedAt
      }
    }
  }
`

/** Who tells what, and since when. */
export function Notification({ notification }: { notification: NotificationRecord }) {
  const { id, details, createdAt, pressedAt, fromUser } = notification
  const [markPressed] = useMutation(PRESSED)
  const actions = useNotificationActions()
  const closeMenu = useContext(OverlayCloser)
  const { title: name, thumbImageUrl } = fromUser?.profile ?? {}

  function press() {
    if (!pressedAt) markPressed({ variables: { id } }).catch(() => {})
    closeMenu?.()
    void actions.press(notification)
  }

  return (
    <Row
      accessible
      role="button"
      tabIndex={0}
      aria-label={[name, details?.title, details?.body].filter(Boolean).join(', ')}
      cursor="pointer"
      outlineOffset={-2}
      onPress={press}
      onKeyDown={pressByKey}
      gap="$2"
      padding="$2"
      backgroundColor="$core2"
      hoverStyle={{ backgroundColor: '$core3' }}
      pressStyle={{ backgroundColor: '$core1' }}
    >
      {fromUser?.id === config.SERVICE_USER_ID ? (
        <Center width="$5" height="$5" borderRadius="$64" backgroundColor="$core1">
          <Icon name="social_quillmere" extraLarge color="$primary" />
        </Center>
      ) : (
        <Avatar src={profileAvatar(thumbImageUrl, 'thumb') ?? ''} />
      )}
      <Column flex={1} gap="$1.5" pointerEvents="none">
        <Row justifyContent="space-between" gap="$2">
          {/* The time gives way first. */}
          <Text small flexShrink={0} maxWidth="100%" numberOfLines={1}>
            {name}
          </Text>
          <Text small color="$coreA8" flexShrink={1} numberOfLines={1}>
            {timeSince(createdAt)}
          </Text>
        </Row>
        {details?.title && <Heading extraSmall>{details.title}</Heading>}
        {details?.body && <Text color="$coreA8">{details.body}</Text>}
      </Column>
    </Row>
  )
}
