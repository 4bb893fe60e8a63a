/*
 * Holds the user's simple notifications in a single cache entry and derives the new and old lists
 * from it. The first query fills the entry, the subscription puts live arrivals in front, and
 * further pages are appended behind. Each change to the entry renders the hook again. After a
 * reconnection, or when news arrives while the list is in error, the whole list is asked for once
 * more.
 */
import { gql } from '@apollo/client'
import { useApolloClient, useQuery, useSubscription } from '@apollo/client/react'
import { useMemo } from 'react'

import type { Operation } from '../../foundation/graphql/operations'
import { changeList } from '../../foundation/graphql/keepChanges'
import { useReconnected } from '../../foundation/graphql/reconnection'
import { uniqueById } from '../../foundation/graphql/uniqueById'
import { useFurtherPages } from '../../foundation/graphql/useFurtherPages'
import { useEvent } from '../../kit'
import { newNotifications, NOTIFICATION_RECORD, oldNotifications } from './notificationRecord'
import type { NotificationRecord } from './notificationRecord'

const SIMPLE_NOTIFICATIONS: Operation<'SimpleNotifications'> = gql`
  query SimpleNotifications($type: String!, $limit: Int, $offset: Int) {
    notifications(type: $type, limit: $limit, offset: $offset) {
      ...NotificationRecord
    }
  }
  ${NOTIFICATION_RECORD}
`

const SIMPLE_NOTIFICATION_ADDED: Operation<'SimpleNotificationAdded'> = gql`
  subscription SimpleNotificationAdded {
    simpleNotificationAdded {
      ...NotificationRecord
    }
  }
  ${NOTIFICATION_RECORD}
`

/** A page with fewer is the last. */
const PAGE_SIZE = 50

/**
 * Query and variables together name the cache entry, so reading, live additions and further pages
 * must all use this same pair.
 */
const list = { query: SIMPLE_NOTIFICATIONS, variables: { type: 'simple' } }
/**
 * One constant array, because a new one on each render would make the memo below compute
 * everything again.
 */
const nothing: NotificationRecord[] = []

/** What the bell rings for: the user's notifications, kept live. */
export function useSimpleNotifications() {
  const client = useApolloClient()
  const { data, previousData, loading, error, refetch } = useQuery(list.query, {
    variables: list.variables,
    notifyOnNetworkStatusChange: true,
    // What is known shows at once, and what is new soon after.
    fetchPolicy: 'cache-and-network',
    nextFetchPolicy: 'cache-first',
  })
  // A refetch can leave `data` empty for a while, and the previous answer keeps the list on screen
  // until then.
  const held = (data ?? previousData)?.notifications as NotificationRecord[] | null | undefined
  const records = held ?? nothing
  // A rejected refetch is swallowed here because the failure shows through `error` anyway.
  const askAgain = useEvent(() => void refetch().catch(() => {}))

  useSubscription(SIMPLE_NOTIFICATION_ADDED, {
    ignoreResults: true,
    // The result is written to the cache and reaches the component through the query, so the
    // subscription itself needn't render.
    onData({ data }) {
      const added = data.data?.simpleNotificationAdded
      if (!added) return
      changeList(
        client.cache,
        list,
        ({ notifications }) => notifications && { notifications: uniqueById([added, ...notifications]) },
      )
      // A list that couldn't be had takes nothing in.
      if (error) askAgain()
    },
    onError: ({ message }) => console.warn('Notifications are no longer live:', message),
  })
  // Whatever came meanwhile was told to nobody.
  useReconnected(askAgain)

  // The count stays undefined until a list is held, which tells "not known yet" from "none".
  const pages = useFurtherPages({
    count: held ? records.length : undefined,
    loading,
    // Resolves to whether more may follow: 50 records say yes, 49 say no. A missing answer also
    // says yes, so that the end isn't declared too early.
    async loadPage(offset) {
      const variables = { ...list.variables, offset }
      // Kept out of the cache, where another offset would be an entry of its own; the page is
      // joined to the main list by hand.
      const answer = await client.query({ query: list.query, variables, fetchPolicy: 'no-cache' })
      const page = answer.data?.notifications
      if (!page) return true
      client.cache.updateQuery(
        list,
        (held) => held && { notifications: uniqueById([...(held.notifications ?? []), ...page]) },
      )
      return page.length >= PAGE_SIZE
    },
  })

  // A plain boolean, so a new error object alone doesn't renew the memo.
  const hasFailed = error !== undefined
  return useMemo(() => {
    const [newSimpleNotifications, oldSimpleNotifications] = [
      newNotifications(records),
      oldNotifications(records),
    ]
    return {
      newSimpleNotifications,
      oldSimpleNotifications,
      hasNotifications: records.length > 0,
      hasNewNotifications: newSimpleNotifications.length > 0,
      hasOldNotifications: oldSimpleNotifications.length > 0,
      notificationCount: records.length,
      loading: pages.loading,
      /** The latest answer is missing, so there may be more than this. */
      hasFailed,
      loadedAll: pages.loadedAll,
      paginate: pages.paginate,
      refetch: askAgain,
    }
  }, [records, hasFailed, pages.loading, pages.loadedAll, pages.paginate, askAgain])
}
