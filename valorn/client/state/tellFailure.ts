import { getCurrentUser } from '../../../foundation/identity/identityService'
import type { ToastController } from '../../../kit'

interface TellOptions {
  duration?: number
  type?: 'error' | 'warning'
  /** Said in place of the failure's own reason. */
  message?: string
}

/** Tells the person what failed, and gives an error that says so. */
export type TellFailure = (failure: unknown, fallbackMessage: string, options?: TellOptions) => Error

/**
 * One failure can arrive by its request, by the engine and by whoever asked: it is told the first time only. And only to the
 * person who plays now, not to whoever signs in next.
 */
export function createTellFailure(toast: ToastController): TellFailure {
  const told = new WeakSet<Error>()
  const player = getCurrentUser()?.uid

  return function tellFailure(failure, fallbackMessage, { duration, message, type = 'error' } = {}) {
    const error =
      failure instanceof Error && failure.message ? failure : new Error(fallbackMessage || message)
    if (!told.has(error) && getCurrentUser()?.uid === player) {
      told.add(error)
      toast.show(message ?? error.message, { duration, customData: { type } })
    }
    return error
  }
}
