import * as service from 'expo-notifications'
import type { Notification } from 'expo-notifications'

import { isAndroid, isIOS } from '../../foundation/platform/platform'
import { takeLaunchMessage } from '../../foundation/release/launchMessage'
import type { PushMessage } from './pushMessage'

/** Each system keeps what came with a message in a place of its own. */
function messageOf({ request }: Notification): PushMessage {
  const { title, data } = request.content
  const trigger =
    request.trigger && 'type' in request.trigger && request.trigger.type === 'push' && request.trigger
  const sent = { ...(trigger && { ...trigger.payload, ...trigger.remoteMessage?.data }), ...data }
  return { id: request.identifier, title, data: sent }
}

/** The sound and importance of our messages, without which Android asks nobody for their permission. */
const createChannel = () =>
  service.setNotificationChannelAsync('default', {
    name: 'Notifications',
    importance: service.AndroidImportance.DEFAULT,
  })

/** The device's push service: messages that arrive outside the app's own connection. */
export const push = {
  /** Android counts the waiting messages by itself, and the library would clear the count by deleting them all. */
  async clearBadge() {
    if (isIOS) await service.setBadgeCountAsync(0)
  },

  async requestPermission() {
    if (isAndroid) await createChannel()
    const { granted, ios } = await service.requestPermissionsAsync()
    return granted || (isIOS && ios?.status === service.IosAuthorizationStatus.PROVISIONAL)
  },

  /** Where this device can be reached; a build without its push service's settings has none. */
  async getToken(): Promise<string | undefined> {
    try {
      return String((await service.getDevicePushTokenAsync()).data)
    } catch (error) {
      console.warn('This build gets no push messages:', error)
      return undefined
    }
  },

  onNewToken(listener: (token: string) => void) {
    const subscription = service.addPushTokenListener(({ data }) => listener(String(data)))
    return () => subscription.remove()
  },

  /** A message that arrives while somebody looks at the app. */
  onMessage(listener: (message: PushMessage) => void) {
    const subscription = service.addNotificationReceivedListener((event) => listener(messageOf(event)))
    return () => subscription.remove()
  },

  /** A message that somebody opens while the app runs in the background. */
  onOpened(listener: (message: PushMessage) => void) {
    const subscription = service.addNotificationResponseReceivedListener(({ notification }) => {
      // Or it would count as the launch message for whoever signs in next.
      service.clearLastNotificationResponse()
      listener(messageOf(notification))
    })
    return () => subscription.remove()
  },

  /** The message that the app was started with, for whoever asks first. */
  takeLaunchMessage(): PushMessage | undefined {
    const response = takeLaunchMessage()
    return response ? messageOf(response.notification) : undefined
  },
}
