import { useLayoutEffect, useRef, type Ref } from 'react'
import { Keyboard, TextInput as PhoneTextInput, type TextInputProps } from 'react-native'
import { useComposedRefs } from 'tamagui'

/**
 * The phone's text input. One that goes while somebody types in it takes the keyboard along, which Android would hand
 * to another field. It never reports that it was left.
 */
export function TextInput({ ref, ...props }: TextInputProps & { ref?: Ref<PhoneTextInput> }) {
  const field = useRef<PhoneTextInput>(null)
  const refs = useComposedRefs(ref, field)

  useLayoutEffect(() => {
    const own = field.current
    return () => {
      if (own && own === PhoneTextInput.State.currentlyFocusedInput()) Keyboard.dismiss()
    }
  }, [])

  return <PhoneTextInput {...props} ref={refs} />
}
