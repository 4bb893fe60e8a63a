import { gql } from '@apollo/client'
import { useMutation } from '@apollo/client/react'
import { useEffect, useState } from 'react'

import type { Operation } from '../foundation/graphql/operations'
import { BackButton } from '../foundation/navigation/BackButton'
import { PageWrapper } from '../foundation/navigation/PageWrapper'
import { Center, Column, Heading, Icon, Row, Text, useEvent, useMedia, useWindowDimensions } from '../kit'
import { Notification } from './notifications/Notification'
import { NotificationGroup } from './notifications/NotificationGroup'
import type { NotificationRecord } from './notifications/notificationRecord'
import { useSimpleNotifications } from './notifications/useSimpleNotifications'

const SAW_NOTIFICATIONS: Operation<'SawSimpleNotificationsScreen'> = gql`
  mutation SawSimpleNotificationsScreen($ids: [ID!]!) {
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

const RECENT_DAYS = 7

export function recentSince(now: Date) {
  const since = new Date(now)
  since.setDate(since.getDate() - RECENT_DAYS)
  return since
}

/** All that the user was told, by age. What is new counts as seen once it stands here. */
export function NotificationsScreen() {
  const { tablet } = useMedia()
  const latest = useSimpleNotifications()
  const [markSeen] = useMutation(SAW_NOTIFICATIONS)

  // Seeing a notification doesn't move it away from under one's eyes.
  const [taken, setTaken] = useState(latest)
  if (taken.notificationCount !== latest.notificationCount) setTaken(latest)
  const { newSimpleNotifications, oldSimpleNotifications, hasNewNotifications, hasOldNotifications } = taken

  const see = useEvent((records: NotificationRecord[]) => {
    if (records.length) markSeen({ variables: { ids: records.map(({ id }) => id) } }).catch(() => {})
  })
  useEffect(() => see(latest.newSimpleNotifications), [see, latest.newSimpleNotifications])

  const [cutOff] = useState(() => recentSince(new Date()))
  const isRecent = ({ createdAt }: NotificationRecord) => new Date(createdAt) > cutOff
  const recent = oldSimpleNotifications.filter(isRecent)
  const older = oldSimpleNotifications.filter((record) => !isRecent(record))
  const cards = (records: NotificationRecord[]) =>
    records.map((record) => <Notification key={record.id} notification={record} />)

  return (
    <PageWrapper title="Notifications" size="$laptop">
      <Column gap="$4" paddingTop="$2" paddingBottom="$8">
        {tablet && (
          <Row alignItems="center" gap="$2">
            <BackButton />
            <Heading extraLarge>Notifications</Heading>
          </Row>
        )}
        {hasNewNotifications && (
          <NotificationGroup title="new">{cards(newSimpleNotifications)}</NotificationGroup>
        )}
        {recent.length > 0 && <NotificationGroup title="recent">{cards(recent)}</NotificationGroup>}
        {recent.length === 0 &&
          !hasNewNotifications &&
          !latest.loading &&
          (hasOldNotifications ? <Text label>{nothingRecent}</Text> : <NothingAtAll />)}
        {hasOldNotifications && <NotificationGroup title="Older">{cards(older)}</NotificationGroup>}
      </Column>
    </PageWrapper>
  )
}

const nothingRecent = 'No Recent Notifications'

function NothingAtAll() {
  const { height } = useWindowDimensions()
  return (
    <Center minHeight={height * 0.6} gap="$2">
      <Icon name="bell" extraLarge color="$coreA5" />
      <Text label>{nothingRecent}</Text>
    </Center>
  )
}
