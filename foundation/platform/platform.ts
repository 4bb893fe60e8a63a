import { Platform } from 'react-native'

import { readDeviceType } from './readDeviceType'

// The browser build previews the phone client, so it takes the Android values.
export const platform = Platform.OS === 'ios' ? 'ios' : 'android'
export const isWeb = false
export const isAndroid = platform === 'android'
export const isIOS = platform === 'ios'
export const isMobileDevice = true

/** A device that can't be told counts as a phone. */
export const deviceType = readDeviceType()
