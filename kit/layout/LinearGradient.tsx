import { memo } from 'react'
import { styled, View } from 'tamagui'
import type { GetProps } from 'tamagui'

const GradientFrame = styled(View, { name: 'LinearGradient', overflow: 'hidden' })

/** In shares of the view's width and height. */
type Point = { x: number; y: number } | readonly [number, number]

interface Gradient {
  /** Colours or colour tokens. */
  colors: readonly string[]
  /** Where each colour stands between `start` (0) and `end` (1); evenly spread unless given. */
  locations?: readonly number[]
  start?: Point
  end?: Point
}

/** A view over a gradient, from top to bottom unless told otherwise. */
export function LinearGradient({
  colors,
  locations,
  start,
  end,
  ...frame
}: Omit<GetProps<typeof GradientFrame>, 'start' | 'end'> & Gradient) {
  return <GradientFrame backgroundImage={cssGradient({ colors, locations, start, end })} {...frame} />
}

export const QMLinearGradient = memo(LinearGradient)
QMLinearGradient.displayName = 'LinearGradient'

const coordinates = (point: Point) => ('x' in point ? [point.x, point.y] : point)

/** The platforms draw from edge to edge or corner to corner, so inner points become the colours' places. */
export function cssGradient({ colors, locations, start = [0.5, 0], end = [0.5, 1] }: Gradient) {
  const [fromX, fromY] = coordinates(start)
  const [toX, toY] = coordinates(end)
  const axes = [
    { from: fromY, to: toY, side: toY > fromY ? 'bottom' : 'top' },
    { from: fromX, to: toX, side: toX > fromX ? 'right' : 'left' },
  ].filter(({ from, to }) => from !== to)

  const stops = colors.map((color, index) => {
    const location = locations?.[index] ?? index / Math.max(colors.length - 1, 1)
    const places = axes.map(({ from, to }) => {
      const place = from + location * (to - from)
      return to > from ? place : 1 - place
    })
    const share = places.reduce((sum, place) => sum + place, 0) / places.length
    return `${color} ${+(share * 100).toFixed(2)}%`
  })
  return `linear-gradient(to ${axes.map(({ side }) => side).join(' ')}, ${stops.join(', ')})`
}
