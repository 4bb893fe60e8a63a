import { useRouter } from 'expo-router'

import { useSettings } from '../../foundation/settings/SettingsProvider'
import { useEvents } from '../../foundation/telemetry/useEvents'
import { useToastController } from '../../kit'
import { handleNotificationPress } from './handleNotificationPress'
import type { NotificationRecord } from './notificationRecord'

export function useNotificationPress() {
  const { push } = useRouter()
  const { sendUserEvent } = useEvents()
  const { setSettings } = useSettings()
  const { show: showToast } = useToastController()
  return (notification: NotificationRecord) =>
    handleNotificationPress({ notification, sendUserEvent, push, setSettings, showToast })
}
