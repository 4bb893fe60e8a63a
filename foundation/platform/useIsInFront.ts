import { useSyncExternalStore } from 'react'
import { AppState } from 'react-native'

function subscribe(listener: () => void) {
  const subscription = AppState.addEventListener('change', listener)
  return () => subscription.remove()
}

/** Whether somebody has the app before them, and not another one. */
export const useIsInFront = () =>
  useSyncExternalStore(subscribe, () => !['background', 'inactive'].includes(AppState.currentState))
