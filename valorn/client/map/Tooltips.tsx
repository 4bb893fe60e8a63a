/*
 * Draws the map's small floating boxes: plain text, or a region's name, description and
 * coordinates. Both share an absolutely positioned frame that takes no pointer events, and leave
 * it to their parent to decide when they show and to be the anchor.
 */
import { Column, styled, Text } from '../../../kit'
import type { Region } from '../../engine'

const Frame = styled(Column, {
  position: 'absolute',
  zIndex: 1000,
  backgroundColor: '$core0',
  borderWidth: 1,
  borderColor: '$core5',
  borderRadius: '$1',
  padding: 8,
  pointerEvents: 'none',
})

/** Hangs below its anchor. */
export function CoordinateTooltip({ visible, text }: { visible: boolean; text: string }) {
  if (!visible) return null
  return (
    <Frame top={32}>
      <Text small numberOfLines={1} whiteSpace="nowrap">
        {text}
      </Text>
    </Frame>
  )
}

interface RegionTooltipProps {
  visible: boolean
  region?: Region
  isAbove?: boolean
}

/** Hangs below its region's cell, or stands on it. */
export function RegionTooltip({ visible, region, isAbove = false }: RegionTooltipProps) {
  // The 100% is a share of the parent's height, so the parent must be as tall as the cell.
  if (!visible || !region) return null
  return (
    <Frame {...(isAbove ? { bottom: '100%' } : { top: '100%' })} width={160} gap="$2" marginVertical={4}>
      <Text small fontWeight="bold">
        {region.name}
      </Text>
      <Text extraSmall>{region.basicInfo}</Text>
      <Text extraSmall color="$core8">
        Coordinates: [{region.x}, {region.y}]
      </Text>
    </Frame>
  )
}
