import { toaster } from '../../kit'
import { onReconnected } from '../graphql/reconnection'

interface Sender {
  send: (isAutomatic: boolean) => void
}

/** Whose last save got lost. */
const losers = new Set<Sender>()
/** One of them was refused in the end. */
let isSomethingRefused = false
let reconnectedAt = 0

onReconnected(() => {
  reconnectedAt = Date.now()
  for (const saver of losers) saver.send(true)
})

/** In milliseconds. */
const TRY_AGAIN = 10_000

/**
 * A save that was sent at this time got lost. Says how long to wait before the next try. However many lose the connection,
 * people hear of it once.
 */
export function noteLoss(saver: Sender, sentAt: number) {
  if (losers.size === 0) tellLoss()
  losers.add(saver)
  // The connection may have come back while this one still waited for its answer.
  return sentAt < reconnectedAt ? 0 : TRY_AGAIN
}

/** Also for whoever asks for something that has to wait until all is saved. */
export const tellLoss = () =>
  toaster.show(
    'Quillmere can’t be reached, so your latest changes are only on this device. They will be saved as soon as it is back.',
    { customData: { type: 'error' } },
  )

/** The connection is back for this one. Once it is for all of them, people hear of that, too. */
export function noteAnswer(saver: Sender, isSaved: boolean) {
  if (!losers.delete(saver)) return
  isSomethingRefused ||= !isSaved
  if (losers.size > 0) return
  if (!isSomethingRefused) toaster.show('Everything is saved', { customData: { type: 'success' } })
  isSomethingRefused = false
}

/** Nobody waits for what this one had to save. */
export const forgetLoss = (saver: Sender) => void losers.delete(saver)
