import { Children, useState, type ReactNode } from 'react'
import { getTokenValue, useMedia, View } from 'tamagui'

/** Columns in a desktop, laptop, tablet and phone window. */
type ColumnCounts = readonly [desktop: number, laptop: number, tablet: number, mobile: number]

interface MasonryProps {
  children: ReactNode
  columns?: ColumnCounts
  /** Pixels or a space token. */
  gap?: number | string
}

/** The width of one brick, so that a line of them and the gutters between fill the page. */
export function useColumns(pageWidth: number, gutter: number, columns: ColumnCounts) {
  const media = useMedia()
  const [desktop, laptop, tablet, mobile] = columns
  const count = media.desktop ? desktop : media.laptop ? laptop : media.tablet ? tablet : mobile
  return (pageWidth + gutter) / count - gutter
}

/** Rounding on the device may make a line of bricks a hair wider than their sum; none may wrap for it. */
const roundingRoom = 0.5

/** A grid of equally wide bricks, line by line. */
export function Masonry({ children, columns = [4, 3, 2, 1], gap = '$2' }: MasonryProps) {
  const [width, setWidth] = useState<number>()
  const gutter = pixels(gap)
  const brickWidth = useColumns(width ?? 0, gutter, columns)
  return (
    <View width="100%" onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {/* The last gutter of a line must not make the page scroll sideways. */}
      <View width={width ?? 0} overflow="hidden">
        {width !== undefined && (
          <View
            flexDirection="row"
            flexWrap="wrap"
            width={width + gutter + roundingRoom}
            marginBottom={-gutter}
          >
            {Children.toArray(children).map((child, index) => (
              <View key={`brick-${index}`} width={brickWidth} marginRight={gutter} marginBottom={gutter}>
                {child}
              </View>
            ))}
          </View>
        )}
      </View>
    </View>
  )
}

function pixels(gap: MasonryProps['gap']) {
  if (typeof gap === 'number') return gap
  return typeof gap === 'string' ? Number(getTokenValue(gap as '$1', 'space') ?? 0) : 0
}
