import type { Ref } from 'react'
import type { TextInput, TextStyle } from 'react-native'
import type { GetProps } from 'tamagui'

import { inBrowser } from '../platform'
import { TextArea } from './TextArea'

/** A text field that is as high as its text. Phones grow it by themselves, browsers when they are told to. */
export function GrowingTextArea(props: GetProps<typeof TextArea> & { ref?: Ref<TextInput> }) {
  return <TextArea height="auto" {...(inBrowser && { style: fitContent })} {...props} />
}

const fitContent = { fieldSizing: 'content' } as TextStyle
