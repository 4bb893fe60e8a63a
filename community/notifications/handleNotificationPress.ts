import type { Href } from 'expo-router'
import { Linking } from 'react-native'

import { whyNotMade } from '../../foundation/graphql/useServiceChange'
import type { SettingsContext } from '../../foundation/settings/SettingsProvider'
import type { UserEvent } from '../../foundation/telemetry/useEvents'
import type { ToastOptions } from '../../kit'
import type { NotificationRecord } from './notificationRecord'

interface Press {
  notification?: NotificationRecord | null
  sendUserEvent: (event: UserEvent) => void
  push: (path: Href) => void
  setSettings: SettingsContext['setSettings']
  showToast: (title: string, options?: ToastOptions) => void
}

/** Does what a notification is there for. */
export async function handleNotificationPress({
  notification,
  sendUserEvent,
  push,
  setSettings,
  showToast,
}: Press) {
  if (!notification?.details) return
  const { id: notificationId, type, details } = notification
  sendUserEvent({ eventName: 'notification_card_pressed', metadata: { notificationId } })

  const action = type === 'simple' ? details.onPress : details.buttonConfirm
  switch (action?.type) {
    case 'internalLink':
      if (action.path) push(action.path as Href)
      break
    case 'externalLink':
      if (action.url) void Linking.openURL(action.url)
      break
    case 'settings': {
      if (!action.setting || action.value === undefined) break
      const saved = setSettings({ [action.setting]: action.value })
      if (action.path) push(action.path as Href)
      const result = await saved
      if (result.outcome === 'accepted') return showToast(action.confirmationMessage || 'Settings updated')
      const text = whyNotMade(result, { failure: 'Error saving settings' })
      if (text) showToast(text, { customData: { type: 'error' } })
    }
  }
}
