import type { ToastController } from '../../../kit'

interface TellOptions {
  duration?: number
  type?: 'error' | 'warning'
  /** Said in place of the failure's own reason. */
  message?: string
}

/** Tells the person what failed, and gives an error that says so. */
export type TellFailure = (failure: unknown, fallbackMessage: string, options?: TellOptions) => Error

/** One failure can arrive by its request, by the engine and by whoever asked: it is told the first time only. */
export function createTellFailure(toast: ToastController): TellFailure {
  const told = new WeakSet<Error>()

  return function tellFailure(failure, fallbackMessage, { duration, message, type = 'error' } = {}) {
    const error =
      failure instanceof Error && failure.message ? failure : new Error(fallbackMessage || message)
    if (!told.has(error)) {
      told.add(error)
      toast.show(message ?? error.message, { duration, customData: { type } })
    }
    return error
  }
}
