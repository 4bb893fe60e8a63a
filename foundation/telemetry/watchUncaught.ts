import { AppState } from 'react-native'

import { tellFailedEnd } from '../platform/onFailedEnd'
import { reportUncaught } from './reportUncaught'

interface Hermes {
  enablePromiseRejectionTracker?: (options: {
    allRejections: boolean
    onUnhandled: (id: number, reason: unknown) => void
  }) => void
}

/** In milliseconds. The system ends the app once React Native hears of an error in a timer, and the report with it. */
const HEAD_START = 1000

// While somebody develops, React Native shows all of this on the screen.
if (!__DEV__) {
  const tellSystem = ErrorUtils.getGlobalHandler()
  let isEnding = false

  function endApp(error: unknown) {
    isEnding = true
    tellFailedEnd()
    const end = () => tellSystem(error, true)
    // Android runs no timers while another app is in front: this one would end only as somebody comes back.
    if (AppState.currentState === 'background') end()
    else setTimeout(end, HEAD_START)
  }

  ErrorUtils.setGlobalHandler((error, isFatal) => {
    if (!isFatal) tellSystem(error, false)
    // More may fail until then.
    else if (!isEnding) endApp(error)
    reportUncaught(error)
  })

  const hermes: Hermes | null = HermesInternal
  hermes?.enablePromiseRejectionTracker?.({
    allRejections: true,
    onUnhandled: (_, reason) => reportUncaught(reason),
  })
}
