import { useState, type ReactNode } from 'react'

import { Box, Column, Row } from '../../kit'
import { Slice } from './Slice'
import type { Frame, Region, Strip } from './slices'
import { frameSizes, stripSizes, type Size } from './spriteGeometry'
import { useSpriteTheme } from './useSpriteTheme'

type Look = 'base' | 'hover' | 'active'

interface CoverProps {
  url?: string
  /** Where presses count, not only a mouse. */
  followsPresses?: boolean
  disabled?: boolean
  children: (size: Size, look: Look) => ReactNode
}

/** Lies over its parent, as large as that, and knows what a mouse does above it. Draws nothing without a theme. */
function Cover({ url, followsPresses = false, disabled = false, children }: CoverProps) {
  const { enabled } = useSpriteTheme()
  const [size, setSize] = useState<Size>({ width: 0, height: 0 })
  const [look, setLook] = useState<Look>('base')
  if (disabled && look !== 'base') setLook('base')
  if (!enabled && !url) return null

  const show = (next: Look) => (disabled ? undefined : () => setLook(next))
  const press = followsPresses
    ? { onPressIn: show('active'), onPressOut: show('base') }
    : { onMouseDown: show('active'), onMouseUp: show('base') }

  return (
    <Box
      position="absolute"
      // Phones would take 100 % of what the parent's padding leaves.
      inset={0}
      zIndex={1}
      onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: layout.height })}
      onMouseEnter={show('hover')}
      onMouseLeave={show('base')}
      {...press}
    >
      {children(size, look)}
    </Box>
  )
}

interface SpriteProps {
  url?: string
  slice: Region
  hoverSlice?: Region
  activeSlice?: Region
  disabledSlice?: Region
  disabled?: boolean
}

/** Covers its parent with one part of the sheet. */
export function Sprite({
  url,
  slice,
  hoverSlice = slice,
  activeSlice = slice,
  disabledSlice = slice,
  disabled = false,
}: SpriteProps) {
  const looks = { base: slice, hover: hoverSlice, active: activeSlice }
  return (
    <Cover url={url} disabled={disabled}>
      {(size, look) => <Slice url={url} coordinates={disabled ? disabledSlice : looks[look]} {...size} />}
    </Cover>
  )
}

interface TriSpriteProps {
  url?: string
  slices: Strip
  hoverSlices?: Strip
  activeSlices?: Strip
  vertical?: boolean
}

/** Covers its parent with a strip whose ends keep their size. */
export function TriSprite({
  url,
  slices,
  hoverSlices = slices,
  activeSlices = slices,
  vertical = false,
}: TriSpriteProps) {
  const looks = { base: slices, hover: hoverSlices, active: activeSlices }
  const Line = vertical ? Column : Row
  return (
    <Cover url={url}>
      {(size, look) => (
        <Line width={size.width} height={size.height} justifyContent="space-between">
          {stripSizes(looks[look], size, vertical).map((piece, index) => (
            <Slice
              key={index}
              url={url}
              coordinates={looks[look][index]}
              goesOn={{ right: !vertical && index < 2, down: vertical && index < 2 }}
              {...piece}
            />
          ))}
        </Line>
      )}
    </Cover>
  )
}

interface NineSpriteProps {
  url?: string
  slices: Frame
  hoverSlices?: Frame
  activeSlices?: Frame
}

/** The pieces of a frame. */
const rows = [
  [0, 1, 2],
  [3, 4, 5],
  [6, 7, 8],
]

/** Covers its parent with a frame whose corners keep their size. */
export function NineSprite({ url, slices, hoverSlices = slices, activeSlices = slices }: NineSpriteProps) {
  const looks = { base: slices, hover: hoverSlices, active: activeSlices }
  return (
    <Cover url={url} followsPresses>
      {(size, look) => {
        const sizes = frameSizes(looks[look], size)
        return rows.map((row) => (
          <Row key={row[0]}>
            {row.map((piece, column) => (
              <Slice
                key={piece}
                url={url}
                coordinates={looks[look][piece]}
                goesOn={{ right: column < 2, down: row !== rows[2] }}
                {...sizes[piece]}
              />
            ))}
          </Row>
        ))
      }}
    </Cover>
  )
}
