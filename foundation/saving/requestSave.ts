import { timeLimits } from '../graphql/lostRequests'
import { requestChange } from '../graphql/requestChange'

/** What a bad line still carries, in characters for each millisecond. */
const SLOWEST_LINE = 2

/**
 * Asks for a change as `requestChange` does. One that waits too long is called off, so that it can't arrive late. A long text
 * has the time that a bad line takes for it, or it would never arrive.
 */
export const requestSave: typeof requestChange = (client, mutation, variables, expectation) => {
  const length = (JSON.stringify(variables) ?? '').length
  const timeLimit = Math.max(timeLimits.typing, length / SLOWEST_LINE)
  return requestChange(client, mutation, variables, { ...expectation, timeLimit })
}
