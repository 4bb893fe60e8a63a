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
  /** Outlines the box in this colour. */
  debug?: string
}

/** One part of a theme's sheet, stretched to a box. */
export function Slice({ url, coordinates, width, height, debug }: SliceProps) {
  const { currentTheme } = useSpriteTheme()
  const source = url || getThemeUrl(currentTheme?.spritesheetId)
  return (
    <Box width={width} height={height} overflow="hidden" borderWidth={debug ? 0.1 : 0} borderColor={debug}>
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
