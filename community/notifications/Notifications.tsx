import { gql } from '@apollo/client'
import { useMutation } from '@apollo/client/react'
import { useEffect, useEffectEvent, useState } from 'react'

import type { Operation } from '../../foundation/graphql/operations'
import { usePath } from '../../foundation/paths/usePath'
import { useMedia } from '../../kit'
import type { NotificationRecord } from './notificationRecord'
import { PopupNotificationModal } from './PopupNotificationModal'
import { useNotificationActions } from './useNotificationActions'
import { usePopupNotifications, useRedirectNotifications } from './usePendingNotifications'
import { usePushNotifications } from './usePushNotifications'

const SAW_REDIRECT: Operation<'SawRedirectNotification'> = gql`
  mutation SawRedirectNotification($ids: [ID!]!) {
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

/** From one notification that comes by itself to the next, in milliseconds. */
const PAUSE = 30_000

/** Shows what the service wants to say at once, and follows where it leads. On phones only. */
export function Notifications() {
  const { isMobile } = useMedia()
  return isMobile && <NotificationHost />
}

function NotificationHost() {
  usePushNotifications()
  const path = usePath().join('/')
  const actions = useNotificationActions()
  const [markSeen] = useMutation(SAW_REDIRECT)
  const { redirectNotifications } = useRedirectNotifications()
  const { popupNotifications } = usePopupNotifications()
  const [popup, setPopup] = useState<NotificationRecord | null>(null)
  /** What came last; until its pause is over nothing else comes. */
  const [current, setCurrent] = useState<NotificationRecord>()
  // The service may fail to hear that one was seen; it still comes only once.
  const [handled, setHandled] = useState<readonly string[]>([])

  const isNew = ({ id }: NotificationRecord) => !handled.includes(id)
  const redirect = redirectNotifications.find(isNew)
  const mayShowPopup = popup === null && path === '/'
  const next = redirect ?? (mayShowPopup ? popupNotifications.find(isNew) : undefined)
  if (!current && next) {
    setCurrent(next)
    setHandled([...handled, next.id])
    if (next !== redirect) setPopup(next)
  }

  const follow = useEffectEvent(({ id, type, details }: NotificationRecord) => {
    if (type !== 'redirect') return
    markSeen({ variables: { ids: [id] } }).catch(() => {})
    void actions.follow(details?.action)
  })
  useEffect(() => {
    if (!current) return
    follow(current)
    const timer = setTimeout(() => setCurrent(undefined), PAUSE)
    return () => clearTimeout(timer)
  }, [current])

  return <PopupNotificationModal state={popup} setState={setPopup} />
}
