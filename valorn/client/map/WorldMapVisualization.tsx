/*
 * Draws one realm as a scrolling grid of square cells and lets the player set out towards a
 * neighbouring region. The regions are narrowed to the realm, laid out by realmGrid and sorted
 * into kinds, which decide colours and what can be pressed. A press stores the target and opens a
 * question; only its confirmation works out a point and hands it to onTravelSelect. Hovering has
 * its own state, because the tooltip is drawn outside the grid and needs a measured place.
 */
import { useDeferredValue, useRef, useState } from 'react'
import { View as NativeView } from 'react-native'

import {
  Center,
  Column,
  Heading,
  keyStop,
  Row,
  styled,
  Text,
  useMedia,
  useWindowDimensions,
  View,
} from '../../../kit'
import type { Region } from '../../engine'
import { CentredScroll } from './CentredScroll'
import { ConfirmTravel } from './ConfirmTravel'
import { placeWithin, type PlaceWithin } from './pointerPlace'
import { isAdjacent, realmGrid, type Cell } from './realmGrid'
import { imagineTerrain } from './terrain'
import { TerrainPicture } from './TerrainPicture'
import { outlined } from './outlined'
import { RegionTooltip } from './Tooltips'
import { calculateTravelCoordinates } from './travel'

interface WorldMapVisualizationProps {
  /**
   * Only the values count: the keys of a record are ignored.
   */
  regions: Region[] | Record<string, Region>
  currentRealmName: string
  /**
   * If no region of the realm has this name, the map centres on 0, 0 and no cell is adjacent, so
   * none can be pressed.
   */
  currentRegionName: string
  /** Where the party is: kilometres east and north of its region's centre. */
  coordinates: readonly number[]
  /** Kilometres that one step towards a neighbouring region goes. */
  travelDistance?: number
  /** Without it nobody can travel. */
  onTravelSelect?: (x: number, y: number) => void
}

/** The map of a realm: its regions, and the unknown around them. */
export function WorldMapVisualization({
  regions,
  currentRealmName,
  currentRegionName,
  coordinates: [partyX, partyY],
  travelDistance = 50,
  onTravelSelect,
}: WorldMapVisualizationProps) {
  // The height limits the scrolling part: a window 800 high leaves 800 * 0.9 - 190 = 530 for the
  // grid, or 470 on a mobile.
  const window = useWindowDimensions()
  const { isMobile } = useMedia()
  // The tooltip's place is measured from this column and also applied inside it, so both must keep
  // the same element.
  const map = useRef<NativeView>(null)
  const [hovered, setHovered] = useState<{ region: Region; place: PlaceWithin }>()
  const [isAsking, setIsAsking] = useState(false)
  const [target, setTarget] = useState<Region>()

  const ofRealm = Object.values(regions).filter(({ realm }) => realm === currentRealmName)
  const current = ofRealm.find(({ name }) => name === currentRegionName)
  const rows = realmGrid(ofRealm, current)
  // Rows run from north to south and cells from west to east, and even an empty realm gives three
  // rows of three, so this corner exists. Scrolling is measured from it: with the corner at x = -4
  // and the party's region at -1, the middle of its cell lies (-1 + 4 + 0.5) * 96 = 336 from the
  // left.
  const [northwest] = rows[0]
  // A large map shows at once where the party is, and what lies out of sight a moment later.
  const isComplete = useDeferredValue(true, false)
  // The same fallback as realmGrid's own, so that the middle lies within the grid when the current
  // region isn't found.
  const { x: middleX, y: middleY } = current ?? { x: 0, y: 0 }
  // The larger of the two distances makes this a square: 6 cells to each side give 13 by 13. The
  // others are first drawn as blanks of the same size, so nothing moves when they fill in.
  const isInSight = ({ x, y }: Cell) => Math.max(Math.abs(x - middleX), Math.abs(y - middleY)) <= IN_SIGHT

  // Where placeWithin gives nothing, as in its variant without a mouse, no tooltip appears. With
  // 150 pixels free below the cell, less than TOOLTIP_HEIGHT, the tooltip stands on the cell
  // instead of hanging under it.
  function hover(region: Region, event: object) {
    const place = placeWithin(map.current, event)
    if (place) setHovered({ region, place })
  }
  // Closing the question without travelling resets only isAsking. The old target stays until the
  // next choice replaces it.
  function choose(region: Region) {
    setTarget(region)
    setIsAsking(true)
  }
  function travel() {
    if (!target) return
    // The step starts from the party's own position, not from the region's centre. From 0, 0 with
    // a distance of 50, a neighbour to the northeast gives 35, 35, since the 50 kilometres run
    // along the diagonal.
    const point = calculateTravelCoordinates({ x: partyX, y: partyY }, travelDistance, current, target)
    onTravelSelect?.(point.x, point.y)
    setIsAsking(false)
    setTarget(undefined)
  }

  return (
    <Column ref={map} alignItems="center" gap="$2" width="100%">
      <Heading small textAlign="center" fontWeight="bold">
        {currentRealmName} World Map
      </Heading>
      <CentredScroll
        x={(middleX - northwest.x + 0.5) * CELL}
        y={(northwest.y - middleY + 0.5) * CELL}
        maxHeight={window.height * 0.9 - (isMobile ? 250 : 190)}
      >
        <Column>
          {rows.map((cells) => (
            <Row key={cells[0].y}>
              {cells.map((cell) =>
                isComplete || isInSight(cell) ? (
                  <RegionCell
                    key={cell.x}
                    cell={cell}
                    kind={kindOf(cell, current)}
                    onHover={hover}
                    onLeave={() => setHovered(undefined)}
                    onPress={onTravelSelect && choose}
                  />
                ) : (
                  <NativeView key={cell.x} style={{ width: CELL, height: CELL }} />
                ),
              )}
            </Row>
          ))}
        </Column>
      </CentredScroll>
      <Row gap="$2" flexWrap="wrap" justifyContent="center">
        <Legend kind="known">Discovered Region</Legend>
        <Legend kind="current">Current Region</Legend>
        <Legend kind="adjacent">Adjacent Region (Clickable)</Legend>
      </Row>
      {hovered && (
        // Beside the grid rather than in its cell, where the edge of the scrolling part would cut it off.
        <Center
          position="absolute"
          left={hovered.place.left}
          top={hovered.place.top}
          width={CELL}
          height={CELL}
          pointerEvents="none"
        >
          <RegionTooltip visible region={hovered.region} isAbove={hovered.place.below < TOOLTIP_HEIGHT} />
        </Center>
      )}
      <ConfirmTravel open={isAsking && target !== undefined} setOpen={setIsAsking} onTravel={travel}>
        Do you want to travel towards {target?.name}?
      </ConfirmTravel>
    </Column>
  )
}

