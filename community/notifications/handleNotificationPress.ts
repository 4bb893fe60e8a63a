import type { Href } from 'expo-router'

import { whyNotMade } from '../../foundation/graphql/useServiceChange'
import type { SettingsContext } from '../../foundation/settings/SettingsProvider'
import type { UserEvent } from '../../foundation/telemetry/useEvents'
import { closeOverlays, openAddress, type ToastOptions } from '../../kit'
import type { NotificationAction, NotificationRecord } from './notificationRecord'

interface Means {
  push: (path: Href) => void
  setSettings: SettingsContext['setSettings']
  showToast: (title: string, options?: ToastOptions) => void
}

interface Press extends Means {
  notification?: NotificationRecord | null
  sendUserEvent: (event: UserEvent) => void
}

/** Does what a notification is there for, once somebody has pressed it. */
export async function handleNotificationPress({ notification, sendUserEvent, ...means }: Press) {
  if (!notification?.details) return
  const { id: notificationId, type, details } = notification
  sendUserEvent({ eventName: 'notification_card_pressed', metadata: { notificationId } })
  await runNotificationAction(type === 'simple' ? details.onPress : details.buttonConfirm, means)
}

/** One that comes by itself leaves people where they are, and speaks up only when it fails. */
export async function runNotificationAction(
  action: NotificationAction | undefined,
  { push, setSettings, showToast }: Means,
  comesByItself = false,
) {
  switch (action?.type) {
    case 'internalLink':
      if (!action.path) break
      closeOverlays()
      push(action.path as Href)
      break
    case 'externalLink':
      if (action.url) void openAddress(action.url)
      break
    case 'settings': {
      if (!action.setting || action.value === undefined) break
      const saved = setSettings({ [action.setting]: action.value })
      if (action.path && !comesByItself) push(action.path as Href)
      const result = await saved
      if (result.outcome === 'accepted') {
        if (!comesByItself) showToast(action.confirmationMessage || 'Settings updated')
        break
      }
      const text = whyNotMade(result, { failure: 'Error saving settings' })
      if (text) showToast(text, { customData: { type: 'error' } })
    }
  }
}
