import { setStringAsync } from 'expo-clipboard'

import { toaster } from '../../kit'

/** Copies a text, and says so once the clipboard has it. */
export async function copyText(text: string, success: string) {
  await setStringAsync(text)
  toaster.show(success, { customData: { type: 'success' } })
}
