import AsyncStorage from '@react-native-async-storage/async-storage'
import * as firebase from 'firebase/auth'
import type { Persistence, ReactNativeAsyncStorage } from 'firebase/auth'

import { forgivingStore } from './forgivingStore'

// Only the library's phone build has this function, and its types describe the browser's.
const { getReactNativePersistence } = firebase as unknown as {
  getReactNativePersistence: (storage: ReactNativeAsyncStorage) => Persistence
}

/** Where the signed-in identity stays between starts. */
export const persistence = getReactNativePersistence(forgivingStore(AsyncStorage))
