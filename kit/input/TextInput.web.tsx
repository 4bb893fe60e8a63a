import type { Ref } from 'react'
import { TextInput as BrowserTextInput, type TextInputProps } from 'react-native'

/** The browser's text input, which also tells when editing ends. */
export function TextInput({
  onBlur,
  onEndEditing,
  ...props
}: TextInputProps & { ref?: Ref<BrowserTextInput> }) {
  return (
    <BrowserTextInput
      {...props}
      onBlur={(event) => {
        // The browser's event carries the text, as the end of editing does on a phone.
        onEndEditing?.(event as unknown as Parameters<typeof onEndEditing>[0])
        onBlur?.(event)
      }}
    />
  )
}
