import { styled, Text } from 'tamagui'

import { inBrowser } from '../platform'
import { growsLittle } from '../text/growth'
import { gameplaySizes } from '../text/Text'
import { TextInput } from './TextInput'

/** The platform's own text input, which takes all of its props, in the kit's look. */
export const Input = styled(
  TextInput,
  {
    name: 'Input',
    fontFamily: '$body',
    height: '$5',
    borderRadius: '$1',
    paddingHorizontal: '$2',
    // Android would add some of its own, and cut the letters.
    paddingVertical: 0,
    ...growsLittle,
    borderWidth: 1,
    borderColor: '$coreA1',
    // The border shows the focus. A text that is too long ends as on phones.
    ...(inBrowser && { outlineStyle: 'none', textOverflow: 'ellipsis' }),
    fontSize: '$1',
    color: '$color',
    placeholderTextColor: 'rgba(255,255,255,0.3)',
    backgroundColor: '$coreA05',
    keyboardAppearance: 'dark',
    hoverStyle: { borderColor: '$coreA3' },
    focusStyle: { borderColor: '$primary', backgroundColor: '$blackA3' },

    variants: {
      ...gameplaySizes,
      disabled: { true: { editable: false } },
      /** What somebody types here, for the keyboard and for what the device fills in. */
      kind: {
        email: { inputMode: 'email', autoComplete: 'email', autoCapitalize: 'none', autoCorrect: false },
        password: { secureTextEntry: true, autoComplete: 'current-password' },
        newPassword: { secureTextEntry: true, autoComplete: 'new-password' },
      },
    } as const,
  },
  {
    isInput: true,
    isReactNative: true,
    accept: { placeholderTextColor: 'color', selectionColor: 'color' },
    validStyles: Text.staticConfig.validStyles,
  },
)
