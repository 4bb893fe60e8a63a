import { gql } from '@apollo/client'
import { useMutation } from '@apollo/client/react'
import { useIsFocused } from 'expo-router'
import { useEffect, useState } from 'react'

import type { Operation } from '../foundation/graphql/operations'
import { BackButton } from '../foundation/navigation/BackButton'
import { PageWrapper } from '../foundation/navigation/PageWrapper'
import { useLeavePage } from '../foundation/paths/useLeavePage'
import { useIsInFront } from '../foundation/platform/useIsInFront'
import {
  Center,
  Column,
  ErrorMessage,
  Heading,
  Icon,
  PageTrouble,
  Row,
  Text,
  useEvent,
  useMedia,
  useWindowDimensions,
} from '../kit'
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

function recentSince(now: Date) {
  const since = new Date(now)
  since.setDate(since.getDate() - RECENT_DAYS)
  return since
}

/** All that the user was told, by age. What is new counts as seen once it stands here. */
export function NotificationsScreen() {
  const { tablet } = useMedia()
  const leave = useLeavePage()
  const latest = useSimpleNotifications()
  const [markSeen] = useMutation(SAW_NOTIFICATIONS)

  // Seeing a notification doesn't move it away from under one's eyes.
  const [taken, setTaken] = useState(latest)
  if (taken.notificationCount !== latest.notificationCount) setTaken(latest)
  const { newSimpleNotifications, oldSimpleNotifications, hasNewNotifications, hasOldNotifications } = taken

  // What comes while another page or another app lies on top is seen once this one is in front again.
  const isInFront = [useIsFocused(), useIsInFront()].every(Boolean)
  const see = useEvent((records: NotificationRecord[]) => {
    if (records.length) markSeen({ variables: { ids: records.map(({ id }) => id) } }).catch(() => {})
  })
  useEffect(() => {
    if (isInFront) see(latest.newSimpleNotifications)
  }, [see, isInFront, latest.newSimpleNotifications])

  const isMissing = latest.hasFailed && !latest.hasNotifications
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
        {isMissing && (
          <PageTrouble title="Your notifications couldn't be loaded" retry={latest.refetch} leave={leave} />
        )}
        {latest.hasFailed && latest.hasNotifications && (
          <ErrorMessage type="error">The latest notifications are missing.</ErrorMessage>
        )}
        {hasNewNotifications && (
          <NotificationGroup title="new">{cards(newSimpleNotifications)}</NotificationGroup>
        )}
        {recent.length > 0 && <NotificationGroup title="recent">{cards(recent)}</NotificationGroup>}
        {recent.length === 0 &&
          !hasNewNotifications &&
          !latest.loading &&
          !isMissing &&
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
