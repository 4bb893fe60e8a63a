// Another app comes to the front, and this one returns.
import { callable } from '../callable.mjs'
import { pause } from '../clock.mjs'
import { isIOS } from '../thisPhone.mjs'
import { holdTimers, releaseTimers } from './timers.mjs'

const tellState = (state) => callable.RCTDeviceEventEmitter().emit('appStateDidChange', { app_state: state })

export async function leaveForeground() {
  if (isIOS) {
    tellState('inactive')
    // It shrinks, and may yet come back.
    await pause(300)
  } else holdTimers()
  tellState('background')
}

export function returnToForeground() {
  releaseTimers()
  tellState('active')
}
