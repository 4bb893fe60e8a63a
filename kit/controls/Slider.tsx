import { Slider as BaseSlider } from '@tamagui/slider'
import { memo, useRef, useState } from 'react'
import { Platform, View as PlainView } from 'react-native'
import { Gesture, GestureDetector } from 'react-native-gesture-handler'
import { Theme, useEvent, View, XStack, YStack, type TamaguiElement } from 'tamagui'

import { Button } from '../button/Button'
import { Input } from '../input/Input'
import { useTypedText } from '../input/useTypedText'
import { hint } from '../accessibility/hint'
import { readerActions } from '../accessibility/readerActions'
import { inBrowser } from '../platform'
import { canReset, steppedValue, typedValue, valueAt, valueBoxWidth } from './sliderValue'

export interface SliderProps {
  /** A list of one number, as are all values of a slider. */
  defaultValue: number[]
  value?: number[]
  onValueChange?: (value: number[]) => void
  min?: number
  max?: number
  step?: number
  valueLabel?: boolean
  resetButton?: boolean
  /** Offer the reset also for changes within one whole number. */
  overrideReset?: boolean
  activeTrack?: boolean
  showRangeWarning?: boolean
  pointUp?: boolean
  pointDown?: boolean
  accessibilityLabel?: string
  accessibilityHint?: string
}

const thumbSize = 24

/** What a finger may stray before it means something else. */
const slack = 10

export const Slider = memo(function Slider({
  defaultValue,
  value,
  onValueChange,
  min = 0,
  max = 100,
  step = 1,
  valueLabel = true,
  resetButton = true,
  overrideReset = false,
  activeTrack = true,
  showRangeWarning = false,
  pointUp = false,
  pointDown = false,
  accessibilityLabel,
  accessibilityHint,
}: SliderProps) {
  const [ownValue, setOwnValue] = useState(defaultValue)
  const current = value ?? ownValue

  const takeOver = (next: number[]) => {
    setOwnValue(next)
    onValueChange?.(next)
  }

  // On a phone no press takes the focus from the box, so what is typed counts at once.
  const typing = useTypedText(`${current[0] ?? ''}`, (text) => takeOver([typedValue(text, min, max)]))

  const change = (next: number[]) => {
    typing.onBlur()
    takeOver(next)
  }

  const moveBy = (way: number) => () => change([steppedValue(current[0], way, min, max)])
  /** Screen readers on phones move the thumb by these; a browser has its arrow keys. */
  const readerProps = !inBrowser && {
    ...readerActions([
      { name: 'increment', run: moveBy(step) },
      { name: 'decrement', run: moveBy(-step) },
    ]),
    // From the range they would make a share in percent, and Android knows only whole numbers there.
    'aria-valuemin': undefined,
    'aria-valuemax': undefined,
    'aria-valuenow': undefined,
    'aria-valuetext': `${current[0]}`,
    // To iOS a slider is nothing that can be moved.
    ...(Platform.OS === 'ios' && { role: undefined, accessibilityRole: 'adjustable' as const }),
  }

  const thumb = useRef<TamaguiElement>(null)
  const [width, setWidth] = useState(0)

  const slideTo = useEvent((x: number) => {
    const next = valueAt((x - thumbSize / 2) / (width - thumbSize), step, min, max)
    if (next !== current[0]) change([next])
    // The arrow keys go on from there.
    if (inBrowser) thumb.current?.focus()
  })

  // The base slider would take every touch, also one that scrolls the page.
  const slide = Gesture.Pan()
    .runOnJS(true)
    .activeOffsetX([-slack, slack])
    .failOffsetY([-slack, slack])
    .onStart(({ x }) => slideTo(x))
    .onUpdate(({ x }) => slideTo(x))
  const tap = Gesture.Tap()
    .runOnJS(true)
    .maxDistance(slack)
    .onEnd(({ x }, isDone) => isDone && slideTo(x))

  const isResettable = resetButton && canReset(current[0], defaultValue[0], overrideReset)

  return (
    <YStack width="100%" gap="$2">
      {(valueLabel || isResettable) && (
        <XStack alignItems="center" justifyContent="space-between" minHeight="$4">
          {valueLabel && (
            <Input
              aria-label={accessibilityLabel}
              inputMode="decimal"
              maxLength={6}
              width={valueBoxWidth(typing.value)}
              height="$3.5"
              paddingHorizontal="$1"
              fontSize="$2"
              textAlign="center"
              borderColor="$coreA0"
              backgroundColor="$coreA0"
              {...typing}
            />
          )}
          {isResettable && (
            <Button theme="coreA0" height="$4" borderRadius="$3" onPress={() => change(defaultValue)}>
              <Button.Text color="$primary">{`Reset (${defaultValue[0]})`}</Button.Text>
            </Button>
          )}
        </XStack>
      )}
      {/* As high as the thumb, without taking more room than the track. */}
      <View paddingVertical={thumbSize / 2} marginVertical={-thumbSize / 2}>
        <BaseSlider size="$4" min={min} max={max} step={step} value={current} onValueChange={change}>
          <BaseSlider.Track height="$0.5" backgroundColor="$blackA6">
            {activeTrack && (
              <BaseSlider.TrackActive backgroundColor={showRangeWarning ? '$redL1' : '$primary'} />
            )}
          </BaseSlider.Track>
          <Theme name="core9">
            <BaseSlider.Thumb
              ref={thumb}
              unstyled
              index={0}
              position="absolute"
              size={thumbSize}
              borderRadius={pointUp || pointDown ? '$0.5' : '$10'}
              borderWidth={0}
              backgroundColor="$core9"
              elevate
              shadowColor="rgba(0,0,0,0.8)"
              shadowOffset={{ width: 0, height: 4 }}
              shadowRadius={10}
              aria-label={accessibilityLabel}
              {...hint(accessibilityHint)}
              {...readerProps}
            >
              {pointUp && <ThumbPoint top={-8.5} />}
              {pointDown && <ThumbPoint bottom={-8.5} />}
            </BaseSlider.Thumb>
          </Theme>
        </BaseSlider>
        <GestureDetector gesture={Gesture.Race(slide, tap)} touchAction="pan-y">
          <PlainView style={overAll} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)} />
        </GestureDetector>
      </View>
    </YStack>
  )
})

const overAll = { position: 'absolute', inset: 0 } as const

function ThumbPoint(edge: { top: number } | { bottom: number }) {
  return (
    <View
      position="absolute"
      alignSelf="center"
      width="80%"
      height="80%"
      rotate="45deg"
      backgroundColor="$core9"
      {...edge}
    />
  )
}
