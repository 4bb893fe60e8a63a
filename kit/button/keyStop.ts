/**
 * Makes one element of something pressable, for screen readers, switches and keyboards. What lies inside takes the
 * fingers, and on iOS a screen reader doesn't reach it: offer it by `readerActions`.
 */
export const keyStop = (press: () => void) => ({ tabIndex: 0 as const, onPress: press })
