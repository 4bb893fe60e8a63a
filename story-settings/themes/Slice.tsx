import { Image } from 'expo-image'

import { Box } from '../../kit'
import { getThemeUrl } from './getThemeUrl'
import type { Region } from './slices'
import { placeSheet, type Size } from './spriteGeometry'
import { useSpriteTheme } from './useSpriteTheme'

interface SliceProps extends Size {
  /** The sheet; that of the current theme when empty. */
  url?: string
  coordinates: Region
  /** What lies at the right of it, or below, belongs to the same picture and covers its edge. */
  goesOn?: { right?: boolean; down?: boolean }
  /** Outlines the box in this colour. */
  debug?: string
}

/** Pieces that only touch would let the ground shine through where their edges fall between two pixels. */
const HIDDEN_EDGE = 1

/** One part of a theme's sheet, stretched to a box. */
export function Slice({ url, coordinates, width, height, goesOn = {}, debug }: SliceProps) {
  const { currentTheme } = useSpriteTheme()
  const source = url || getThemeUrl(currentTheme?.spritesheetId)
  const right = goesOn.right ? HIDDEN_EDGE : 0
  const bottom = goesOn.down ? HIDDEN_EDGE : 0
  return (
    <Box
      width={width + right}
      height={height + bottom}
      marginRight={-right}
      marginBottom={-bottom}
      overflow="hidden"
      borderWidth={debug ? 0.1 : 0}
      borderColor={debug}
    >
      {source !== '' && (
        <Image
          source={source}
          accessibilityLabel=""
          contentFit="fill"
          // Scaled down before it is cut, it would blur.
          allowDownscaling={false}
          style={{ position: 'absolute', ...placeSheet(coordinates, { width, height }) }}
        />
      )}
    </Box>
  )
}
