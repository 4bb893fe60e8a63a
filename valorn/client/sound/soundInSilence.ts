import { setAudioModeAsync } from 'expo-audio'

import { isIOS } from '../../../foundation/platform/platform'

/** Whether an iPhone sounds though its silent switch is on. On Android the volume of media is its own matter. */
export function soundInSilence(playsInSilentMode: boolean) {
  if (!isIOS) return
  setAudioModeAsync({ playsInSilentMode, interruptionMode: 'mixWithOthers' }).catch((error) =>
    console.warn('The silent switch:', error),
  )
}
