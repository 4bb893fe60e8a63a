import { createStyledContext, styled, Text as BaseText, Theme, View, withStaticProperties } from 'tamagui'
import type { GetProps } from 'tamagui'

import { Icon, type IconProps } from '../icon/Icon'
import { inBrowser } from '../platform'
import { growsLittle } from '../text/growth'
import { pressByKey } from './pressByKey'

const ButtonContext = createStyledContext({ size: '$md' })

const focused = {
  backgroundColor: '$backgroundFocus',
  borderColor: '$borderColorFocus',
  shadowColor: '$shadowColorFocus',
} as const

const ButtonFrame = styled(View, {
  name: 'Button',
  context: ButtonContext,
  accessible: true,
  role: 'button',
  tabIndex: 0,
  onKeyDown: pressByKey,

  cursor: 'pointer',
  overflow: 'hidden',
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'center',
  gap: '$1',
  height: '$5',
  borderRadius: '$1',
  paddingHorizontal: '$2',
  borderWidth: 1,

  backgroundColor: '$background',
  borderColor: '$borderColor',
  shadowColor: '$shadowColor',
  outlineColor: '$coreA0',
  hoverStyle: {
    backgroundColor: '$backgroundHover',
    borderColor: '$borderColorHover',
    shadowColor: '$shadowColorHover',
  },
  pressStyle: {
    backgroundColor: '$backgroundPress',
    borderColor: '$borderColorPress',
    shadowColor: '$shadowColorPress',
  },
  // A browser also focuses what the pointer presses; there only the keyboard's focus may show.
  ...(inBrowser ? { focusVisibleStyle: focused } : { focusStyle: focused }),

  variants: {
    circular: {
      true: {
        padding: '$0',
        paddingLeft: 1,
        width: '$5',
        height: '$5',
        maxWidth: '$5',
        maxHeight: '$5',
        borderRadius: '$10',
        alignItems: 'center',
        justifyContent: 'center',
      },
    },
    gameplayPrimary: { true: { borderWidth: 1 } },
    gameplaySecondary: { true: { borderWidth: 1 } },
    disabled: { true: { pointerEvents: 'none', 'aria-disabled': true } },
    wrapper: {
      true: {
        padding: 0,
        margin: 0,
        width: 'auto',
        height: 'auto',
        alignItems: 'stretch',
        justifyContent: 'flex-start',
        // Letters reach past their trimmed boxes.
        overflow: 'visible',
      },
    },
  } as const,
})

export type ButtonProps = GetProps<typeof ButtonFrame>

/** A theme can't be part of a style, so these two looks choose theirs here. */
const ThemedButton = ButtonFrame.styleable(
  function Button(props, ref) {
    const theme = props.gameplayPrimary
      ? 'dark_gameplayPrimary'
      : props.gameplaySecondary && 'dark_gameplaySecondary'
    if (inBrowser || !(theme || 'theme' in props)) {
      return <ButtonFrame ref={ref} {...(theme && { theme })} {...props} />
    }
    // On phones, texts that React doesn't draw again only hear of a new theme from this.
    const { theme: named = theme || undefined, ...rest } = props
    return (
      <Theme name={named}>
        <ButtonFrame ref={ref} {...rest} />
      </Theme>
    )
  },
  { disableTheme: true },
)

const ButtonText = styled(BaseText, {
  name: 'ButtonText',
  ...growsLittle,
  context: ButtonContext,
  fontFamily: '$body',
  fontSize: '$2',
  lineHeight: '$3',
  textTransform: 'uppercase',
  marginTop: 0,
  marginBottom: 0,
  maxHeight: '$5',
  color: '$color',
  pointerEvents: 'none',
  zIndex: 1,
})

function ButtonIcon(props: IconProps) {
  return <Icon zIndex={1} pointerEvents="none" {...props} />
}

/** A pressable surface; the theme that the caller names gives it its whole look. */
export const Button = withStaticProperties(ThemedButton, {
  Text: ButtonText,
  Icon: ButtonIcon,
  Props: ButtonContext.Provider,
})
