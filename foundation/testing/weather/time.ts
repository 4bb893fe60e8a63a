import { act } from '@testing-library/react-native'

/** The real one, also while the clock is a fake. */
const { setImmediate } = globalThis
const nextTurn = () => new Promise<void>((resolve) => setImmediate(resolve))

let queue = Promise.resolve()
let queued = 0

/** Waits for a turn of one's own: what comes in the same millisecond comes one after another all the same. */
export async function inTurn() {
  queued++
  queue = queue.then(nextTurn)
  await queue
  queued--
}

async function settle() {
  do await nextTurn()
  while (queued > 0)
}

/** Does something, and lets all come of it that takes no time. */
export const happen = (deed: () => unknown) =>
  act(async () => {
    await settle()
    deed()
    await settle()
  })

/** Lets time pass. What each timer brings about is drawn before the next one rings. */
export async function wait(milliseconds: number) {
  let isOver = false
  setTimeout(() => (isOver = true), milliseconds)
  while (!isOver) await happen(() => jest.advanceTimersToNextTimer())
}

const LONGEST_UNREST = 3_600_000

/** Lets time pass until nothing is left that waits for it. Tells whether that moment came. */
export async function rest() {
  const end = Date.now() + LONGEST_UNREST
  await happen(() => {})
  while (jest.getTimerCount() > 0 && Date.now() < end) await happen(() => jest.advanceTimersToNextTimer())
  return jest.getTimerCount() === 0
}
