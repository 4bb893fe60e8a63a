import { styled, TextArea as BaseTextArea } from 'tamagui'

import { gameplaySizes } from '../text/Text'

export const TextArea = styled(BaseTextArea, {
  name: 'TextArea',
  minHeight: '$5',
  height: '$13',
  paddingVertical: '$1.5',
  paddingHorizontal: '$2',
  borderRadius: '$1',
  borderWidth: 1,
  borderColor: '$coreA1',
  backgroundColor: '$coreA05',
  fontSize: '$2',
  color: '$color',
  placeholderTextColor: 'rgba(255,255,255,0.3)',
  textAlignVertical: 'top',
  keyboardAppearance: 'dark',
  hoverStyle: { borderColor: '$coreA3' },
  focusStyle: { borderColor: '$primary', backgroundColor: '$blackA3' },

  variants: gameplaySizes,
})
