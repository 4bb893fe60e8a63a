import { ApolloLink, ServerError } from '@apollo/client'
import { OperationTypeNode } from 'graphql'
import { concat, ignoreElements, interval, raceWith, take, throwError } from 'rxjs'

import { timeLimits } from './lostRequests'

/** A phone's timers don't run while it sleeps, and ring as it wakes up if they were due. That costs a wait one piece. */
const PIECES = 15

/** Completes once the device has been awake for so many milliseconds. */
export const awakeFor = (milliseconds: number) =>
  interval(milliseconds / PIECES).pipe(take(PIECES), ignoreElements())

class TimeIsUp extends Error {}

/** Whether a request was given up because it took too long, however good the line is: here, or by a gateway. */
export const isTimeUp = (error: unknown) =>
  error instanceof Error &&
  // `wordLostRequests` makes it the cause of another error.
  [error, error.cause].some(
    (one) => one instanceof TimeIsUp || (ServerError.is(one) && one.statusCode === 504),
  )

/** Gives up on what hasn't answered by then, with a message for people. */
export const giveUpAfter = <Answer>(milliseconds: number, message: string) =>
  raceWith<Answer, never[]>(
    concat(
      awakeFor(milliseconds),
      throwError(() => new TimeIsUp(message)),
    ),
  )

/**
 * Calls off what takes longer than its `timeLimit`, wherever it is on its way. A request that was swallowed would keep its
 * button off for ever, or its page waiting, and whoever asks the same again would wait with it. It goes before the link
 * that repeats.
 */
export const keepTimeLimit = new ApolloLink((operation, forward) => {
  if (operation.operationType === OperationTypeNode.SUBSCRIPTION) return forward(operation)
  const { timeLimit = timeLimits.anyChange } = operation.getContext() as { timeLimit?: number }
  return forward(operation).pipe(giveUpAfter(timeLimit, 'No answer came in time'))
})
