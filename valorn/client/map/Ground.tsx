import { Box } from '../../../kit'
import type { Location } from '../../engine'
import { nameSpace, type MapScale } from './placeNear'
import { imagineTerrain } from './terrain'
import { TerrainPicture } from './TerrainPicture'

interface LandProps {
  region: string
  places: Location[]
  regionSize: number
  scale: MapScale
}

/** A region's land, with room for its places and their names. */
export function Land({ region, places, regionSize, scale }: LandProps) {
  const percent = (kilometres: number) => (kilometres / regionSize) * 100
  const taken = places.map((place) => {
    const { width, middle, top, bottom } = nameSpace(place, scale)
    const away = percent((top > 0 ? bottom : top) / scale.scale)
    return {
      x: percent(place.x + middle / scale.scale + regionSize / 2),
      y: percent(regionSize / 2 - place.y) + away / 3,
      width: percent(width / scale.scale),
      height: Math.abs(away) * 1.4,
    }
  })
  return <TerrainPicture {...imagineTerrain(region, 36, taken)} />
}

/** Lines across and down; `step` is the share of the map between two of them. */
export function Grid({ step }: { step: number }) {
  const count = step > 0 ? Math.min(100, Math.ceil(1 / step)) : 0
  return Array.from({ length: count }, (_, index): `${number}%` => `${index * step * 100}%`).map((place) => (
    <Box key={place} position="absolute" top={0} left={0} width="100%" height="100%" pointerEvents="none">
      <Box position="absolute" top={place} width="100%" height={1} backgroundColor="rgba(255,255,255,0.1)" />
      <Box position="absolute" left={place} width={1} height="100%" backgroundColor="rgba(255,255,255,0.1)" />
    </Box>
  ))
}
