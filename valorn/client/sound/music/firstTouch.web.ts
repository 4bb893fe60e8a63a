/** Whether a browser refuses a page its sound because nobody has touched it yet. */
export const isUntouched = (error: unknown) => error instanceof Error && error.name === 'NotAllowedError'

/** Resolves with the next press of a finger, a mouse button or a key; never, once the signal has come. */
export function firstTouch(signal: AbortSignal) {
  return new Promise<void>((resolve) => {
    for (const kind of ['pointerup', 'keydown']) {
      window.addEventListener(kind, () => resolve(), { signal, capture: true })
    }
  })
}
