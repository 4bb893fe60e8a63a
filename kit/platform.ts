import { Platform } from 'react-native'

/**
 * What the kit's parts were laid out for. The browser build previews the phone client, so it counts as
 * an Android device; only what a browser does by itself (keys, focus, portals) asks for the browser.
 */
export const isWeb: boolean = false
export const isAndroid = Platform.OS !== 'ios'
export const inBrowser = Platform.OS === 'web'
