import { gql } from '@apollo/client'
import { useMutation } from '@apollo/client/react'
import { useRouter } from 'expo-router'
import type { Href } from 'expo-router'
import { useEffect, useEffectEvent, useState } from 'react'
import { Linking } from 'react-native'

import type { Operation } from '../../foundation/graphql/operations'
import { usePath } from '../../foundation/paths/usePath'
import { useSettings } from '../../foundation/settings/SettingsProvider'
import { useMedia } from '../../kit'
import type { NotificationAction, NotificationRecord } from './notificationRecord'
import { PopupNotificationModal } from './PopupNotificationModal'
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
  const runAction = useRedirectAction()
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
    runAction(details?.action)
  })
  useEffect(() => {
    if (!current) return
    follow(current)
    const timer = setTimeout(() => setCurrent(undefined), PAUSE)
    return () => clearTimeout(timer)
  }, [current])

  return <PopupNotificationModal state={popup} setState={setPopup} />
}

function useRedirectAction() {
  const router = useRouter()
  const { setSettings } = useSettings()
  return (action?: NotificationAction) => {
    if (action?.type === 'externalLink' && action.url) void Linking.openURL(action.url)
    if (action?.type === 'internalLink' && action.path) router.push(action.path as Href)
    if (action?.type === 'settings' && action.setting) {
      void setSettings({ [action.setting]: action.value })
    }
  }
}
