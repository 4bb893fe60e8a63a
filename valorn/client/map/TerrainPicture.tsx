import { memo } from 'react'
import { Path, Svg } from 'react-native-svg'

import type { Terrain } from './terrain'

interface TerrainPictureProps extends Terrain {
  /** Shows the middle of the land, for a picture too small for all of it. */
  isDetail?: boolean
}

export const TerrainPicture = memo(function TerrainPicture({
  heights,
  mountains,
  woods,
  water,
  isDetail,
}: TerrainPictureProps) {
  return (
    <Svg
      viewBox={isDetail ? '30 30 40 40' : '0 0 100 100'}
      width="100%"
      height="100%"
      style={fill}
      aria-hidden
    >
      {[
        { path: heights, ink: 'rgba(199,231,255,0.1)' },
        { path: mountains, ink: 'rgba(230,220,200,0.42)' },
        { path: woods, ink: 'rgba(150,205,160,0.42)' },
        { path: water, ink: 'rgba(120,190,240,0.5)' },
      ].map(({ path, ink }) => (
        <Path
          key={ink}
          d={path}
          stroke={ink}
          strokeWidth={0.32}
          strokeLinecap="round"
          strokeLinejoin="round"
          fill="none"
        />
      ))}
    </Svg>
  )
})

const fill = { position: 'absolute', pointerEvents: 'none' } as const
