import { useSyncExternalStore } from 'react'
import { AppState } from 'react-native'

/** In milliseconds. Whoever is back by then has written nothing elsewhere. */
const SHORT_LOOK = 60_000

let leftAt = Infinity
let absences = 0

/**
 * How often somebody has been away from the app for longer than a short look at another one. They may have gone on writing
 * elsewhere. It goes by the clock: as a phone wakes up, timers ring before the app hears that it is back.
 */
export function countAbsences() {
  if (Date.now() - leftAt > SHORT_LOOK) {
    absences++
    leftAt = Date.now()
  }
  return absences
}

/** Gives a function that tells whether somebody was away since. */
export function watchForAbsence() {
  const before = countAbsences()
  return () => countAbsences() !== before
}

AppState.addEventListener('change', (state) => {
  countAbsences()
  // An iPhone may fall asleep before the app hears more than that it is "inactive".
  leftAt = state === 'active' ? Infinity : Math.min(leftAt, Date.now())
})

function subscribe(listener: () => void) {
  const subscription = AppState.addEventListener('change', listener)
  return () => subscription.remove()
}

export const useAbsences = () => useSyncExternalStore(subscribe, countAbsences)
