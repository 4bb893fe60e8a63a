import { useState } from 'react'

/**
 * For a text field whose text may also change elsewhere. It shows `text`, except that nothing takes away what somebody
 * is typing: that stays until they leave the field. The field takes what this gives as its props.
 */
export function useTypedText(text: string, onChange: (text: string) => void) {
  const [typed, setTyped] = useState<string>()
  return {
    value: typed ?? text,
    onChangeText(next: string) {
      setTyped(next)
      onChange(next)
    },
    onBlur: () => setTyped(undefined),
  }
}
