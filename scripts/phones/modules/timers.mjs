// The app's timers. Android holds them back while another app is in front, iPhones let them run until they stop the whole app.
import { clearTimeout, now, setInterval, setTimeout } from '../clock.mjs'

let areHeld = false
/** What their time has come for meanwhile, by their numbers. */
const late = new Map()

export function holdTimers() {
  areHeld = true
}
export function releaseTimers() {
  areHeld = false
  // Each of them may still be stopped by one before it.
  for (const [timer, run] of late) setTimeout(() => late.delete(timer) && run())
}

const starting =
  (start) =>
  (run, delay, ...values) => {
    const callBack = () => run(...values)
    const timer = start(() => (areHeld ? late.set(timer, callBack) : callBack()), delay)
    return timer
  }

function stop(timer) {
  late.delete(timer)
  clearTimeout(timer)
}

const setTimer = starting(setTimeout)
export const timers = {
  setTimeout: setTimer,
  clearTimeout: stop,
  setInterval: starting(setInterval),
  clearInterval: stop,
  requestAnimationFrame: (draw) => setTimer(() => draw(now()), 16),
  cancelAnimationFrame: stop,
}
