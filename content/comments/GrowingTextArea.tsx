import { Platform, type TextStyle } from 'react-native'

import { TextArea, type GetProps } from '../../kit'

/** A text field that is as high as its text. Phones grow it by themselves, browsers when they are told to. */
export function GrowingTextArea(props: GetProps<typeof TextArea>) {
  return <TextArea height="auto" {...(Platform.OS === 'web' && { style: fitContent })} {...props} />
}

const fitContent = { fieldSizing: 'content' } as TextStyle
