import type { ReactNode } from 'react'
import { View } from 'tamagui'
import type { ColorTokens, GetProps } from 'tamagui'

import { BoxFrame } from '../layout/Box'

type Color = ColorTokens | (string & {})
type Style = GetProps<typeof View>['style']

interface ProgressCircleProps {
  /** From 0 to 100. */
  percent: number
  /** In pixels, to the ring's outer edge. */
  radius: number
  borderWidth?: number
  color?: Color
  /** The unfilled ring. */
  shadowColor?: Color
  /** The disc inside the ring. */
  bgColor?: Color
  children?: ReactNode
  containerStyle?: Style
  outerCircleStyle?: Style
}

const percentToDegrees = (percent: number) => percent * 3.6

/**
 * A ring that fills clockwise. Two half discs turn behind the inner one: up to half the second hides
 * what the first has not reached yet, past half it goes on where the first one stops.
 */
export function ProgressCircle({
  percent,
  radius,
  borderWidth = 2,
  color = '$blackA9',
  shadowColor = '$blackA9',
  bgColor = '$blackA9',
  children,
  containerStyle,
  outerCircleStyle,
}: ProgressCircleProps) {
  const filled = Math.min(Math.max(percent, 0), 100)
  const isPastHalf = filled > 50
  const inner = radius - borderWidth
  return (
    <View {...disc(radius)} backgroundColor={shadowColor as ColorTokens} style={outerCircleStyle}>
      <HalfDisc radius={radius} color={color} degrees={isPastHalf ? 180 : percentToDegrees(filled)} />
      <HalfDisc
        radius={radius}
        color={isPastHalf ? color : shadowColor}
        degrees={isPastHalf ? percentToDegrees(filled) : 0}
      />
      <View
        {...disc(inner)}
        backgroundColor={bgColor as ColorTokens}
        overflow="hidden"
        style={containerStyle}
      >
        {children}
      </View>
    </View>
  )
}

const disc = (radius: number) =>
  ({
    width: 2 * radius,
    height: 2 * radius,
    borderRadius: radius,
    alignItems: 'center',
    justifyContent: 'center',
  }) as const

function HalfDisc({ radius, color, degrees }: { radius: number; color: Color; degrees: number }) {
  return (
    <View position="absolute" top={0} left={0} width={radius} height={2 * radius}>
      <BoxFrame
        width={radius}
        height={2 * radius}
        borderRadius={radius}
        borderTopRightRadius={0}
        borderBottomRightRadius={0}
        backgroundColor={color as ColorTokens}
        overflow="hidden"
        transition="ease450"
        transform={[{ translateX: radius / 2 }, { rotate: `${degrees}deg` }, { translateX: -radius / 2 }]}
      />
    </View>
  )
}
