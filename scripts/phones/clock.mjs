// The phone's own time, by which all of it goes: the app, the fingers, whatever moves. It leaps over what nobody does anything in,
// and stands still while the machine is busy elsewhere. So nothing comes too late here.
import { performance } from 'node:perf_hooks'
import { setImmediate as soon, setTimeout as later } from 'node:timers'

let time = 0
export const now = () => time

/** By their numbers, in the order of their making. */
const timers = new Map()
let lastNumber = 0
let isRunning = false

function start(run, delay, every) {
  timers.set(++lastNumber, { number: lastNumber, at: time + delay, run, every })
  if (!isRunning) soon(goOn)
  isRunning = true
  return lastNumber
}

/** In Node, too, the shortest delay is one millisecond. */
const delayOf = (wish) => Math.max(1, Number(wish) || 0)

export const setTimeout = (run, delay) => start(run, delayOf(delay))
export const setInterval = (run, delay) => start(run, delayOf(delay), delayOf(delay))
export const setImmediate = (run) => start(run, 0)
export const clearTimeout = (number) => void timers.delete(number)
export const pause = (delay) => new Promise((done) => void setTimeout(done, delay))

const { Date } = globalThis
const began = Date.now()
const present = () => began + now()
/** For the app, which reckons with dates, too. */
export const PhoneDate = new Proxy(Date, {
  construct: (_, values, kind) => Reflect.construct(Date, values.length > 0 ? values : [present()], kind),
  get: (_, name) => (name === 'now' ? present : Date[name]),
})

let underway = 0
export const requestsUnderway = () => underway

/** What the service does takes its own time. */
export async function outside(work) {
  underway += 1
  try {
    return await work
  } finally {
    underway -= 1
  }
}

/** How long an answer of the service takes at most, in milliseconds of the phone. */
const LONGEST_ANSWER = 1000
let waited = 0

/** Until then the phone has nothing to do but to wait for the service. */
function waitUntil(at) {
  const began = performance.now()
  later(
    () => {
      const passed = Math.min(performance.now() - began, at - time, LONGEST_ANSWER - waited)
      waited += passed
      time += passed
      goOn()
    },
    Math.min(at - time, 5),
  )
}

function goOn() {
  const next = [...timers.values()].reduce((first, each) => (each.at < first.at ? each : first), {
    at: Infinity,
  })
  isRunning = next.at < Infinity
  if (!isRunning) return
  if (requestsUnderway() === 0) waited = 0
  else if (next.at > time) return waitUntil(next.at)

  time = Math.max(time, next.at)
  if (next.every) next.at = time + next.every
  else timers.delete(next.number)
  // Whatever it throws, the next one has its turn.
  soon(goOn)
  next.run()
}
