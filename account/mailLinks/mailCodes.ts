import {
  applyActionCode,
  checkActionCode,
  codeOf,
  confirmPasswordReset,
  isUnanswered,
} from '../../foundation/identity/identityService'

interface MailCode {
  /** The addresses that it is about. */
  errand: Awaited<ReturnType<typeof checkActionCode>>['data']
  /** Without an answer it was used for these new passwords, or for none. */
  unanswered: Set<string>
}

/** The codes that were good when they were first looked at. */
const goodCodes = new Map<string, MailCode>()

async function look(code: string) {
  const known = goodCodes.get(code)
  if (known) return known
  const { data } = await checkActionCode(code)
  const good = { errand: data, unanswered: new Set<string>() }
  goodCodes.set(code, good)
  return good
}

/** What a mailed code is for. Throws unless it is good, or was when it was first asked about. */
export const errandOf = async (code: string) => (await look(code)).errand

/**
 * Does what a mailed code is for. Where the answer gets lost, the next try tells: a code that is used up by then was
 * used here, and for a new password only if no other one was sent.
 */
export async function redeemCode(code: string, password = '') {
  const { errand, unanswered } = await look(code)
  try {
    await (password ? confirmPasswordReset(code, password) : applyActionCode(code))
  } catch (failure) {
    if (isUnanswered(failure)) unanswered.add(password)
    const wasUsedHere = unanswered.has(password) && unanswered.size === 1
    if (!wasUsedHere || codeOf(failure) !== 'auth/invalid-action-code') throw failure
  }
  return errand
}
