/** A phone plays whatever the app starts. */
export const isUntouched = (_error: unknown) => false

export const firstTouch = (_signal: AbortSignal) => Promise.resolve()
