import * as service from 'expo-notifications'
import type { NotificationResponse } from 'expo-notifications'

import { deviceStore, recall, remember } from '../store/deviceStore'

const KEY = 'launchMessage'

/** The one that a restart has brought along. */
let brought: NotificationResponse | null = null

/** Only this start's side of the library knows the message that the app was started with, and a restart ends it. */
export async function carryLaunchMessage() {
  const response = service.getLastNotificationResponse() ?? brought
  if (response) await remember(KEY, response)
}

/** Good for the start that follows the restart, and no later one. */
export async function bringLaunchMessage() {
  const response = await recall(KEY)
  if (!response) return
  brought = response as NotificationResponse
  await deviceStore.removeItem(KEY)
}

/** The message that the app was started with, for whoever asks first. */
export function takeLaunchMessage() {
  const response = service.getLastNotificationResponse() ?? brought
  service.clearLastNotificationResponse()
  brought = null
  return response
}
