import { timeLimits } from '../graphql/lostRequests'
import { requestChange } from '../graphql/requestChange'
import { watchForAbsence } from './absences'

/** What a bad line still carries, in characters for each millisecond. */
const SLOWEST_LINE = 2

/**
 * Asks for a change as `requestChange` does. One that waits too long is called off, so that it can't arrive late. A long text
 * has the time that a bad line takes for it, or it would never arrive. None is sent, or repeated, once its writer was away for a
 * while: it would take the place of what they have written elsewhere since. Whoever has to wait before asking hands in an
 * `isOutdated` from before that.
 */
export const requestSave: typeof requestChange = (client, mutation, variables, expectation) => {
  const length = (JSON.stringify(variables) ?? '').length
  const timeLimit = Math.max(timeLimits.typing, length / SLOWEST_LINE)
  return requestChange(client, mutation, variables, {
    isOutdated: watchForAbsence(),
    ...expectation,
    timeLimit,
  })
}
