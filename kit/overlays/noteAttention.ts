import { TextInput } from 'react-native'

import { inBrowser } from '../platform'
import { noteLayers } from './useLayer'

const fieldInUse = () =>
  inBrowser ? TextInput.State.currentlyFocusedField() : TextInput.State.currentlyFocusedInput()

/** Tells later whether the person is still free, or has opened something on the page or begun to write meanwhile. */
export function noteAttention() {
  const field = fieldInUse()
  const isCovered = noteLayers()
  return () => !isCovered() && (!fieldInUse() || fieldInUse() === field)
}
