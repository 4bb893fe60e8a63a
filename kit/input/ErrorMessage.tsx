import { Children } from 'react'
import { View } from 'tamagui'

import { pressByKey } from '../button/pressByKey'
import { Icon } from '../icon/Icon'
import { Box, type BoxProps } from '../layout/Box'
import { Row } from '../layout/stacks'
import { Text } from '../text/Text'

const looks = {
  warning: { icon: 'triangle_warn', color: '$primaryL1', background: '$primaryA2', border: '$primaryD2' },
  error: { icon: 'circle_x', color: '$redL1', background: 'rgba(255,0,0,0.2)', border: undefined },
  question: { icon: 'circle_question', color: '$coreA8', background: '$coreA0', border: '$coreA8' },
  info: { icon: 'circle_info', color: '$blue', background: '$blueA2', border: '$blueA2' },
} as const

const isLook = (type?: string): type is keyof typeof looks => type !== undefined && type in looks

interface ErrorMessageProps extends BoxProps {
  /** "warning", "error" or "question"; any other kind is a notice. */
  type?: string
}

/** A message in its place on the screen; with `onPress` it is a row that leads somewhere. */
export function ErrorMessage({ children, type, ...box }: ErrorMessageProps) {
  const { icon, color, background, border } = looks[isLook(type) ? type : 'info']
  const isButton = typeof box.onPress === 'function'
  const isText = Children.toArray(children).every((child) => typeof child !== 'object')
  return (
    <Box
      padding="$2"
      borderRadius="$1.5"
      flexDirection="row"
      gap="$2"
      justifyContent="space-between"
      backgroundColor={background}
      borderWidth={border ? 1 : 0}
      borderColor={border}
      // On a phone one element, unless something inside is there to be pressed.
      accessible={isButton || isText}
      {...(isButton
        ? { role: 'button', cursor: 'pointer', pointerEvents: 'auto', tabIndex: 0, onKeyDown: pressByKey }
        : { role: 'alert', cursor: 'default', pointerEvents: 'none' })}
      {...box}
    >
      <Row alignContent="flex-start" gap="$1.5" alignItems="center" width="100%" flex={1}>
        <Icon name={icon} color={color} />
        {isText ? (
          <Text color={color} flexShrink={1} marginVertical={0.1}>
            {children}
          </Text>
        ) : (
          <Box alignItems="flex-start" justifyContent="center" marginVertical={0.1} flex={1}>
            {children}
          </Box>
        )}
        {isButton && (
          <>
            <View flex={1} minWidth={16} minHeight={16} />
            <Icon name="chevron_right" color={color} />
          </>
        )}
      </Row>
    </Box>
  )
}