/** The kit's size `$12`. */
const CELL = 96
/** Cells to each side of the party's. */
const IN_SIGHT = 6
/** With a region's usual few sentences. */
const TOOLTIP_HEIGHT = 200

/**
 * Picks the colours of a cell and of its legend, and only 'adjacent' can be pressed.
 */
type Kind = 'current' | 'adjacent' | 'known' | 'unknown'

function kindOf(cell: Cell, current: Region | undefined): Kind {
  // This comes first because an empty cell beside the party would also pass isAdjacent, and there
  // is no region to travel to.
  if (!cell.region) return 'unknown'
  // Compares the objects themselves, which works because the grid's cells hold the very regions
  // among which the current one was found.
  if (cell.region === current) return 'current'
  // Diagonal neighbours count as adjacent too.
  return isAdjacent(cell, current) ? 'adjacent' : 'known'
}

/**
 * The current cell is enlarged and has the highest zIndex, so that its neighbours don't cover its
 * border and glow.
 */
const CellFrame = styled(View, {
  width: CELL,
  height: CELL,
  borderWidth: 1,
  alignItems: 'center',
  justifyContent: 'center',
  variants: {
    kind: {
      current: {
        backgroundColor: '#17324F',
        borderWidth: 2,
        borderColor: '#3B82F6',
        scale: 1.05,
        zIndex: 2,
        boxShadow: '0 0 16px rgba(59,130,246,0.7)',
      },
      adjacent: {
        backgroundColor: '#163325',
        borderColor: '#22C55E',
        boxShadow: '0 0 6px rgba(34,197,94,0.35)',
        zIndex: 1,
      },
      known: { backgroundColor: '$core3', borderColor: '$core5' },
      unknown: { backgroundColor: '#14181A', borderColor: '$core2' },
    },
  } as const,
})

interface RegionCellProps {
  cell: Cell
  kind: Kind
  /**
   * The event goes along because the map measures the cell through it.
   */
  onHover: (region: Region, event: object) => void
  onLeave: () => void
  onPress?: (region: Region) => void
}

function RegionCell({ cell: { x, y, region }, kind, onHover, onLeave, onPress }: RegionCellProps) {
  // Undefined unless the cell is a neighbouring region and travel is possible. The role, label,
  // key handling and hover colour all hang on it, so a cell that does nothing isn't announced as a
  // button.
  const press = region && kind === 'adjacent' && onPress ? () => onPress(region) : undefined
  return (
    <CellFrame
      kind={kind}
      {...(press && {
        role: 'button',
        'aria-label': region?.name,
        cursor: 'pointer',
        hoverStyle: { backgroundColor: '#1D4632' },
        ...keyStop(press),
        onPress: press,
      })}
      {...(region && { onMouseEnter: (event: object) => onHover(region, event), onMouseLeave: onLeave })}
    >
      {region && <TerrainPicture {...imagineTerrain(region.name, 24)} isDetail />}
      <Text
        extraSmall
        textAlign="center"
        numberOfLines={3}
        paddingHorizontal={4}
        color={region ? '$core9' : '$core6'}
        fontWeight={kind === 'current' ? 'bold' : undefined}
        marginVertical={0}
        {...outlined}
      >
        {region?.name ?? 'Unknown'}
      </Text>
      <Text
        fontSize={9}
        lineHeight={12}
        marginVertical={0}
        {...outlined}
        color={region ? '$coreA8' : '$core6'}
      >
        [{x}, {y}]
      </Text>
    </CellFrame>
  )
}

/**
 * Uses the cells' own frame, so its colours follow theirs. The scale of 1 undoes the enlargement
 * of the current kind.
 */
function Legend({ kind, children }: { kind: Kind; children: string }) {
  return (
    <Row alignItems="center" gap="$1">
      <CellFrame kind={kind} width={16} height={16} scale={1} />
      <Text small>{children}</Text>
    </Row>
  )
}
