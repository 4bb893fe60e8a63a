import { Linking } from 'react-native'

import { toaster } from '../toasts/toastStore'

/** Shows an address outside the app. Some devices have no browser, or one that their owner may not use. */
export async function openAddress(address: string) {
  try {
    await Linking.openURL(address)
  } catch {
    toaster.show("Your device can't open this link.", { customData: { type: 'error' } })
  }
}
