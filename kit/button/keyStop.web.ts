import { onPressKey } from './onPressKey'

/** Lets the keyboard stop at the frame of something pressable, which carries its name and role, and press it. */
export const keyStop = (press: () => void) => ({ tabIndex: 0, onKeyDown: onPressKey(press) })
