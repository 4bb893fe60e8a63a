import type { AccessibilityActionEvent } from 'react-native'

import { inBrowser } from '../platform'

interface ReaderAction {
  name: string
  /** Is read out; the system has words of its own for "increment" and "decrement". */
  label?: string
  run: () => void
}

/** What a phone's screen reader offers for an element besides pressing it. In a browser, keys do the same. */
export const readerActions = (actions: ReaderAction[]) =>
  !inBrowser && {
    accessibilityActions: actions.map(({ name, label }) => ({ name, label })),
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
      actions.find(({ name }) => name === nativeEvent.actionName)?.run(),
  }
