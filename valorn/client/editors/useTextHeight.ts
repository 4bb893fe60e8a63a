import { useKeyboardFoot, useWindowDimensions } from '../../../kit'

/** What the page's bar takes above the text, and some room below it. */
const AROUND = 160

/** For a text that scrolls by itself wherever it reaches: as high as it likes to be, but never behind the keyboard. */
export function useTextHeight(usual: number) {
  const { height } = useWindowDimensions()
  return Math.min(usual, height - useKeyboardFoot() - AROUND)
}
