import { useState } from 'react'

const reloads = new Set<() => void>()

/** Remembers how to ask again for a picture that couldn't be loaded. */
export const rememberLostPicture = (reload: () => void) => void reloads.add(reload)

/** Asks again for every picture that couldn't be loaded. */
export function reloadLostPictures() {
  const again = [...reloads]
  reloads.clear()
  for (const reload of again) reload()
}

/** The key and error handler of a picture that comes after all once the connection is back. */
export function useSecondChance() {
  const [attempt, setAttempt] = useState(1)
  return { attempt, onError: () => rememberLostPicture(() => setAttempt(attempt + 1)) }
}
