import type { ReactNode, Ref } from 'react'
import { ScrollView, withStaticProperties } from 'tamagui'
import type { TamaguiElement, ThemeName } from 'tamagui'

import { Button, type ButtonProps } from '../button/Button'
import { Box } from '../layout/Box'
import { Row } from '../layout/stacks'
import { Text } from '../text/Text'

/** A line of pills that scrolls sideways: the tabs of a screen that shows one thing in a few ways. */
function PillLine({ children }: { children: ReactNode }) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      paddingHorizontal="$1"
      marginHorizontal={-8}
    >
      <Row gap="$1" alignItems="center">
        {children}
        <Box width="$1" />
      </Row>
    </ScrollView>
  )
}

interface PillProps extends Omit<ButtonProps, 'theme' | 'children'> {
  label: string
  /** Shown after the label unless it is empty or 0. */
  value?: string | number
  theme?: ThemeName
  activeTheme?: ThemeName
  isActive?: boolean
  pillIcon?: string
  ref?: Ref<TamaguiElement>
}

function Pill({
  label,
  value,
  theme = 'core1',
  activeTheme = 'core9',
  isActive = false,
  pillIcon,
  ...button
}: PillProps) {
  return (
    <Button {...button} borderRadius="$64" theme={isActive ? activeTheme : theme} height="$4">
      {pillIcon && <Button.Icon name={pillIcon} opacity={0.5} />}
      <Text textTransform="uppercase" fontSize="$2" margin={0}>
        {label}
      </Text>
      {value ? (
        <Box
          borderLeftWidth={1}
          borderColor="$blackA7"
          height="100%"
          alignItems="center"
          justifyContent="center"
          paddingLeft="$1.5"
        >
          <Text opacity={0.5} margin={0}>
            {value}
          </Text>
        </Box>
      ) : null}
    </Button>
  )
}

export const PillSwitch = withStaticProperties(PillLine, { Pill })
