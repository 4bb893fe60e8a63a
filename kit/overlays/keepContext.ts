/**
 * Lets what an overlay shows read the contexts of the screen that opened it. On a phone that takes the
 * native portals of react-native-teleport; a browser's portals do it by themselves.
 */
import '@tamagui/native/setup-teleport'
