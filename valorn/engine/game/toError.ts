/** What was thrown, when it says something; else an error that does. */
export function toError(error: unknown, fallbackMessage = 'Something went wrong') {
  return error instanceof Error && error.message ? error : new Error(fallbackMessage)
}
