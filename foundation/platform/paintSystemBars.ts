import { NavigationBar } from 'expo-navigation-bar'
import { setBackgroundColorAsync } from 'expo-system-ui'
import { Platform } from 'react-native'

/** The navigation bar is clear and shows the window's black; only its buttons have a colour of their own. */
export async function paintSystemBars() {
  if (Platform.OS === 'android') NavigationBar.setStyle('light')
  await setBackgroundColorAsync('#000000')
}
