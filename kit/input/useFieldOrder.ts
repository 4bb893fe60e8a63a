import { useRef } from 'react'
import type { TextInput } from 'react-native'

/** Props for a form's text fields: the return key leads to the next one, and submits at the last. */
export function useFieldOrder(length: number, submit: () => void) {
  const fields = useRef<(TextInput | null)[]>([])
  return Array.from({ length }, (_, index) => ({
    ref: (field: TextInput | null) => {
      fields.current[index] = field
    },
    ...(index === length - 1
      ? { returnKeyType: 'go' as const, onSubmitEditing: submit }
      : {
          returnKeyType: 'next' as const,
          submitBehavior: 'submit' as const,
          onSubmitEditing: () => fields.current[index + 1]?.focus(),
        }),
  }))
}
