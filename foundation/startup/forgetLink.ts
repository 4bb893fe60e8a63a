import { clearInitialURL } from 'expo-linking'
import { AppState } from 'react-native'

/**
 * The system may take down what shows the app while another one is in front, and put it up anew for the return. iPhones
 * would then open the last link once more: thank for an old payment, or unsubscribe again.
 */
AppState.addEventListener('change', (state) => {
  if (state === 'background') clearInitialURL()
})
