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
  const handle = ErrorUtils.getGlobalHandler()
  let end: ReturnType<typeof setTimeout> | undefined
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    if (isFatal) tellFailedEnd()
    // Android runs no timers while another app is in front: this one would end only as somebody comes back.
    if (isFatal && AppState.currentState !== 'background')
      end ??= setTimeout(() => handle(error, isFatal), HEAD_START)
    else handle(error, isFatal)
    reportUncaught(error)
  })

  const hermes: Hermes | null = HermesInternal
  hermes?.enablePromiseRejectionTracker?.({
    allRejections: true,
    onUnhandled: (_, reason) => reportUncaught(reason),
  })
}
