import { onPressKey } from './onPressKey'

/** Presses the focused button by key. */
export const pressByKey = onPressKey((event) => event.currentTarget.click())
