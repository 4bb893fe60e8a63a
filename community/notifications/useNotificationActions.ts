/*
 * Ties the router, settings, toasts and telemetry to the two ways a notification can act. A press
 * hands over the whole record and the means to report it, while `follow` runs a bare action
 * quietly and gets no telemetry.
 */
import { useRouter } from 'expo-router'

import { useSettings } from '../../foundation/settings/SettingsProvider'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { useToastController } from '../../kit'
import { handleNotificationPress, runNotificationAction } from './handleNotificationPress'
import type { NotificationAction, NotificationRecord } from './notificationRecord'

export function useNotificationActions() {
  const { push } = useRouter()
  const { sendUserEvent } = useEvents()
  const { setSettings } = useSettings()
  const { show: showToast } = useToastController()
  const means = { push, setSettings, showToast }
  return {
    press: (notification: NotificationRecord) =>
      handleNotificationPress({ notification, sendUserEvent, ...means }),
    /** What comes by itself changes a setting without a word, unless that fails. */
    follow: (action?: NotificationAction) => runNotificationAction(action, means, true),
  }
}
