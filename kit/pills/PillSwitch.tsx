import { createContext, useContext, useEffect, useRef, type ReactNode, type Ref } from 'react'
import { Keyboard, type LayoutRectangle, type ScrollView as PlatformScrollView } from 'react-native'
import { ScrollView, useEvent, withStaticProperties } from 'tamagui'
import type { TamaguiElement, ThemeName } from 'tamagui'

import { chosen } from '../accessibility/chosen'
import { Button, type ButtonProps } from '../button/Button'
import { Box } from '../layout/Box'
import { Row } from '../layout/stacks'
import { Text } from '../text/Text'

type Place = Pick<LayoutRectangle, 'x' | 'width'>

const Reveal = createContext<(pill: Place) => void>(() => {})

/** What a revealed pill leaves free beside it, so that the next one still shows. */
const besidePill = 24

/** A line of pills that scrolls sideways: the tabs of a screen that shows one thing in a few ways. */
function PillLine({ children }: { children: ReactNode }) {
  const line = useRef<PlatformScrollView>(null)
  const active = useRef<Place>(undefined)

  function showActive() {
    const view = line.current?.getNativeScrollRef()
    // Before its first layout the line has no width.
    if (!active.current || !view?.clientWidth) return
    const { scrollLeft: offset, clientWidth: width } = view
    const start = Math.max(0, active.current.x - besidePill)
    const end = active.current.x + active.current.width + besidePill
    if (start < offset || end > offset + width) {
      line.current?.scrollTo({ x: start < offset ? start : end - width })
    }
  }
  const reveal = useEvent((pill: Place) => {
    active.current = pill
    showActive()
  })

  return (
    <ScrollView
      ref={line}
      horizontal
      // Otherwise the first press only closes the keyboard.
      keyboardShouldPersistTaps="handled"
      onLayout={showActive}
      showsHorizontalScrollIndicator={false}
      paddingHorizontal="$1"
      marginHorizontal={-8}
    >
      <Row gap="$1" alignItems="center">
        <Reveal value={reveal}>{children}</Reveal>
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
  /** Of a pill that is one of several to choose from. */
  isActive?: boolean
  pillIcon?: string
  ref?: Ref<TamaguiElement>
}

function Pill({
  label,
  value,
  theme = 'core1',
  activeTheme = 'core9',
  isActive,
  pillIcon,
  onPress,
  ...button
}: PillProps) {
  const reveal = useContext(Reveal)
  const place = useRef<Place>(undefined)
  useEffect(() => {
    if (isActive && place.current) reveal(place.current)
  }, [isActive, reveal])

  return (
    <Button
      onLayout={({ nativeEvent }) => {
        place.current = nativeEvent.layout
        if (isActive) reveal(place.current)
      }}
      {...(isActive !== undefined && chosen(isActive))}
      {...button}
      onPress={(event) => {
        Keyboard.dismiss()
        onPress?.(event)
      }}
      borderRadius="$64"
      theme={isActive ? activeTheme : theme}
      height="$4"
    >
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
