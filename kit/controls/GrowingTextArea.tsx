import type { TextStyle } from 'react-native'
import type { GetProps } from 'tamagui'

import { inBrowser } from '../platform'
import { TextArea } from './TextArea'

/** A text field that is as high as its text. Phones grow it by themselves, browsers when they are told to. */
export function GrowingTextArea(props: GetProps<typeof TextArea>) {
  return <TextArea height="auto" {...(inBrowser && { style: fitContent })} {...props} />
}

const fitContent = { fieldSizing: 'content' } as TextStyle
