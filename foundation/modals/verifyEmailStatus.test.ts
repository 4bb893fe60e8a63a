import { config } from '../config/config'
import { afterClosing, nextAction, statusOfFailure, statusText } from './verifyEmailStatus'
import type { VerifyEmailStatus } from './verifyEmailStatus'

test.each<[VerifyEmailStatus, ReturnType<typeof nextAction>, ReturnType<typeof nextAction>]>([
  [{ step: 'default' }, 'send', 'send'],
  [{ step: 'tooManyRequests' }, 'send', 'send'],
  [{ step: 'sent' }, 'check', 'check'],
  [{ step: 'notVerified' }, 'check', 'check'],
  [{ step: 'verified' }, 'close', 'close'],
  [{ step: 'waiting' }, null, 'send'],
  [{ step: 'sendFailed' }, null, 'send'],
])('with %j the way on is %s, and after closing and reopening %s', (status, next, nextAfterReopening) => {
  expect(nextAction(status)).toBe(next)
  expect(nextAction(afterClosing(status))).toBe(nextAfterReopening)
})

test.each([
  [{ code: 'auth/too-many-requests' }, 'Too many requests. Please try again in a few moments.'],
  [
    { code: 'auth/internal-error' },
    `Failed to send email. Please try again later or contact ${config.SUPPORT_EMAIL}. Error code: auth/internal-error`,
  ],
  [new Error('offline'), `Failed to send email. Please try again later or contact ${config.SUPPORT_EMAIL}.`],
])('a mail refused with %j', (failure, text) => {
  expect(statusText(statusOfFailure(failure))).toBe(text)
})
