import { useState, type ReactNode } from 'react'

import { useLastShown } from '../../../foundation/modals/useLastShown'
import { Column, Text } from '../../../kit'
import { capitalizeWords, getRelationshipLevel } from '../../engine'
import type { GameState, Location, NPC, WorldState } from '../../engine'
import { GameSheet } from '../sheet/GameSheet'
import { Line } from '../sheet/Section'
import { areasVisited, knownCharacters, knownLocations, lastSeenAt, wasVisited } from './entries'

export interface JournalState {
  gameState: GameState
  worldState: WorldState
}

interface JournalModalProps {
  /** As it was when the journal was opened. */
  state?: JournalState
  setState: (state?: undefined) => void
}

const tabs = [
  { tab: 'locations', label: 'Locations' },
  { tab: 'characters', label: 'Characters' },
] as const

/** The places and people met so far. */
export function JournalModal({ state, setState }: JournalModalProps) {
  const [shown, setShown] = useState<(typeof tabs)[number]['tab']>('locations')
  const gameState = useLastShown(state?.gameState ?? null)
  return (
    <GameSheet
      open={Boolean(state)}
      setOpen={() => setState()}
      title="Journal"
      icon="scroll"
      tabs={{ tabs, active: shown, onChange: setShown }}
      contentLabel={shown === 'locations' ? 'Locations List' : 'Characters List'}
    >
      {gameState &&
        (shown === 'locations'
          ? knownLocations(gameState).map((location) => (
              <LocationEntry key={location.name} location={location} />
            ))
          : knownCharacters(gameState).map((npc) => <CharacterEntry key={npc.name} npc={npc} />))}
    </GameSheet>
  )
}

function LocationEntry({ location }: { location: Location }) {
  const { name, x, y, basicInfo, areas, visitedAreas } = location
  const isVisited = wasVisited(location)
  return (
    <Entry name={name}>
      {x !== undefined && y !== undefined && (
        <Line color="$coreA8">
          Coordinates: ({x}, {y})
        </Line>
      )}
      {!isVisited && <Line color="$coreA8">Not Visited</Line>}
      {isVisited && Boolean(basicInfo) && <Line color="$coreA8">{basicInfo}</Line>}
      {isVisited && areas && visitedAreas && (
        <Column>
          <Line>Main Areas Visited: ({areasVisited(location)})</Line>
          {visitedAreas.map((area) => (
            <Line key={area}>• {capitalizeWords(area)}</Line>
          ))}
        </Column>
      )}
    </Entry>
  )
}

function CharacterEntry({ npc }: { npc: NPC }) {
  const { name, status, basicInfo, relationship } = npc
  return (
    <Entry name={name}>
      {status === 'dead' && <Line color="$redL1">{name} has Died</Line>}
      {Boolean(basicInfo) && <Line color="$coreA8">{basicInfo}</Line>}
      <Line>Last Seen At: {lastSeenAt(npc)}</Line>
      {relationship !== undefined && (
        <Line>
          Relationship: {getRelationshipLevel(relationship)} ({relationship})
        </Line>
      )}
    </Entry>
  )
}

function Entry({ name, children }: { name: string; children: ReactNode }) {
  return (
    <Column gap="$1" padding="$2" borderRadius="$1" backgroundColor="$coreA05">
      <Text large fontWeight="700" marginBottom="$0.5">
        {name}
      </Text>
      {children}
    </Column>
  )
}
