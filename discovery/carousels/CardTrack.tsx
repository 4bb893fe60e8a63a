import { useState, type ReactNode } from 'react'
import { View } from 'react-native'
import Animated, { useAnimatedStyle, withSpring } from 'react-native-reanimated'

import { AnimatePresence, Box, Button, Column, Skeleton, useMedia, useWindowDimensions } from '../../kit'
import { Card } from '../card/Card'
import { entryKey, isBookend, type CarouselEntry } from './CardStrip'
import { columnsOf, stepBack, stepForward } from './cardWindow'

interface CardTrackProps {
  heading: ReactNode
  /** Placeholders stand in for them while there are none. */
  entries?: readonly CarouselEntry[]
  carouselId: string
  /** The room for the cards in view. */
  width: number
}

const GAP = 16
const motion = { stiffness: 75, damping: 13, mass: 1 }

/** A row of cards in a wide window. It moves by as many as are in view. */
export function CardTrack({ heading, entries, carouselId, width }: CardTrackProps) {
  const columns = columnsOf(useMedia())
  const slotWidth = (width + GAP) / columns
  const [isHovered, setHovered] = useState(false)

  // A row with a new head, such as the story that somebody has just played, starts there again.
  const head = entries?.length ? entryKey(entries[0], 0) : ''
  const [place, setPlace] = useState({ columns, head, first: 0 })
  if (place.columns !== columns || place.head !== head) setPlace({ columns, head, first: 0 })
  // Cards may be gone since the last step.
  const count = entries?.length ?? 0
  const first = Math.max(0, Math.min(place.first, count - columns))
  const move = (step: number) => setPlace({ columns, head, first: first + step })
  const forward = stepForward({ first, columns, count })
  const back = stepBack({ first, columns, count })

  const offset = -first * slotWidth
  const track = useAnimatedStyle(() => ({ transform: [{ translateX: withSpring(offset, motion) }] }))

  return (
    <View
      onPointerEnter={() => setHovered(true)}
      // A finger that is lifted leaves, too, but still needs the buttons.
      onPointerLeave={({ nativeEvent }) => nativeEvent.pointerType !== 'touch' && setHovered(false)}
      onTouchStart={() => setHovered(true)}
    >
      <Column gap="$2">
        {heading}
        <View>
          <Animated.View style={[row, track]}>
            {entries
              ? entries.map((entry, index) => (
                  <Slot key={entryKey(entry, index)} width={slotWidth}>
                    {index >= first && index < first + columns && (
                      <Column key="entry" flex={1} transition="liquid" enterStyle={shrunk} exitStyle={shrunk}>
                        {isBookend(entry) ? (
                          entry
                        ) : (
                          <Card data={entry} carouselId={carouselId} role="button" />
                        )}
                      </Column>
                    )}
                  </Slot>
                ))
              : placeholders.map((name) => (
                  <Slot key={name} width={slotWidth}>
                    <Box key="skeleton" flex={1} borderRadius={12} overflow="hidden">
                      <Skeleton />
                    </Box>
                  </Slot>
                ))}
          </Animated.View>
          <AnimatePresence>
            {isHovered && back > 0 && <StepButton key="back" direction="back" onPress={() => move(-back)} />}
          </AnimatePresence>
          <AnimatePresence>
            {isHovered && forward > 0 && (
              <StepButton key="forward" direction="forward" onPress={() => move(forward)} />
            )}
          </AnimatePresence>
        </View>
      </Column>
    </View>
  )
}

const row = { flexDirection: 'row' } as const
const shrunk = { opacity: 0, scale: 0.95 }
const placeholders = ['skeleton-1', 'skeleton-2', 'skeleton-3', 'skeleton-4']

function Slot({ width, children }: { width: number; children: ReactNode }) {
  return (
    <Box width={width} minHeight="$52" paddingRight={GAP}>
      <AnimatePresence>{children}</AnimatePresence>
    </Box>
  )
}

interface StepButtonProps {
  direction: 'back' | 'forward'
  onPress: () => void
}

/** The widest page leaves it room beside the cards only in a window this wide. */
const ROOMY = 1480

function StepButton({ direction, onPress }: StepButtonProps) {
  const isRoomy = useWindowDimensions().width >= ROOMY
  const isBack = direction === 'back'
  const fromMiddle = { opacity: 0, x: isBack ? 64 : -64 }
  return (
    <Box
      position="absolute"
      top={0}
      bottom={0}
      {...{ [isBack ? 'left' : 'right']: isRoomy ? -52 : -16 }}
      justifyContent="center"
      pointerEvents="box-none"
      transition="quick"
      enterStyle={fromMiddle}
      exitStyle={fromMiddle}
    >
      <Button circular theme={isRoomy ? 'core2' : 'core9'} aria-label={direction} onPress={onPress}>
        <Button.Icon name={isBack ? 'arrow_left' : 'arrow_right'} />
      </Button>
    </Box>
  )
}
