import { useIsFocused } from 'expo-router'
import { useState } from 'react'

/** Signing in or out starts the app anew, also the hosts that lie below; they wait until somebody returns to them. */
export function useHasBeenSeen() {
  const isFocused = useIsFocused()
  const [hasBeenSeen, setHasBeenSeen] = useState(isFocused)
  if (isFocused && !hasBeenSeen) setHasBeenSeen(true)
  return hasBeenSeen
}
