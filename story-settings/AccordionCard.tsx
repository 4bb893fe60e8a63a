import { useEffect, useEffectEvent, useState, type ReactNode } from 'react'
import Animated, { interpolate, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'

import { Box, Column, Icon, Row, Text, useMedia, type GetProps } from '../kit'
import { AccordionHeader } from './AccordionHeader'
import { easing, opening } from './accordionMotion'
import { useDynamicColor } from './useDynamicColor'

const closing = { duration: 100, easing }

interface AccordionCardProps extends Omit<GetProps<typeof Column>, 'title'> {
  title?: string
  /** What was chosen inside, shown while the card is closed. */
  value?: ReactNode
  /** Lies in another card. */
  inner?: boolean
  defaultOpen?: boolean
  /** Called each time the card opens, also when it starts open. */
  onOpen?: () => void
}

/** A card that opens and closes at a press on its header. While it is closed it keeps nothing of its content. */
export function AccordionCard({
  title = 'Untitled',
  value,
  inner = false,
  defaultOpen = false,
  onOpen,
  children,
  ...content
}: AccordionCardProps) {
  const { isMobile } = useMedia()
  const isTranslucent = useDynamicColor() || !isMobile
  const [isOpen, setOpen] = useState(defaultOpen)
  /** 0 closed, 1 open. */
  const turn = useSharedValue(0)
  const appearance = useSharedValue(0)

  const tellOpened = useEffectEvent(() => onOpen?.())
  useEffect(() => {
    turn.set(withTiming(isOpen ? 1 : 0, isOpen ? opening : closing))
    appearance.set(isOpen ? withTiming(1, opening) : 0)
    if (isOpen) tellOpened()
  }, [isOpen, turn, appearance])

  const chevron = useAnimatedStyle(() => ({ transform: [{ rotate: `${turn.get() * 90}deg` }] }))
  const sinking = useAnimatedStyle(() => ({
    opacity: 1 - turn.get(),
    transform: [{ translateY: turn.get() * 16 }],
  }))
  const arrival = useAnimatedStyle(() => ({
    opacity: appearance.get(),
    transform: [{ translateY: interpolate(appearance.get(), [0, 1], [-24, 0]) }],
  }))

  return (
    <Column
      overflow="hidden"
      borderColor="$blackA5"
      borderTopWidth={inner ? 1 : 0}
      borderRadius={inner ? '$0' : '$1.5'}
      backgroundColor={inner ? '$coreA0' : isTranslucent ? '$coreA1' : '$core2'}
    >
      <AccordionHeader
        aria-expanded={isOpen}
        gap="$2"
        padding="$2"
        paddingRight="$2.5"
        onPress={() => setOpen(!isOpen)}
      >
        {/* The value gives way to the title, and without one the title to the arrow. */}
        <Text large={!inner} label={inner} margin={0} flexShrink={value ? 0 : 1}>
          {title}
        </Text>
        <Row alignItems="center" justifyContent="flex-end" gap={16} flexShrink={value ? 1 : 0}>
          {value ? (
            <Animated.View style={[shrinking, sinking]} aria-hidden={isOpen}>
              {typeof value === 'object' ? (
                value
              ) : (
                <Text large color="$coreA8" margin={0} numberOfLines={1}>
                  {value}
                </Text>
              )}
            </Animated.View>
          ) : null}
          <Animated.View style={chevron}>
            <Icon name="chevron_right" large color="$coreA8" />
          </Animated.View>
        </Row>
        {!inner && <Divider />}
      </AccordionHeader>
      {isOpen && (
        <Box overflow="hidden">
          <Animated.View style={arrival}>
            <Column {...content}>{children}</Column>
          </Animated.View>
        </Box>
      )}
    </Column>
  )
}

const shrinking = { flexShrink: 1 }

const Divider = () => (
  <Box position="absolute" bottom={-1} left={0} right={0} height={1} backgroundColor="rgba(0,0,0,0.6)" />
)
