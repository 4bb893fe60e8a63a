import { useState } from 'react'

import { Box, Center, Heading, Icon, Modal, PillSwitch, Row, Text } from '../../../kit'
import { useMoveOn } from '../play/useMoveOn'
import { useLocalPlayer } from '../state/useLocalPlayer'
import { useGameState, useValornState } from '../state/ValornState'
import { MapVisualization } from './MapVisualization'
import { travelCommand } from './travel'
import { WorldMapVisualization } from './WorldMapVisualization'

interface MapModalProps {
  open: boolean
  setOpen: (open: boolean) => void
  /** Where the party is: kilometres east and north of its region's centre. */
  coordinates: readonly number[]
}

const views = [
  { view: 'region', label: 'Region' },
  { view: 'world', label: 'World' },
] as const

/** The game's maps. A point chosen on either is where the party goes next. */
export function MapModal({ open, setOpen, coordinates }: MapModalProps) {
  const { gameEngine, worldState, getLocalPlayerName, submitPlayerCommand } = useValornState()
  const gameState = useGameState()
  const player = useLocalPlayer()
  const { moveOn } = useMoveOn()
  const [shown, setShown] = useState<(typeof views)[number]['view']>('region')
  if (!gameState) return null

  const { locations, regions, partyState } = gameState
  const { regionSize, avgTravelDistance } = worldState?.worldConfig.locationSettings ?? {}
  const canTravel = !player?.statusEffects.some((effect) => ['unconscious', 'dead'].includes(effect))

  function handleTravelSelection(x: number, y: number) {
    const [partyX, partyY] = coordinates
    const newest = gameEngine.getGameState() ?? gameState!
    const command = travelCommand(newest, { x: partyX, y: partyY }, { x, y }, getLocalPlayerName() ?? '')
    if (!command) return
    // A journey that can't begin is told by the engine's "error".
    submitPlayerCommand(command).catch(() => {})
    moveOn()
    setOpen(false)
  }

  const map = {
    coordinates,
    currentRegionName: partyState.currentRegion,
    onTravelSelect: canTravel ? handleTravelSelection : undefined,
  }
  const title = shown === 'region' ? 'Region Map' : 'World Map'

  return (
    <Modal
      open={open}
      setOpen={setOpen}
      accessibilityLabel={title}
      width="100%"
      maxWidth={1200}
      maxHeight="90%"
    >
      <Modal.Header $isMobile={{ paddingLeft: '$2', gap: '$1' }}>
        <Row alignItems="center" gap="$1" flexShrink={1}>
          <Icon name="globe" />
          <Heading extraSmall inRow numberOfLines={1} flexShrink={1}>
            {title}
          </Heading>
        </Row>
        <Box flexGrow={1}>
          <PillSwitch>
            {views.map(({ view, label }) => (
              <PillSwitch.Pill
                key={view}
                label={label}
                isActive={shown === view}
                activeTheme="primary"
                theme="coreA1"
                paddingHorizontal="$1.5"
                $isMobile={{ paddingHorizontal: '$1' }}
                onPress={() => setShown(view)}
              />
            ))}
          </PillSwitch>
        </Box>
        <Modal.CloseButton setOpen={setOpen} />
      </Modal.Header>
      <Center padding="$2" gap="$2">
        {shown === 'region' ? (
          <MapVisualization
            {...map}
            locations={Object.values(locations)}
            regionSize={regionSize}
            gridSize={avgTravelDistance}
          />
        ) : (
          <WorldMapVisualization
            {...map}
            regions={Object.values(regions)}
            currentRealmName={partyState.currentRealm}
            travelDistance={avgTravelDistance}
          />
        )}
        {!canTravel && <Text color="$coreA8">You are in no condition to travel.</Text>}
      </Center>
    </Modal>
  )
}
