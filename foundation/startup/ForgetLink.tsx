import { clearInitialURL } from 'expo-linking'
import { useEffect } from 'react'
import { AppState } from 'react-native'

/**
 * The system may take down what shows the app while another one is in front, and put it up anew for the return. iPhones
 * would then open the last link once more: thank for an old payment, or unsubscribe again. It stands behind the gates,
 * since a start that ends in an update leaves the link to the next one.
 */
export function ForgetLink() {
  useEffect(() => {
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'background') clearInitialURL()
    })
    return () => subscription.remove()
  }, [])

  return null
}
