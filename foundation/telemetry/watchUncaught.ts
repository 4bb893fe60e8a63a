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
    reportUncaught(error)
    if (isFatal) end ??= setTimeout(() => handle(error, isFatal), HEAD_START)
    else handle(error, isFatal)
  })

  const hermes: Hermes | null = HermesInternal
  hermes?.enablePromiseRejectionTracker?.({
    allRejections: true,
    onUnhandled: (_, reason) => reportUncaught(reason),
  })
}
