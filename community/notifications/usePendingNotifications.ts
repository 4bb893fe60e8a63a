/*
 * Fetches the popups and the redirects and passes both through `newNotifications`, which drops the
 * seen ones and sorts the rest. Once a record in the cache gets its `seenAt`, it leaves the list
 * on the next render.
 */
import { gql } from '@apollo/client'
import type { TypedDocumentNode } from '@apollo/client'
import { useQuery } from '@apollo/client/react'

import type {
  Operation,
  PopupNotificationsQuery,
  PopupNotificationsQueryVariables,
} from '../../foundation/graphql/operations'
import { newNotifications, NOTIFICATION_RECORD } from './notificationRecord'
import type { NotificationRecord } from './notificationRecord'

const POPUPS: Operation<'PopupNotifications'> = gql`
  query PopupNotifications($type: String!, $limit: Int, $offset: Int) {
    notifications(type: $type, limit: $limit, offset: $offset) {
      ...NotificationRecord
    }
  }
  ${NOTIFICATION_RECORD}
`

/**
 * Selects the same fields as the popups' query, under a name of its own by which requests can be
 * told apart.
 */
const REDIRECTS: Operation<'RedirectNotifications'> = gql`
  query RedirectNotifications($type: String!, $limit: Int, $offset: Int) {
    notifications(type: $type, limit: $limit, offset: $offset) {
      ...NotificationRecord
    }
  }
  ${NOTIFICATION_RECORD}
`

/**
 * The popups' types stand for both queries, as their variables and fields are alike.
 */
type GetNotifications = TypedDocumentNode<PopupNotificationsQuery, PopupNotificationsQueryVariables>

function usePending(query: GetNotifications, type: string) {
  const { data } = useQuery(query, { variables: { type } })
  // While loading, or after a failure, there is no data and the list is empty.
  return newNotifications((data?.notifications ?? []) as NotificationRecord[])
}

/** Announcements that nobody has seen yet, in the order to show them. */
export const usePopupNotifications = () => ({ popupNotifications: usePending(POPUPS, 'popup') })

/** The next notification that acts by itself. */
export const useRedirectNotifications = () => ({
  redirectNotifications: usePending(REDIRECTS, 'redirect'),
})
