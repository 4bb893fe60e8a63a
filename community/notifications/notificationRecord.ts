import { gql } from '@apollo/client'

import type { Fragment, NotificationRecordFragment } from '../../foundation/graphql/operations'

export const NOTIFICATION_RECORD: Fragment<'NotificationRecord'> = gql`
  fragment NotificationRecord on Notification {
    id
    type
    details
    createdAt
    seenAt
    pressedAt
    fromUser {
      id
      profile {
        id
        title
        thumbImageUrl
      }
    }
  }
`

/** What a press on a notification does. */
export type NotificationAction =
  | { type: 'internalLink'; path?: string }
  | { type: 'externalLink'; url?: string }
  | { type: 'settings'; setting?: string; value?: unknown; path?: string; confirmationMessage?: string }

/** The service keeps these as plain JSON, and any of them may be missing. */
export interface NotificationDetails {
  title?: string
  body?: string
  image?: string
  /** New notifications with the lowest come first, those without one last. */
  sort?: number | string
  onPress?: NotificationAction
  buttonConfirm?: NotificationAction & { label?: string | null }
  buttonCancelLabel?: string | null
  action?: NotificationAction
}

export type NotificationRecord = Omit<NotificationRecordFragment, 'details'> & {
  details: NotificationDetails | null
}

const newestFirst = (records: readonly NotificationRecord[]) =>
  [...records].sort((one, other) => (one.createdAt < other.createdAt ? 1 : -1))

function bySort({ details: one }: NotificationRecord, { details: other }: NotificationRecord) {
  const [first, second] = [one?.sort ?? null, other?.sort ?? null]
  if (first === second) return 0
  if (first === null) return 1
  if (second === null) return -1
  return first < second ? -1 : 1
}

/** Those that nobody has seen yet, in the order the service wants them read. */
export const newNotifications = (records: readonly NotificationRecord[]) =>
  newestFirst(records.filter(({ seenAt }) => !seenAt)).sort(bySort)

export const oldNotifications = (records: readonly NotificationRecord[]) =>
  newestFirst(records.filter(({ seenAt }) => seenAt))
