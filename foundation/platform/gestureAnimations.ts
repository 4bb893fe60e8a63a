/** What the gesture library needs of the animations, by name, so that a browser build can leave the rest out. */
export { default, setGestureState, useEvent, useSharedValue } from 'react-native-reanimated'
